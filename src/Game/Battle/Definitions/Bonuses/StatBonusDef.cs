/*
 * Holds the amounts a bonus adds to a character's stats as plain data: a number that isn't set
 * stays 0 and changes nothing by itself, and the two lists start empty, so readers can loop over
 * them without a null check.
 */
namespace Game.Battle;

/// What changes a character's stats. Percentages are fractions: 0.25 is 25 %.
public sealed partial class StatBonusDef
{
    public float DamagePercent, HealingPercent, DefensePercent, MagicalResistancePercent, HitpointsPercent, ArmorPercent,
        ArmorPercentOfHitpoints, ChargeRatePercent, AbilityAreaSizePercent, CriticalDamagePercent, CriticalHealingPercent,
        CriticalRateAbs, CriticalResistancePercent;
    public int DamageAbs, HealingAbs, DefenseAbs, MagicalResistanceAbs, HitpointsAbs, ArmorAbs;
    public float CriticalDamageAbs, CriticalHealingAbs, SummonLevelAddAbs, CriticalRatePercent;
    public List<PowerDef> OnCriticalHitPower = [];
    public List<RandomPowerTriggerDef> RandomPowerTriggers = [];
}
