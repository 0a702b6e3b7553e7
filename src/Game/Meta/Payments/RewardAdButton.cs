using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto.Ad;
using Proto.Api.Game;

namespace Game.Meta;

using Placement = AdPlacementStatus.Types.Placement;

/// Offers a rewarded video and collects its reward by itself.
public sealed class RewardAdButton : Component, IApplyRewardHandler
{
    private const string BusyId = "videoad";
    private const float CheckEvery = 1;      // seconds

    [Authored] private PlacementId[] _placements = [];
    [Authored] private ScalingButton _button = null!;
    [Authored] private LocalizedTextLabel _text = null!;

    private readonly Dictionary<PlacementId, Placement> _placementCfgs = [];
    private readonly HashSet<PlacementId> _reportedReady = [];
    private PlacementId _visiblePlacement;
    private double _nextUpdateAt;

    public Vector3 RewardWorldPoint => Transform.Position;
    public Vector3 RewardFallbackCollectWorldPoint => new(0, 0, 100);

    private static Player? Player => Rozaru.Player.Get();

    public void Setup(PlacementId[] placements, ScalingButton button, LocalizedTextLabel text) => (_placements, _button, _text) = (placements, button, text);

    protected override void OnFirstFrame()
    {
        for (int i = _placements.Length - 1; i >= 0; i--)
            if (Player is { } player && player.GetPlacementConfig(_placements[i], out var placement)) _placementCfgs[_placements[i]] = placement;
            else Log.Ad?.Warning($"RewardAdButton: unknown placement: {_placements[i]}");
        if (_placementCfgs.Count == 0)
        {
            Log.Ad?.Warning("RewardAdButton: no valid placements");
            Object.ActiveSelf = false;
            return;
        }
        _button.OnClick.AddListener(OnButtonClick);
        _button.Object.ActiveSelf = false;
    }

    /// None for no arguments.
    public static object?[]? ConvertArgs(IReadOnlyCollection<TextArg> arguments) =>
        arguments.Count == 0 ? null : [.. arguments.Select(argument => (object?)(argument.ArgCase switch
    {
        TextArg.ArgOneofCase.Int => argument.Int,
        TextArg.ArgOneofCase.String => argument.String,
        TextArg.ArgOneofCase.Double => argument.Double,
        _ => null,
    }))];

    protected override void Update()
    {
        if (Clock.UnscaledTime < _nextUpdateAt) return;
        _nextUpdateAt = Clock.UnscaledTime + CheckEvery;
        var available = Array.Find(_placements, IsAvailable);
        if (available == _visiblePlacement) return;

        Log.Ad?.Log($"RewardAdButton: placement change {_visiblePlacement} -> {available}");
        _visiblePlacement = available;
        _button.Object.ActiveSelf = available != PlacementId.Invalid;
        if (_placementCfgs.GetValueOrDefault(available) is { } placement)
            _text.SetLocalizationReference(LocalizationEntries.LOC_GENERAL_TEXTS, placement.ButtonTextKey, ConvertArgs(placement.ButtonTextArgs));
    }

    private bool IsAvailable(PlacementId id)
    {
        if (!_placementCfgs.TryGetValue(id, out var placement) || !(Player?.GetAdPlacementStock(id) >= 1) || Rozaru.Orrish.Get() is not { } orrish)
            return false;
        bool isReady = orrish.IsAdReady(placement.OrrishPlacementName);
        if (_reportedReady.Add(id)) orrish.TrackAdButtonShown(placement.OrrishPlacementName, isReady);
        return isReady;
    }

    private void OnButtonClick()
    {
        var shown = _visiblePlacement;
        if (shown == PlacementId.Invalid || Rozaru.Orrish.Get() is not { } orrish)
        {
            Log.Ad?.Log($"OnButtonClick: {shown}");
            return;
        }
        Player?.PauseAdPlacements(true);
        Shell.Instance?.BusySpinner.Show(BusyId, true, false, true);
        if (orrish.ShowRewardAd(_placementCfgs[shown].OrrishPlacementName, result => OnVideoEnded(shown, result))) return;

        Log.Ad?.Log($"RewardAdButton: {shown}: ShowRewardAd had no ready ads");
        _button.Object.ActiveSelf = false;
        Shell.Instance?.BusySpinner.Hide(BusyId);
        Player?.PauseAdPlacements(false);
    }

    private void OnVideoEnded(PlacementId placement, AdRewardRequest? result)
    {
        Player?.ReduceAdPlacementStock(placement);
        Shell.Instance?.BusySpinner.Hide(BusyId);
        Log.Ad?.Log($"RewardAdButton: {placement}: result: {result}");
        if (result is null || Player is not { } player)
        {
            Player?.PauseAdPlacements(false);
            return;
        }
        Ask.Backend(player.APIClient.Queue(Operations.GetAdReward, new() { AdRewardReq = result, AdPlacement = placement }), reply =>
        {
            player.PauseAdPlacements(false);
            player.SetAvailableAdPlacements(reply.Status, false);
            RewardManager.Instance?.ApplyPrizeAndChestReward(reply.Prize, reply.Reward, this, false);
        }, failed: () => player.PauseAdPlacements(false));
    }
}
