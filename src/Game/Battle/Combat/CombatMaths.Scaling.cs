/*
 * Scales the authored numbers of powers, abilities and characters to a level. LevelFactor supplies
 * the growth and StarEntry finds the value for a star rank, where there is one. A stat that a
 * character variation sets goes before the character's own. The methods with a stat bonus start
 * from the scaled value and add percent first, then the absolute part. Critical stats, recovery
 * time and hitpoint drain ignore the level that they are given.
 */
using Game.Floor;

namespace Game.Battle;

/// Authored stats at a level: most grow by a tenth with each. Some have an entry of their own for a star rank.
public static partial class CombatMaths
{
    /// <summary>
    /// Level 1 is the authored value itself. At a tenth per level, level 3 gives 1.1 * 1.1 = 1.21.
    /// </summary>
    private static float LevelFactor(float level) => MathF.Pow(Globals.STAT_MULTIPLIER_PER_LEVEL, level - 1);
    /// <summary>
    /// Index into an array by star rank, or -1 when the caller must take the plain value. The rank
    /// is cut to a whole number: 2.7 gives index 1, while rank 0, or rank 4 with three entries,
    /// gives -1.
    /// </summary>
    private static int StarEntry(int starCount, float starRank) => (int)starRank is var star and > 0 && starCount >= star ? star - 1 : -1;

    public static float CalculateScaledDamage(PowerDef power, float level, float starRank) =>
        (StarEntry(power.StarBaseDamage?.Length ?? 0, starRank) is >= 0 and var star ? power.StarBaseDamage![star] : power.BaseDamage) * LevelFactor(level);
    /// <summary>
    /// The star rank changes nothing here, nor for healing, charge, armour and the harvest cap
    /// below.
    /// </summary>
    public static float CalculateScaledSelfDamage(PowerDef power, float level, float starRank) => power.BaseSelfDamage * LevelFactor(level);
    public static float CalculateScaledHealing(PowerDef power, float level, float starRank) => power.Healing * LevelFactor(level);
    public static float CalculateScaledChargeGain(PowerDef power, float level, float starRank) => power.ChargeGain * LevelFactor(level);
    public static float CalculateScaledArmor(PowerDef power, float level, float starRank) => power.Armor * LevelFactor(level);
    /// <summary>
    /// 0 without a harvest. Harvester looks at the authored cap before it calls this, and takes 0
    /// or less there as no limit.
    /// </summary>
    public static float CalculateScaledHarvestConvertedDamageCap(PowerDef power, float level, float starRank) =>
        (power.Harvest?.ConvertedDamageCap ?? 0) * LevelFactor(level);
    public static float CalculateScaledCritDamageMultiplier(PowerDef power, float level, float starRank) => power.CriticalDamage;
    public static float CalculateScaledCritHealingMultiplier(PowerDef power, float level, float starRank) => power.CriticalHealing;
    public static float CalculateScaledCritChance(PowerDef power, float level, float starRank) => power.CanLandCriticalHit ? power.CriticalRate : 0;

    public static float CalculateScaledRecoverTime(AbilityDef ability, float level, float starRank) => ability.RecoveryTime;
    /// <summary>
    /// Damage of one use per second of recovery, without criticals. An ability without a power
    /// gives 0.
    /// </summary>
    public static float CalculateScaledDps(AbilityDef ability, float level, float starRank) =>
        ability.GetPowerDef() is { } power ? CalculateScaledDamage(power, level, starRank) / CalculateScaledRecoverTime(ability, level, starRank) : 0;
    public static float CalculateScaledHps(AbilityDef ability, float level, float starRank) =>
        ability.GetPowerDef() is { } power ? CalculateScaledHealing(power, level, starRank) / CalculateScaledRecoverTime(ability, level, starRank) : 0;

    /// <summary>
    /// No stat bonus counts as a bonus of 0.
    /// </summary>
    public static float CalculateScaledDamageWithStatBonus(PowerDef power, StatBonusDef? statBonus, float level, float starRank) =>
        WithBonus(CalculateScaledDamage(power, level, starRank), statBonus?.DamagePercent ?? 0, statBonus?.DamageAbs ?? 0);
    public static float CalculateScaledHealingWithStatBonus(PowerDef power, StatBonusDef? statBonus, float level, float starRank) =>
        WithBonus(CalculateScaledHealing(power, level, starRank), statBonus?.HealingPercent ?? 0, statBonus?.HealingAbs ?? 0);

