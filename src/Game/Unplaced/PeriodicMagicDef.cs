/*
 * Carries the follow type of a periodic magic.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

public sealed partial class PeriodicMagicDef
{
    public FollowType Follow;
}
