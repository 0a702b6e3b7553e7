using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.ClientStateSnapshot;
using EnumType = Proto.GameData.GameDataEnums.Types.EnumType;

namespace Game.Meta;

/// What tutorials ask of a start screen.
public interface IBattleStartModal
{
    bool HasGameModeSlot();
    string FindGameModeSlotName();
}

/// Before a battle: who is there, what it costs, and how it went before. It follows the newest state of its game mode.
[Dialog("GameModes/BattleStartModal", FullScreen = true, UseDefaultFade = false)]
public partial class BattleStartModal : Modal, IBattleStartModal
{
    [Authored] private protected LocalizedTextLabel? gameModeTitle, dungeonTitle;
    [Authored] private protected CurrencyPaymentButton? startBattleButtonWithPrice;
    [Authored] private protected ClockTimer? moreTicketsTimerUi;
    [Authored] private protected UIGameCurrency? currencyStockUi;
    [Authored] private protected UITotalizer? totalizer;
    [Authored] private protected BattleEndStatTracker[] statTrackers = [];
    [Authored] private protected LeaderboardButton? leaderboardButton;

    private bool _needsInit;
    private int _lastKnownSnapshotGeneration;
    private BattleFlowService.BattleStartRequest _battleStartRequest;

    public ActiveGameModeWrapper? ActiveGameModeWrapper => _battleStartRequest.activeGameModeWrapper;

    public bool HasGameModeSlot() => ActiveGameModeWrapper?.SlotId.IsValid == true;

    public string FindGameModeSlotName()
    {
        string name = "";
        Rozaru.GameData.Get()?.Enums.GetEnumValueName(EnumType.GameModeSlot, ActiveGameModeWrapper?.SlotId ?? default, out name);
        return name;
    }

    public void SetGameMode(BattleFlowService.BattleStartRequest request)
    {
        (_battleStartRequest, _needsInit) = (request, true);
        if (startBattleButtonWithPrice is { } button) button.OnPurchase -= OnClickPurchaseBattle;
        _lastKnownSnapshotGeneration = Rozaru.Player.Get()?.GetSnapshotGeneration(Subsystem.ActiveGameModes) ?? 0;
    }

    protected override void Update()
    {
        base.Update();
        if (_needsInit && ActiveGameModeWrapper is { } mode)
        {
            _needsInit = false;
            Setup(mode);
        }
        if (!_needsInit && ActiveGameModeWrapper is { } known
            && Rozaru.Player.Get()?.HasSnapshotUpdated(Subsystem.ActiveGameModes, ref _lastKnownSnapshotGeneration) == true)
            Renew(known);
        RefreshTimer();
    }

    private void RefreshTimer()
    {
        if (moreTicketsTimerUi is { } timer && ActiveGameModeWrapper is { NextTickAt: not 0 } mode)
            timer.UpdateTimer(mode.NextTickAt - (Rozaru.Player.Get()?.ServerTimeRaw ?? 0));
    }

    private void Setup(ActiveGameModeWrapper mode)
    {
        DungeonWrapper? dungeon = null;
        var node = Rozaru.BattleFlow.Get()?.GetDungeonNode(_battleStartRequest);
        if (node is null || Rozaru.GameData.Get()?.DungeonAssets.GetWrapper((RawAssetId)node.NodeAssetId, out dungeon) != true)
        {
            Log.GameData?.Error("Unable to get dungeon ID from battle start request");
            return;
        }

        if (startBattleButtonWithPrice is { } button)
        {
            button.Setup(mode.GetCost(), false);
            button.ButtonText.SetLocalizationReference(LocalizationEntries.UI_BATTLE);
            button.OnPurchase += OnClickPurchaseBattle;
        }
        if (currencyStockUi is { } stock)
        {
            stock.Object.ActiveSelf = mode.HasCost();
            if (mode.HasCost() && Rozaru.TopBar.Get()?.GetDefaultCurrencyConfig(mode.GetCostCurrencyEnumId()) is { } look)
                stock.Setup(mode.GetCostCurrencyEnumId(), look, UIGameCurrency.ValueSource.PlayerInventory);
        }
        if (moreTicketsTimerUi is { } timer) timer.Object.ActiveSelf = mode.NextTickAt != 0;
        ShowTitle(gameModeTitle, mode.GetTitle());
        ShowTitle(dungeonTitle, mode.GetDungeonTitle());
        ShowBoard(mode);
        foreach (var tracker in statTrackers) tracker.Setup(mode.GameResultStats, dungeon);
        ShowTotalizer(mode);
        ShowDungeon(mode, node, dungeon!);
    }

    /// The one that was chosen on the map, or else the next one.
    private protected (int Area, int Dungeon) PlaceOnMap(ActiveGameModeWrapper mode) =>
        _battleStartRequest is { areaIndexOverride: >= 0 and var area, dungeonIndexOverride: >= 0 and var dungeon }
            ? (area, dungeon) : (mode.SelectedPointer.CurrentDungeonAreaIdx, mode.SelectedPointer.CurrentDungeonIdx);

    private void ShowBoard(ActiveGameModeWrapper mode)
    {
        if (leaderboardButton is not { } button) return;
        var (state, config) = mode.GetFirstLeaderboardState();
        button.Object.ActiveSelf = state is not null && Rozaru.Player.Get()?.MetaGame?.GetLeaderboardConfigById(config) is not null;
        button.Setup(state is null
            ? null : new() { BoardId = state.BoardId, BoardPayoutId = config, LocalizedTitle = LocalizedKey.FromTextRef(mode.GetTitle()) }, null);
    }

    private static void ShowTitle(LocalizedTextLabel? label, Proto.Vantor.TextRef? title)
    {
        if (label is null) return;
        label.Object.ActiveSelf = title is not null;
        if (title is not null) label.SetLocalizationTextRef(title);
    }

    /// The places that were chosen on the map stay; what a building or quest asked for does not.
    private void Renew(ActiveGameModeWrapper known)
    {
        if (Rozaru.GameModes.Get()?.GetNewestVersionOf(known) is { } newest) SetGameMode(new BattleFlowService.BattleStartRequest(_battleStartRequest, newest));
        else Log.MainMenu?.Log($"Unable to update the active game mode: {known.GetPrintableName()}");
    }

    public void OnClickStartBattle()
    {
        Rozaru.BattleFlow.Get()?.PlayLevel(_battleStartRequest);
        Close();
    }

    public void OnClickPurchaseBattle(CurrencyPaymentButton button) => OnClickStartBattle();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _battleStartRequest = default;
    }
}

/// The start screens of the daily modes.
[Dialog("GameModes/DailyBattlefieldStartModal", FullScreen = true, UseDefaultFade = false)]
public sealed class DailyBattlefieldStartModal : BattleStartModal;
[Dialog("GameModes/DailyDamageStartModal", FullScreen = true, UseDefaultFade = false)]
public sealed class DailyDamageStartModal : BattleStartModal
{
    private protected override LocalizedKey RoomsCaption => LocalizationEntries.MENU_GIANTS_BEATEN;      // one in each room
}
