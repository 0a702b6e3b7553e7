using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.Vantor;
using Proto.ClientStateSnapshot;
using Proto.Extensions;
using Node = Proto.GameData.GameMode.DungeonNode.Types.NodeType;

namespace Game.Meta;

/// Starts a game mode, and says what that costs. It follows the mode and the player's purse.
public abstract class GameModeButtonBase : Component
{
    [Authored] private protected UIGenericButton? _button;
    [Authored] private protected LocalizedTextLabel? actionTitle;
    [Authored] private protected UiRect? _currencyRoot;
    [Authored] private protected Label? _currencyText;

    private int _lastKnownInventoryGeneration;
    private int _shownBalance = -1;
    private protected BattleFlowService.BattleStartRequest _startRequest;

    protected override void OnCreated()
    {
        _button ??= Get<UIGenericButton>();
        _button!.OnClick.AddListener(OnClickStartGameMode);
        _lastKnownInventoryGeneration = Rozaru.Player.Get()?.GetSnapshotGeneration(Subsystem.Inventory) ?? 0;
    }

    protected override void Update()
    {
        if (Rozaru.Player.Get()?.HasSnapshotUpdated(Subsystem.Inventory, ref _lastKnownInventoryGeneration) == true) UpdateState();
        else if (_startRequest.activeGameModeWrapper is { } mode && mode.HasCost() && BalanceFor(mode) != _shownBalance)
            ShowStock(mode);      // energy grows by itself
    }

    private static int BalanceFor(ActiveGameModeWrapper mode) => Rozaru.Currency.Get()?.GetGameCurrencyBalance(mode.GetCostCurrencyEnumId()) ?? 0;

    public void UpdateState()
    {
        if (_startRequest.activeGameModeWrapper is { } known) _startRequest.activeGameModeWrapper = Rozaru.GameModes.Get()?.GetNewestVersionOf(known);
        if (_startRequest.activeGameModeWrapper is not { } mode)
        {
            SetFallbackState();
            return;
        }
        ShowStock(mode);

        var node = mode.GetSelectedNode();
        _button!.Interactable = true;
        _button.SetDimmed(node switch
        {
            null or { NodeType: Node.Dungeon } => false,
            { NodeType: Node.Trade } => mode.IsSelectedNodeCompleted(),
            _ => true,
        });
        if (node is { NodeType: not (Node.Dungeon or Node.Trade) }) Log.MainMenu?.Log("No node type specified");

        if (actionTitle is null) return;
        var action = node is { NodeType: Node.Trade, TradeNode.ActionName: { } trade } ? trade : mode.GetActionVerb();
        if (action.IsEmpty()) actionTitle.SetLocalizationReference(LocalizationEntries.UI_PLAY);
        else actionTitle.SetLocalizationTextRef(action);
    }

    /// What the player has for it, and can have at most.
    private void ShowStock(ActiveGameModeWrapper mode)
    {
        bool isShown = _currencyText is not null && mode.HasCost();
        if (isShown)
        {
            var text = Rozaru.StringCache.Get()!.GetSharedStringBuilder().Clear();
            text.Append(_shownBalance = BalanceFor(mode)).Append(" / ").Append(Rozaru.Currency.Get()?.GetGameCurrencyCap(mode.GetCostCurrencyEnumId()) ?? 0);
            _currencyText!.Text = text.ToString();
            _currencyText.Color = Rozaru.Currency.Get()?.CanAfford(mode.GetCost()) == true ? Color.White : Palette.TooDear;
        }
        if (_currencyRoot is { } root && root.Object.ActiveSelf != isShown) root.Object.ActiveSelf = isShown;
    }

    public void SetFallbackState()
    {
        _button!.Interactable = false;
        actionTitle?.SetLocalizationReference(LocalizationEntries.UI_PLAY);
        if (_currencyRoot is { Object.ActiveSelf: true } root) root.Object.ActiveSelf = false;
    }

    public void OnClickStartGameMode() => Rozaru.BattleFlow.Get()?.HandleStartRequest(_startRequest);
}
