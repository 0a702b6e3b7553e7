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
    private bool _isAffordable = true;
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
        else if (_startRequest.activeGameModeWrapper is { } mode && CanAfford(mode) != _isAffordable) ShowCost(mode);      // energy grows by itself
    }

    private static bool CanAfford(ActiveGameModeWrapper mode) => !mode.HasCost() || Rozaru.Currency.Get()?.CanAfford(mode.GetCost()) == true;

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

    /// What the battle takes: a trade has its own price. What the player has stands in the top bar.
    private void ShowCost(ActiveGameModeWrapper mode)
    {
        _isAffordable = CanAfford(mode);
        bool isShown = _currencyText is not null && mode.GetCost() is not null && mode.GetSelectedNode() is not { NodeType: Node.Trade };
        if (isShown)
        {
            _currencyText!.SetNumber(mode.GetCost()!.Items[0].Amount);
            _currencyText.Color = _isAffordable ? Color.White : Palette.TooDear;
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
