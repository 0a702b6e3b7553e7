/*
 * Switches autoplay on and off, and pays a ticket for the room in which it acts. TrySetNewState
 * deals with the open screen at once and then adds the runners, which Update drives from then on.
 * The runners come back through PressBoosts and PressStart, and both end in OnAutoplayActivate,
 * where the payment is made. OnChangeRoom has to be called for a new room, or that room counts as
 * paid.
 */
using Game.Backend;

namespace Game.Battle;

/// Presses the buttons between the battles of a run. Each room that it starts costs a ticket.
public sealed partial class AutoplayComponent(PlayerGo player) : PlayerComponentBase(player)
{
    public const float BOOST_SELECTION_CONTINUE_TIME = 1, START_BATTLE_CONTINUE_TIME = 1;       // seconds

    private readonly List<AutoplayRunnerBase> _runners = [];
    private bool _active, _hasPaidForCurrentRoom;

    public bool Active => _active;
    public bool DidActivateForCurrentRoom() => _hasPaidForCurrentRoom;
    public bool CanAffordCost() => _player.VirtualInventory.GetCurrencyAmount(InventoryExtension.GameCurrencyEnumIdAutoPlayTicket) > 0;
    public void OnChangeRoom() => _hasPaidForCurrentRoom = false;

    public void Update()
    {
        if (_active && !CanAffordCost()) _active = false;
        // A runner must not add another one from its Update, since the list can't change during
        // this loop.
        foreach (var runner in _runners) runner.Update();
        _runners.RemoveAll(static runner => runner.IsDone);
    }

    /// False when nothing changed.
    public bool TrySetNewState(bool active)
    {
        if (active == _active || active && !CanAffordCost()) return false;
        // This is set before the screen is resolved, because the presses end in
        // OnAutoplayActivate, which warns when autoplay is off.
        _active = active;
        if (!active) return true;

        ResolveOpenScreen();
        AddSleeperRunners();
        return true;
    }

    private void ResolveOpenScreen()
    {
        if (_player.PlacementRpg is not { CurrentState: IPlacementStateHandler.State.Placement } run) return;
        if (run.IsSelectingBoost()) PressBoosts();
        // The selection is asked for again, since the press above may have closed it. In that case
        // the battle is started in the same call.
        if (!run.IsSelectingBoost() && !_player.Slingshot.SlingshotIsUsedForRoomStart()) PressStart();
    }

    internal void PressBoosts()
    {
        CancelHeroDrag();
        _player.ClientLevelScene?.LevelUi?.BoostSelectUi?.PressRandomBoosts();
        OnAutoplayActivate();
    }

    internal void PressStart()
    {
        CancelHeroDrag();
        _player.HandlePlacementStartButton();
        OnAutoplayActivate();
    }

    internal void CancelHeroDrag() => _player.ClientLevelScene?.LevelUi?.PlacementLayout?.HeroDragCancel();

    /// A room is paid once, however often autoplay acts in it.
    public void OnAutoplayActivate()
    {
        if (!_active) Log.Player?.Warning("Autoplay activated, but it is not active!");
        // Pressing boosts twice and then start in one room comes here three times, but takes one
        // ticket.
        if (_hasPaidForCurrentRoom) return;
        if (CanAffordCost())
        {
            _player.DeductCurrency(InventoryExtension.GameCurrencyEnumIdAutoPlayTicket, 1);
            _hasPaidForCurrentRoom = true;
        }
        else _active = false;
    }

    /// They stay for the whole battle, and sleep while autoplay is off.
    private void AddSleeperRunners()
    {
        // Autoplay can be switched on many times in a battle. Without this check a second runner
        // of the kind would press as well.
        if (!_runners.Exists(static runner => runner is TimedBoostSelectionContinue))
            AddRunner(new TimedBoostSelectionContinue(_player, BOOST_SELECTION_CONTINUE_TIME));
        if (!_runners.Exists(static runner => runner is TimedPlacementContinue)) AddRunner(new TimedPlacementContinue(_player, START_BATTLE_CONTINUE_TIME));
    }

    private void AddRunner(AutoplayRunnerBase runner)
    {
        // Run sets the runner's timer, so it must come before the first Update.
        runner.Run();
        if (!runner.IsDone) _runners.Add(runner);
    }
}
