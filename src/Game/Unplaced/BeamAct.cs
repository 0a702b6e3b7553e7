/*
 * Lets a beam be interrupted only once it is done, and lists its targets for debugging.
 */
namespace Game.Battle;

public sealed partial class BeamAct
{
    public override bool CanBeInterrupted() => IsDone();
    public override string GetDebugString() => $"{base.GetDebugString()}, Target SIDs {string.Concat(_targetsListCache.Select(target => $"{target} "))}";
}
