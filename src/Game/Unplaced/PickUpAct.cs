/*
 * Lets a pick-up be interrupted only once it is done, and describes its state for debugging.
 */
namespace Game.Battle;

public sealed partial class PickUpAct
{
    public override bool CanBeInterrupted() => IsDone();
    public override string GetDebugString() => $"{Name}: Pick-up:{_isBeingPickedUp}, Timer:{_timer:0.00}s";
}
