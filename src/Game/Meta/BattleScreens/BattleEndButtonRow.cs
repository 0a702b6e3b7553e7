using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Ad;
using Proto.Api.Game;
using Placement = Proto.Ad.AdPlacementStatus.Types.Placement;

namespace Game.Meta;

/// Leads on from a finished battle, perhaps by way of a video that gives more. One press counts.
public sealed class BattleEndButtonRow : Component, IApplyRewardHandler
{
    private const string BusyId = "videoad";
    private const float FlightTime = 3, TimeToSeeExtra = 1.5f;      // seconds

    [Authored] private ScalingButton _continueButton = null!, _adButton = null!;
    [Authored] private bool showCollectAnimFromCollectedLoot = true;

    private bool _continuePressed;
    private Action? _continueAction;
    private IList<GameCurrencyStack> _netCurrencyGained = [];
    private CollectedLoot? _collectedLoot;

    private static GameActionSequencer Actions => Shell.Instance!.GameActions;

    /// The player has seen enough.
    internal bool IsPressed => _continuePressed;

    /// A video stands beside the way on.
    internal bool OffersMore => _adButton.Object.ActiveSelf;

    internal void Build(UiRect row)
    {
        _adButton = GameKit.Button(row, "neutral", textSize: 40);
        _continueButton = GameKit.Button(row, "go", LocalizationEntries.UI_CONTINUE, textSize: 56);
        _adButton.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, -1), new Vector2(0.75f, 0)));
        _continueButton.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, -1), new Vector2(1, 0)));
        _adButton.Object.ActiveSelf = false;
    }

    public void Setup(Action continueAction, IList<GameCurrencyStack> netCurrencyGained, RewardAdBonus? rewardAdBonus, CollectedLoot? collectedLoot)
    {
        (_continueAction, _netCurrencyGained, _collectedLoot) = (continueAction, netCurrencyGained, collectedLoot);
        _continueButton.OnClick.AddListener(OnContinuePressed);
        _adButton.Object.ActiveSelf = false;

        if (rewardAdBonus?.Prize is not { } extra || extra.GameCurrencies.Count == 0 && extra.ChestPrizes.Count == 0) return;
        if (Rozaru.Player.Get()?.IsAdPlacementAllowed(rewardAdBonus.PlacementId, out var placement) != true || placement is null
            || Rozaru.Orrish.Get() is not { } orrish || !orrish.IsAdReady(placement.OrrishPlacementName))
            return;
        orrish.TrackAdButtonShown(placement.OrrishPlacementName, true);
        _adButton.Object.ActiveSelf = true;
        _adButton.OnClick.AddListener(() => OnAdButtonPressed(rewardAdBonus, placement));
        _adButton.Object.GetInChildren<LocalizedTextLabel>()?.SetLocalizationReference(LocalizedKey.FromFullId(rewardAdBonus.ButtonText,
            LocalizationGlobals.LOC_METAGAME_TEXTS));
    }

    public void HideContinueButtons() => _continueButton.Object.ActiveSelf = _adButton.Object.ActiveSelf = false;

    private bool TakePress()
    {
        if (_continuePressed) return false;
        _continuePressed = true;
        HideContinueButtons();
        return true;
    }

    private void Continue() => _continueAction?.Invoke();

    private static void Queue(Action step) => Actions.Queue(new GameActionCallback(_ => step()));
    private static void Pause(float seconds) => Actions.Queue(new GameActionWait(seconds, false, false));

    public void OnContinuePressed()
    {
        if (!TakePress()) return;
        if (_netCurrencyGained.Count == 0)
        {
            Continue();
            return;
        }
        if (showCollectAnimFromCollectedLoot && _collectedLoot is { } loot) Queue(loot.CollectLoot);
        else
        {
            _collectedLoot?.HideLoot();
            RewardManager.Instance?.ApplyPrizeAndChestReward(Rozaru.Player.Get()!.MetaGame!.CreatePrize(_netCurrencyGained), null, this, false);
        }
        Pause(FlightTime);
        Queue(Continue);
        Actions.Start(false);
    }

    // The video

    private void OnAdButtonPressed(RewardAdBonus bonus, Placement placement)
    {
        if (!TakePress()) return;
        Rozaru.Player.Get()!.ReduceAdPlacementStock(placement.Id);
        Shell.Instance!.BusySpinner.Show(BusyId, true, false, true);
        if (!Rozaru.Orrish.Get()!.ShowRewardAd(placement.OrrishPlacementName, proof => OnVideoEnded(bonus, proof))) ContinueWithoutReward();
    }

    private void ContinueWithoutReward()
    {
        Shell.Instance!.BusySpinner.Hide(BusyId);
        Continue();
    }

    private void OnVideoEnded(RewardAdBonus bonus, AdRewardRequest? proof)
    {
        Log.Ad?.Log($"reward result: {proof}");
        if (proof is null)
        {
            ContinueWithoutReward();
            return;
        }
        var request = new GetAdRewardRequest { AdPlacement = bonus.PlacementId, AdRewardReq = proof, PendingAdRewardKey = bonus.RewardKey };
        Ask.Backend(Rozaru.Player.Get()!.APIClient.Queue(Operations.GetAdReward, request), OnReward, failed: () =>
        {
            Rozaru.Player.Get()?.PauseAdPlacements(false);
            ContinueWithoutReward();      // what was won is safe
        });
    }

    private void OnReward(GetAdRewardResponse reply)
    {
        var player = Rozaru.Player.Get()!;
        Shell.Instance!.BusySpinner.Hide(BusyId);
        player.PauseAdPlacements(false);
        player.SetAvailableAdPlacements(reply.Status, false);

        if (_collectedLoot is { } loot)
        {
            loot.AddExtraLoot(reply.Prize?.GameCurrencies ?? []);
            Pause(TimeToSeeExtra);
            Queue(showCollectAnimFromCollectedLoot ? loot.CollectLoot : loot.HideLoot);
        }
        if (!showCollectAnimFromCollectedLoot || _collectedLoot is null)
            RewardManager.Instance?.ApplyPrizeAndChestReward(player.MetaGame!.CreatePrize(reply.Prize ?? new Prize(), _netCurrencyGained), reply.Reward,
                this, false);
        Pause(FlightTime);
        Queue(Continue);
    }

    public Vector3 RewardWorldPoint => RewardManager.MiddleOfScreen;
    public Vector3 RewardFallbackCollectWorldPoint => new(0, 0, 100);
}
