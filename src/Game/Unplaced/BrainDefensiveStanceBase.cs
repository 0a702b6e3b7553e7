/*
 * Gives defensive brains a debug text with their current state.
 */
namespace Game.Battle;

public abstract partial class BrainDefensiveStanceBase
{
    public override string GetDebugString() => $"{Id} ({_state})";
}
