using Engine.Ui;
using Game.Meta.GameModes;
using Proto.Vantor;
using Proto.ClientStateSnapshot;
using Proto.Extensions;
using Proto.Extensions.Vantor;
using Proto.GameCurrency;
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
    private int _shownBalance;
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
        else if (_startRequest.activeGameModeWrapper is { } mode && mode.HasCost() && Balance(mode) != _shownBalance) ShowCost(mode);      // energy grows by itself
    }

    private static int Balance(ActiveGameModeWrapper mode) => Rozaru.Currency.Get()!.GetGameCurrencyBalance(mode.GetCostCurrencyEnumId());

    public void UpdateState()
    {
        if (_startRequest.activeGameModeWrapper is { } known) _startRequest.activeGameModeWrapper = Rozaru.GameModes.Get()?.GetNewestVersionOf(known);
        if (_startRequest.activeGameModeWrapper is not { } mode)
        {
            SetFallbackState();
            return;
        }
        ShowCost(mode);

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

    private void ShowCost(ActiveGameModeWrapper mode)
    {
        bool isShown = mode.HasCost() && _currencyText is not null;
        if (isShown)
        {
            var (currency, currencies) = (mode.GetCostCurrencyEnumId(), Rozaru.Currency.Get()!);
            var text = Rozaru.StringCache.Get()!.GetSharedStringBuilder().Clear();
            text.Append(_shownBalance = Balance(mode)).Append(" / ").Append(currencies.GetGameCurrencyCap(currency));
            _currencyText!.Text = text.ToString();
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
