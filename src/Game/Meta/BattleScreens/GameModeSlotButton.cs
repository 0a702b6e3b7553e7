using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Starts whatever game mode a slot has now.
public sealed class GameModeSlotButton : GameModeButtonBase
{
    [Authored] private GameModeSlotEnumRef _gameModeSlotId = new();
    [Authored] private TolvenarkBadge? _badge;

    /// For a page that is built by code. PLAY has no badge: it would be there whenever there is energy.
    internal void Configure(GameModeSlotEnum slot, LocalizedTextLabel title, UiRect costRoot, Label cost) =>
        (_gameModeSlotId, actionTitle, _currencyRoot, _currencyText) = (new GameModeSlotEnumRef { currentValue = slot }, title, costRoot, cost);

    protected override void OnFirstFrame()
    {
        _badge?.AddInfoGetter(BadgeInfoGetter);
        if (_gameModeSlotId.IsValid && Rozaru.GameModes.Get()?.GetActiveGameMode((GameModeSlotEnum)_gameModeSlotId) is { } mode)
            _startRequest = BattleFlowService.BattleStartRequest.CreateFromGameMode(mode);
        UpdateState();
    }

    public void Refresh() => UpdateState();

    /// 1 when the player can go, or has something to collect.
    public int BadgeInfoGetter() =>
        _startRequest.activeGameModeWrapper is { } mode
            && (Rozaru.Currency.Get()?.CanAfford(mode.GetCost()) == true || CountRewards(mode.TotalizerProgress, mode.TotalizerId) > 0) ? 1 : 0;

    /// Of the mode's points.
    public static int CountRewards(Proto.Totalizer.Progress? points, ulong totalizerId) =>
        points is null ? 0 : Rozaru.Player.Get()?.MetaGame?.GetTotalizerCollectCount(points, totalizerId) ?? 0;
}
