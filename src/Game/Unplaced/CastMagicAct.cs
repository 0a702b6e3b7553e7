/*
 * Uses the short debug text in place of a longer one.
 */
namespace Game.Battle;

public sealed partial class CastMagicAct
{
    public override string GetDebugString() => ShortDebugString;
}
