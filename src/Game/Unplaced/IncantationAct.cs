/*
 * Uses the short debug string as the full one, with nothing added.
 */
namespace Game.Battle;

public sealed partial class IncantationAct
{
    public override string GetDebugString() => ShortDebugString;
}
