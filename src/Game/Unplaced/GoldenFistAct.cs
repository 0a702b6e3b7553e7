/*
 * Blocks interruption until done and supplies a debug text.
 */
namespace Game.Battle;

public sealed partial class GoldenFistAct
{
    public override bool CanBeInterrupted() => IsDone();
    public override string GetDebugString() => $"{ShortDebugString}, Target SIDs ";
}
