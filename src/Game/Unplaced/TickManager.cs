/*
 * Describes tick length and step count statistics for debugging.
 */
namespace Game.Battle;

public sealed partial class TickManager
{
    public string GetDebugString() => $"dT {_dtStat.GetDebugString()}\nSteps {_stepCountStat.GetDebugString()}";
}
