/*
 * Keeps a fall from being interrupted before it is done, and describes its state for debugging.
 */
namespace Game.Battle;

public sealed partial class FallingAct
{
    public override bool CanBeInterrupted() => IsDone();
    public override string GetDebugString() => $"{Name}: Falling:{_isFalling}, Timer:{_timer:0.00}s";
}
