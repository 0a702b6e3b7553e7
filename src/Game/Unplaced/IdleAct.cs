/*
 * Adds the turning flag to the act's name in debug output.
 */
namespace Game.Battle;

public sealed partial class IdleAct
{
    public override string GetDebugString() => $"{Name}, Turning: {_doTurn}";
}
