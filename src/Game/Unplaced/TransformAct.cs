/*
 * Lets a transform act be interrupted only once it's done.
 */
namespace Game.Battle;

public sealed partial class TransformAct
{
    public override bool CanBeInterrupted() => IsDone();
    public override string GetDebugString() => Name;
}
