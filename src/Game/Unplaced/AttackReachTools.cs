/*
 * Compares attack reaches and derives them for an ability from its aim filters and area.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

public static partial class AttackReachTools
{
    /// <summary>
    /// An invalid reach is compared as -1, below even a valid reach of 0.
    /// </summary>
    public static int CompareReaches(AttackReach reach1, AttackReach reach2) =>
        CompareReaches(reach1.IsValid ? reach1.ReachDistance : -1, reach2.IsValid ? reach2.ReachDistance : -1);

    public static void CalculateAttackReachForAbility(AbilityDef ability, List<AttackReach> reaches) =>
        CalculateAttackReachForAbility(ability.AimFilters, AreaOf(ability), reaches);
}
