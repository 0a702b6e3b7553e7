/*
 * Shows the client's state on clients, otherwise the current state.
 */
namespace Game.Battle;

public sealed partial class GridBasedMovementAct
{
    public override string GetDebugString() => (IsClient ? _clientState : _currentState).ToString();
}
