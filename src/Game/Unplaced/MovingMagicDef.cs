/*
 * Carries two settings of a moving magic, its follow type and its range category.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

public sealed partial class MovingMagicDef
{
    public FollowType Follow;
    public RangeCategory Range;
}
