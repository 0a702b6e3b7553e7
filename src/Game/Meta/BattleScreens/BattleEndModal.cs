using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.GameData.GameMode;
using Proto.Level.GameResult;
using GameMode = Proto.GameData.GameMode.GameMode;
using Outcome = Proto.Level.GameResult.GameResult.Types.Outcome;

namespace Game.Meta;

/// After a battle: what it brought, and the way back to the menu.
[Dialog("GameModes/BattleEndModal", FullScreen = true, UseDefaultFade = false)]
public partial class BattleEndModal : Modal
{
    private static readonly string[] _adverts =
    [
        "LevelStartInterstitial.end_of_level_survey", "LevelStartInterstitial.end_of_level_survey_1",
        "LevelStartInterstitial.end_of_level_survey_2", "LevelStartInterstitial.end_of_level_survey_3",
    ];

    // Look
    [Authored] private protected LocalizedTextLabel? gameModeTitle;
    [Authored] private protected CollectedLoot? loot;
    [Authored] private protected BattleEndButtonRow? buttons;
    [Authored] private protected BattleEndStatTracker[] statTrackers = [];

    private BattleClientLevelFlow? _battleClientLevelFlow;
    private bool _needsInit;
    private protected bool _hasTakenTip;      // and goes where that leads
    private protected GameMode? _gameModeAsset;
    private protected ResolvedGameResult _resolvedGameResult = new();
    private protected DungeonNode? _dungeonNode;
    private protected List<Prize> _starRewards = new(3);
    private protected int _starsToShow, _newStarsMask;

    public BattleClientLevelFlow? LevelFlow => _battleClientLevelFlow;

    private static GameActionSequencer Actions => Shell.Instance!.GameActions;

    public void SetLevelFlow(BattleClientLevelFlow flow, ResolvedGameResult? resolvedGameResult)
    {
        (_battleClientLevelFlow, _resolvedGameResult) = (flow, resolvedGameResult ?? new());
        var config = flow.GameplayConfig;
        if (config is { GameModeId: not VantorTools.InvalidRawAssetId } && Rozaru.GameData.Get() is { } data
            && !data.GameModeAssets.GetRaw(config.GameModeId, out _gameModeAsset))
        {
            ErrorBroker.ReportClientError(ErrorBroker.ClientErrorCode.ResourceError, $"Unable to find game mode {data.GetPrintableName(config.GameModeId)}");
            GoBack();
            return;
        }
        if (_gameModeAsset is not null && config?.ParamsPlacementRpg is { } run)
            _dungeonNode = Rozaru.GameModes.Get()?.GetDungeonNode_UnsafeById(_gameModeAsset, run.DungeonAreaId, new DungeonId(run.DungeonId2));
        _starRewards = new(3);
        Rozaru.GameModes.Get()?.ExtractStarRewards(_gameModeAsset, _dungeonNode, _starRewards);
        (_starsToShow, _newStarsMask, _needsInit) = (_resolvedGameResult.NewStarCount, _resolvedGameResult.NewStarsMask, true);
        SetTopBar(ShowsCounters, ShowsCounters ? CountersFor(Gained) : null);
    }

    private protected virtual bool ShowsCounters => true;
    private protected virtual IList<GameCurrencyStack> Gained =>
        _battleClientLevelFlow?.GameResult?.PlacementRpgParams?.NetCurrenciesGained is { } gained ? gained : [];

    /// The counters that the loot flies to.
    private static TopBarLayoutConfig CountersFor(IList<GameCurrencyStack> gained)
    {
        CurrencyEnum[] always = [InventoryExtension.GameCurrencyEnumIdGold, InventoryExtension.GameCurrencyEnumIdGems];
        var shown = always.Concat(gained.Select(stack => (CurrencyEnum)stack.CurrencyEnumId)).Distinct()
            .Where(currency => Rozaru.TopBar.Get()?.GetDefaultCurrencyConfig(currency) is not null);
        return new TopBarLayoutConfig { LayoutConfig = [new() { Rows = [.. shown.Take(4)
            .Select(currency => new TopBarLayoutConfig.LayoutEntry { CurrencyId = new() { currentValue = currency } })] }] };
    }

