/*
 * Shows the brain's Id and current state for debugging.
 */
namespace Game.Battle;

public sealed partial class BrainGridBasedFighting
{
    public override string GetDebugString() => $"{Id} ({_state})";
}
