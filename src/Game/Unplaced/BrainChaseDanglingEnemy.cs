/*
 * Adds the current state to the brain's debug text.
 */
namespace Game.Battle;

public sealed partial class BrainChaseDanglingEnemy
{
    public override string GetDebugString() => $"{Id} ({_state})";
}