    private protected bool HasWon => _battleClientLevelFlow?.GameResult?.Outcome == Outcome.Won;

    /// By the player's own will.
    private protected bool HasLeft => _battleClientLevelFlow?.GameResult?.Outcome == Outcome.Abort;

    protected override void Update()
    {
        base.Update();
        if (_needsInit && _battleClientLevelFlow is not null) Setup();
    }

    protected virtual void Setup()
    {
        _needsInit = false;
        DungeonWrapper? dungeon = null;
        if (_battleClientLevelFlow!.GameplayConfig?.ParamsPlacementRpg is { } run)
            Rozaru.GameData.Get()?.DungeonAssets.GetWrapper((RawAssetId)run.DungeonId2, out dungeon);

        if (gameModeTitle is not null)
        {
            var title = _gameModeAsset?.Presentation?.Title;
            gameModeTitle.Object.ActiveSelf = title is not null;
            if (title is not null) gameModeTitle.SetLocalizationTextRef(title);
        }
        if (_stage is { } stage) AddHeroes(stage, HasWon ? "Victory" : HasLeft ? "Idle" : "Death", 480);
        buttons?.Setup(GoBack, Gained, _resolvedGameResult.RewardAdBonus, loot);
        loot?.Setup(Gained, null, isOwned: !_battleClientLevelFlow.IsTried);
        EnlargeWhatCounts();
        foreach (var tracker in statTrackers) tracker.Setup(_battleClientLevelFlow.GameResult, dungeon);
    }

    /// As "Go on", once there is something to be seen.
    public override void OnBackPressed()
    {
        if (!_needsInit && _battleClientLevelFlow is not null) buttons?.OnContinuePressed();
    }

    private void GoBack()
    {
        QueueGameActionsToContinue();
        Actions.Start(false);
    }

    /// An advert, the menu, and the mode's start screen.
    public void QueueGameActionsToContinue()
    {
        var flow = _battleClientLevelFlow!;
        GameModeSlotEnum slot = flow.OriginatingGameModeSlot;
        if (slot == Globals.CampaignGameModeSlotId && _resolvedGameResult.NewStarCount > 0) Actions.Queue(new GameActionShowInterstitialAd(_adverts));
        Actions.Queue(new GameActionCallback(_ => Close()));
        Actions.Queue(new GameActionPopSceneStackAndLoadAndWait());
        // Only winners are asked for a kind word, and only where there is a place for it.
        if (HasWon && Rozaru.Player.Get() is { HasStorePage: true } && Shell.ClientInterface.RateTheGameModalShouldOpen())
            Actions.Queue(new GameActionShowRateTheGame(flow, flow.MatchId));
        if (slot.IsValid && !_hasTakenTip) Actions.Queue(new GameActionCallback(_ => MainMenuScene.Instance?.OpenOnceQuiet(() => OfferNextBattle(slot))));
    }

    private static void OfferNextBattle(GameModeSlotEnum slot)
    {
        bool isTrade = Rozaru.GameModes.Get()?.GetActiveGameMode(slot)?.GetSelectedNode() is { NodeType: DungeonNode.Types.NodeType.Trade };
        if (!isTrade) Rozaru.BattleFlow.Get()?.OpenBattleStartModal(slot, out var _);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _battleClientLevelFlow = null;
    }
}

/// The end screens of the daily modes.
[Dialog("GameModes/DailyBattlefieldEndModal", FullScreen = true, UseDefaultFade = false)]
public sealed class DailyBattlefieldEndModal : BattleEndModal;
[Dialog("GameModes/DailyDamageEndModal", FullScreen = true, UseDefaultFade = false)]
public sealed class DailyDamageEndModal : BattleEndModal
{
    private protected override (LocalizedKey Name, BattleEndStatTracker.StatToTrack Stat) WhatCounts =>
        (LocalizationEntries.UI_DAMAGE_DONE, BattleEndStatTracker.StatToTrack.DamageDealt);
}
