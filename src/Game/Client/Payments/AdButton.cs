/*
 * Lets the player watch a video for a reward, with one button standing for several ad placements.
 * Setup collects their configs and must come first, since the object is inactive until then.
 * Update checks once a second which placement can be offered and shows or hides the button to
 * match. A tap pauses the placements, shows the spinner and starts the video; its result arrives
 * in OnVideoEnded, which passes it to the owner's callback.
 */
using Game.Floor;
using Game.Ui;
using Proto.Ad;

namespace Game.Client;

using Placement = AdPlacementStatus.Types.Placement;

/// Offers a rewarded video: the first of its placements that has stock and a ready ad.
public sealed class AdButton : Component
{
    private const string BusyId = "videoad";
    private const float CheckEvery = 1;      // seconds

    [Authored] private UIGenericButton _button = null!;
    [Authored] private LocalizedTextLabel _text = null!;

    private readonly Dictionary<PlacementId, Placement> _placementCfgs = [];
    /// <summary>
    /// Placements whose first check has been tracked, whether an ad was ready or not. Setup doesn't
    /// clear it, so each is tracked once in the life of this component.
    /// </summary>
    private readonly HashSet<PlacementId> _reportedReady = [];
    private PlacementId[] _placements = [];
    private PlacementId _visiblePlacement;
    private Action<PlacementId, AdRewardRequest?>? _onConsumeAdResult;
    private double _nextUpdateAt;

    protected override void OnCreated() => Object.ActiveSelf = false;

    /// False when the backend knows none of them; the button is hidden then.
    public bool Setup(PlacementId[] placements, Action<PlacementId, AdRewardRequest?>? onConsumeAdResult)
    {
        (_placements, _onConsumeAdResult) = (placements, onConsumeAdResult);
        _placementCfgs.Clear();
        // Unknown placements are logged and left out, and IsAvailable then refuses them. The order
        // of this loop doesn't matter for the choice: Update goes by the order in _placements.
        foreach (var id in placements.Reverse())
            if (Rozaru.Player.Get() is { } player && player.GetPlacementConfig(id, out var placement)) _placementCfgs[id] = placement;
            else Log.Ad?.Warning($"RewardAdButton: unknown placement: {id}");

        bool isOffered = _placementCfgs.Count > 0;
        if (!isOffered) Log.Ad?.Warning("AdButton: no valid placements");
        else
        {
            // Setup may run more than once; without the removal one tap would call the handler
            // twice.
            _button.OnClick.RemoveListener(OnButtonClick);
            _button.OnClick.AddListener(OnButtonClick);
            _button.Object.ActiveSelf = false;
        }
        Object.ActiveSelf = isOffered;
        return isOffered;
    }

    protected override void Update()
    {
        // Unscaled time, so that the check goes on while the game's time is slowed or stopped.
        if (Clock.UnscaledTime < _nextUpdateAt) return;
        _nextUpdateAt = Clock.UnscaledTime + CheckEvery;
        // The first in the owner's order wins. With none available the enum's default comes back,
        // which is taken for Invalid and hides the button.
        var available = _placements.FirstOrDefault(IsAvailable);
        if (available == _visiblePlacement) return;

        Log.Ad?.Log($"AdButton: placement change {_visiblePlacement} -> {available}");
        _visiblePlacement = available;
        _button.Object.ActiveSelf = available != PlacementId.Invalid;
        // A placement without a text key leaves the label as it was.
        if (_placementCfgs.GetValueOrDefault(available) is { ButtonTextKey.Length: > 0 } placement)
            _text.SetLocalizationReference(LocalizationEntries.LOC_GENERAL_TEXTS, placement.ButtonTextKey,
                placement.ButtonTextArgs.Count == 0 ? null : [.. placement.ButtonTextArgs.Select(ValueOf)]);
    }

    private bool IsAvailable(PlacementId id)
    {
        if (!_placementCfgs.TryGetValue(id, out var placement) || Rozaru.Player.Get() is not { } player || player.GetAdPlacementStock(id) < 1) return false;
        if (Rozaru.Orrish.Get() is not { } orrish) return false;
        bool isReady = orrish.IsAdReady(placement.OrrishPlacementName);
        // Add is true only the first time, so the tracked readiness is that of the first check
        // that gets this far.
        if (_reportedReady.Add(id)) orrish.TrackAdButtonShown(placement.OrrishPlacementName, isReady);
        return isReady;
    }

    private static object? ValueOf(TextArg argument) => argument.ArgCase switch
    {
        TextArg.ArgOneofCase.Int => argument.Int,
        TextArg.ArgOneofCase.String => argument.String,
        TextArg.ArgOneofCase.Double => argument.Double,
        _ => null,
    };

    private void OnButtonClick()
    {
        // Kept in a local because Update may switch to another placement while the video runs, and
        // the result belongs to the one that was tapped.
        var shown = _visiblePlacement;
        if (shown == PlacementId.Invalid || Rozaru.Player.Get() is not { } player || Rozaru.Orrish.Get() is not { } orrish)
        {
            Log.Ad?.Log($"OnButtonClick: {shown}");
            return;
        }
        // Each way out has to lift this pause: a failed start does so below, OnVideoEnded does
        // without a reward or a callback, and otherwise it is left to the owner.
        player.PauseAdPlacements(true);
        Shell.Instance?.BusySpinner.Show(BusyId, true, false, true);
        // True means that the video has started and the callback will finish the work; false means
        // that the spinner and the pause must be undone here.
        if (orrish.ShowRewardAd(_placementCfgs[shown].OrrishPlacementName, result => OnVideoEnded(shown, result))) return;

        Log.Ad?.Log($"RewardAdButton: {shown}: ShowRewardAd had no ready ads");
        _button.Object.ActiveSelf = false;
        Shell.Instance?.BusySpinner.Hide(BusyId);
        player.PauseAdPlacements(false);
    }

    /// With a reward, the owner claims it and lifts the pause when the reply is there.
    private void OnVideoEnded(PlacementId placement, AdRewardRequest? result)
    {
        // Counts against the stock whatever the result, with or without a reward.
        Rozaru.Player.Get()?.ReduceAdPlacementStock(placement);
        Shell.Instance?.BusySpinner.Hide(BusyId);
        Log.Ad?.Log($"AdButton: {placement}: result: {result}");
        if (result is null || _onConsumeAdResult is null) Rozaru.Player.Get()?.PauseAdPlacements(false);
        _onConsumeAdResult?.Invoke(placement, result);
    }
}
