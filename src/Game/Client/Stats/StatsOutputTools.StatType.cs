/*
 * Names the kinds of stat that serve as keys in a StatsOutputData, which holds one pair for a
 * kind.
 */
namespace Game.Client;

public static partial class StatsOutputTools
{
    public sealed partial class StatsOutputData
    {
        /// <summary>
        /// Numbers follow from position, so a member put in the middle shifts those after it. None
        /// is 0, and ToString prints its value without a name.
        /// </summary>
        public enum StatType
        {
            None, Level, Health, Damage, DamagePercentageOfHitpoints, DamageType, Protection, Defense, Targets, Target, Radius, Angle, Shots, Jumps, Dps, Hps,
            Duration, SummonCount, SummonDuration, DamagePerHit, CriticalDamage, CriticalHealing, CriticalDamagePct, CriticalHealingPct, Healing,
            HealingPercentageOfHitpoints, MaxHealing, CriticalChance, SideEffect, SideEffectProtectionPiercing, SideEffectMinTime, ChargeGain,
            ChargeGainPerSecond, AttackSpeed, Title, DamageAbs, HealingAbs, DefenseAbs, ProtectionAbs, HealthAbs, CriticalChanceAbs, CriticalDamageAbs,
            CriticalHealingAbs, CriticalResistance, AreaIncrease, ChargeRate, ChargeTime, OnCriticalHit, RandomPowerTrigger, KnockBackDist, SummonLevel, Armor,
            ArmorPercentOfHitpoints,
        }
    }
}