    /// <summary>
    /// The absolute part goes only to a value above 0, so that a power without damage doesn't gain
    /// any from a bonus. 100 with 0.2 and 15 gives 135, but 0 stays 0.
    /// </summary>
    private static float WithBonus(float value, float percent, float abs)
    {
        value *= 1 + percent;
        return value > 0 ? value + abs : value;
    }

    /// <summary>
    /// A variation's health beats the star entry, and grows with the level too. The fraction is
    /// dropped at the end: 105 at a factor of 1.1 gives 115, not 115.5.
    /// </summary>
    public static int CalculateScaledHitpoints(CharacterDef character, float level, float starRank, CharacterVariationsDef? variation)
    {
        int health = CharacterDef.Other(variation)?.Health
            ?? (StarEntry(character.StarHealth?.Length ?? 0, starRank) is >= 0 and var star ? character.StarHealth![star] : character.Health);
        return (int)(health * LevelFactor(level));
    }

    public static float CalculateScaledCharacterArmor(CharacterDef character, float level, float starRank, CharacterVariationsDef? variation)
    {
        float armor = CharacterDef.Other(variation)?.Armor
            ?? (StarEntry(character.StarArmor?.Length ?? 0, starRank) is >= 0 and var star ? character.StarArmor![star] : character.Armor);
        return armor * LevelFactor(level);
    }

    /// <summary>
    /// Starts from hitpoints already cut to a whole number, but the bonus can bring a fraction
    /// back: 115 with 0.1 and 10 gives 136.5.
    /// </summary>
    public static float CalculateScaledHitpointsWithStatBonus(CharacterDef character, StatBonusDef statBonus, float level, float starRank,
        CharacterVariationsDef? variation) =>
        CalculateScaledHitpoints(character, level, starRank, variation) * (1 + statBonus.HitpointsPercent) + statBonus.HitpointsAbs;

    /// Some skills turn a share of the `hitpoints` into armour.
    public static float CalculateScaledCharacterArmorWithStatBonus(CharacterDef character, StatBonusDef statBonus, float level, float starRank,
        CharacterVariationsDef? variation, float hitpoints) =>
        CalculateScaledCharacterArmor(character, level, starRank, variation) * (1 + statBonus.ArmorPercent) + statBonus.ArmorAbs
            + hitpoints * MathF.Max(0, statBonus.ArmorPercentOfHitpoints);

    public static float CalculateScaledDefense(CharacterDef character, float level, float starRank, CharacterVariationsDef? variation) =>
        (CharacterDef.Other(variation)?.Defense ?? character.Defense) * LevelFactor(level);
    public static float CalculateScaledMagicResistance(CharacterDef character, float level, float starRank, CharacterVariationsDef? variation) =>
        (CharacterDef.Other(variation)?.MagicalResistance ?? character.MagicalResistance) * LevelFactor(level);
    public static float CalculateScaledCriticalResistance(CharacterDef character, float level, float starRank, CharacterVariationsDef? variation) =>
        CharacterDef.Other(variation)?.CriticalResistance ?? character.CriticalResistance;
    public static float CalculateScaledHitpointDrainPercent(CharacterDef character, float level, float starRank) => character.HealthDrainPercent;
    /// <summary>
    /// Both levels share one exponent: level 3 with special ability level 2 gives a power of 4.
    /// </summary>
    public static float CalculateScaledBaseSpecialPower(CharacterDef character, float level, float starRank, int specialAbilityLevel) =>
        character.BaseSpecialPower * MathF.Pow(Globals.STAT_MULTIPLIER_PER_LEVEL, specialAbilityLevel + level - 1);

    /// How dangerous a character is, for those who choose their targets by it.
    public static float CalcDamageOutputStatForTargeting(CharacterGo character)
    {
        // Without a regular attack, or a power for it, a character counts as harmless. The damage
        // is taken at star rank 1 and without bonuses.
        if (character.RegularAttack is not { } attack || attack.GetPowerDef() is not { } power) return 0;
        float damage = CalculateScaledDamage(power, character.Level, 1);
        // With no recovery time the plain damage stands in, which avoids a division by zero.
        return attack.RecoveryTime > 0 ? damage / attack.RecoveryTime : damage;
    }
}
