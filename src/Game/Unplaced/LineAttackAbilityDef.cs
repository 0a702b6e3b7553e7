/*
 * Gives a line attack its ability type, MoveOutMoveBack unless set otherwise.
 */
namespace Game.Battle;

public sealed partial class LineAttackAbilityDef
{
    public AbilityType Type = AbilityType.MoveOutMoveBack;
}
