/*
 * Collects the reaches of an ability or of a character's attack into a list that the caller hands
 * in, or boils them down to one number. The ability's aim filters are asked first, and the
 * character's override counts only if they yield nothing. The methods that return a number work in
 * the shared static list and empty it afterwards, so they must not run while somebody still reads
 * that list or on several threads at once.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Says how far attacks reach.
public static partial class AttackReachTools
{
    private static readonly List<AttackReach> _reusableReachList = [];

    public static void CalculateAttackReachForAbility(AimFilterDef? abilityAimFilters, CatchArea abilityCatchArea, List<AttackReach> reaches)
    {
        // Old entries go first, so that an early return leaves an empty list and not the reaches
        // of the last ability.
        reaches.Clear();
        if (abilityAimFilters is null) return;
        // A missing or negative value means no soft reach, while 0 is a real one.
        if (abilityAimFilters.GetAttackReach() is >= 0 and var reach) reaches.Add(new AttackReach(AttackReachType.Soft, reach));
        // This comes on top of a soft reach, so an ability can have both. An auto-aim range of 300
        // and an area of size 100 give 400.
        if (abilityAimFilters.AimUsage is AimFilterDef.AimUsageModifier.AsAimDirection or AimFilterDef.AimUsageModifier.ScaleCatchArea)
            reaches.Add(new AttackReach(AttackReachType.Hard, abilityAimFilters.GetAutoAimRange(false) + abilityCatchArea.GetMaxSize()));
    }

    /// Where the ability itself has no reach, the character's counts.
    public static void CalculateAttackReach(CharacterDef def, AimFilterDef? abilityAimFilter, CatchArea abilityCatchArea, List<AttackReach> reaches,
        CharacterVariationsDef? variation)
    {
        CalculateAttackReachForAbility(abilityAimFilter, abilityCatchArea, reaches);
        // A hard reach alone is enough to keep the override out.
        if (reaches.Count == 0 && def.GetAttackReachOverride(variation) is >= 0 and var reach) reaches.Add(new AttackReach(AttackReachType.Soft, reach));
    }

    public static void CalculateAttackReach(CharacterDef def, AbilityDef ability, List<AttackReach> reaches, CharacterVariationsDef? variation) =>
        CalculateAttackReach(def, ability.AimFilters, AreaOf(ability), reaches, variation);

    public static void CalculateAttackReach(CharacterDef def, List<AttackReach> reaches, CharacterVariationsDef? variation)
    {
        // Needed here as well, because without an attack nothing below would clear the list.
        reaches.Clear();
        if ((variation is null ? def.RegularAttack : def.GetAction(variation.RegularAttackId) ?? def.RegularAttack) is { } attack)
            CalculateAttackReach(def, attack, reaches, variation);
    }

    /// The largest; -1 for none.
    public static float CalculateMaxEffectiveAttackReachValue(CharacterDef def, CharacterVariationsDef? variation)
    {
        CalculateAttackReach(def, _reusableReachList, variation);
        return TakeLargest();
    }

    public static float CalculateMaxEffectiveAttackReachValue(CharacterDef def, AbilityDef ability, CharacterVariationsDef? variation)
    {
        CalculateAttackReach(def, ability, _reusableReachList, variation);
        return TakeLargest();
    }

    private static float TakeLargest()
    {
        // Stays -1 when no valid reach is found, which CompareReaches takes as having none.
        float largest = -1;
        foreach (var reach in _reusableReachList)
            if (reach.IsValid) largest = MathF.Max(largest, reach.ReachDistance);
        _reusableReachList.Clear();
        return largest;
    }

    private static CatchArea AreaOf(AbilityDef ability)
    {
        var area = ability.GetCatchArea();
        // An ability without an area of its own borrows that of its power.
        return area.IsNone() ? Targeting.GetCatchAreaForPower(ability.GetPowerDef()) : area;
    }
}
