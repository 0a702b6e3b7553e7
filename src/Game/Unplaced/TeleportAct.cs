/*
 * Keeps a teleport act from being interrupted until it's done.
 */
namespace Game.Battle;

public sealed partial class TeleportAct
{
    public override bool CanBeInterrupted() => IsDone();
}
