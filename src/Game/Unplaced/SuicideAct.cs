/*
 * Uses the act's short debug string as its full one.
 */
namespace Game.Battle;

public sealed partial class SuicideAct
{
    public override string GetDebugString() => ShortDebugString;
}
