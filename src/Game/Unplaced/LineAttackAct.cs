/*
 * Refuses interruption until the line attack is done, and shows callers its current state.
 */
namespace Game.Battle;

public sealed partial class LineAttackAct
{
    public AttackState CurrentState => _state;
    public override bool CanBeInterrupted() => IsDone();
}
