/*
 * Lists what a single power does: summon, damage, healing, criticals, knock back, side effects,
 * charge, armor and harvest. CreateStatsOutput for a PowerDef is the base that spells, aimed
 * powers and bonuses build on. Numbers come from the CombatMaths formulas, and lines with nothing
 * to tell are left out, so an empty list is a valid result. Values go in as they are worked out,
 * with the gain of an upgrade beside those that grow. PutCriticals also serves periodic magic.
 */
using Game.Battle;
using Game.Floor;
using static Game.Battle.CombatMaths;
using static Game.Floor.LocalizationEntries;
using static Game.Client.StatsOutputTools.StatsOutputData;

namespace Game.Client;

/// What powers do, in the numbers that a battle would have. Levels: one for the formulas, one that the player sees.
public static partial class StatsOutputTools
{
    /// <summary>
    /// The limit itself is no longer short: 99 reads as short, 100 as medium.
    /// </summary>
    private const float ShortKnockBack = 100;      // world units

    public static string CreateString(PowerDef powerDef, int gameplayLevel, int displayLevel, float starRank, bool showTypeOfAttack, bool isMultishot) =>
        CreateStatsOutput(powerDef, gameplayLevel, displayLevel, starRank, showTypeOfAttack, isMultishot, null).ToString();

    /// <summary>
    /// The formulas run on gameplayLevel; displayLevel is handed on to summons and side effects.
    /// The stat bonuses go into the summon, healing and side effect numbers.
    /// </summary>
    public static StatsOutputData CreateStatsOutput(PowerDef newPowerDef, int gameplayLevel, int displayLevel, float starRank, bool showTypeOfAttack,
        bool isMultishot, StatBonusDef? statBonuses)
    {
        var (power, level, star) = (newPowerDef, gameplayLevel, (int)starRank);
        var list = new StatsOutputData(DataType.PowerDef, " ");
        if (power.Summon is { } summon) list.AddAll(CreateStatsOutput(summon, gameplayLevel, displayLevel, starRank, 1, statBonuses));

        // The pattern tests and names the number in one step, so the block is skipped at zero or
        // below.
        if (CalculateScaledDamage(power, level, 1) is > 0 and var damage)
        {
            float benefit = GetUpgradeBenefit(CalculateScaledDamage, power, level, star);
            // For a multishot the number is that of one hit, so it goes under a kind that says so.
            // The format of the benefit depends on how large the benefit is.
            list.Put(isMultishot ? StatType.DamagePerHit : StatType.Damage, damage, Whole, benefit: benefit, benefitFormat: FormatOfBenefit(benefit));
            if (showTypeOfAttack) list.Put(StatType.DamageType, LocalizationGlobals.GetLocalizedKey(power.TypeOfAttack));
        }
        // Kept apart from plain damage because it depends on the target's health: 0.05 reads as 5
        // percent of its maximum.
        if (power.DamageFractionOfMaxHp > 0)
            list.Put(StatType.DamagePercentageOfHitpoints, power.DamageFractionOfMaxHp * 100, Whole, UI_STATS_FORMAT_PLUS_PCT_MAX_HP);

        if (CalculateScaledHealingWithStatBonus(power, statBonuses, level, 1) is > 0 and var healing)
        {
            float benefit = GetUpgradeBenefit(CalculateScaledHealingWithStatBonus, power, statBonuses, level, star);
            list.Put(StatType.Healing, healing, Whole, benefit: benefit, benefitFormat: FormatOfBenefit(benefit));
        }
        if (power.HealingFractionOfMaxHp > 0)
            list.Put(StatType.HealingPercentageOfHitpoints, power.HealingFractionOfMaxHp * 100, Whole, UI_STATS_FORMAT_PLUS_PCT_MAX_HP);
        PutCriticals(list, power, level);
        if (power.KnockBackDistance > 0)
            list.Put(StatType.KnockBackDist, MathF.Abs(power.KnockBackDistance) < ShortKnockBack ? STS_KNOCKBACK_SHORT : STS_KNOCKBACK_MEDIUM);
        // One application without a gap leaves the effect's own time unchanged. The result is null
        // for a power without side effects.
        if (CreateStatsOutputForSideEffects(power, 1, 1, 0, gameplayLevel, displayLevel, starRank, statBonuses) is { } sideEffects) list.AddAll(sideEffects);

        // The sum stops at a full charge: 0.9 scaled and 0.3 direct show 100 percent, not 120. The
        // benefit is given in points, as the value is a percentage already.
        if (MathF.Min(1, CalculateScaledChargeGain(power, level, 1) + power.DirectChargeGain) is > 0 and var charge)
            list.Put(StatType.ChargeGain, charge * 100, Tenths, UI_STATS_FORMAT_PCT, GetUpgradeBenefit(CalculateScaledChargeGain, power, level, star) * 100,
                benefitKey: UI_STATS_FORMAT_PP);
        if (CalculateScaledArmor(power, level, 1) is > 0 and var armor)
            list.Put(StatType.Armor, armor, Whole, benefit: GetUpgradeBenefit(CalculateScaledArmor, power, level, star));
        PutHarvest(list, power, level);
        return list;
    }

    /// <summary>
    /// Multipliers and chance are fractions, so 1.5 is shown as 150. A number of zero or less gets
    /// no line.
    /// </summary>
    private static void PutCriticals(StatsOutputData list, PowerDef power, int level)
    {
        if (CalculateScaledCritDamageMultiplier(power, level, 1) is > 0 and var damage) list.Put(StatType.CriticalDamagePct, damage * 100, Percent);
        if (CalculateScaledCritHealingMultiplier(power, level, 1) is > 0 and var healing) list.Put(StatType.CriticalHealingPct, healing * 100, Percent);
        if (CalculateScaledCritChance(power, level, 1) is > 0 and var chance) list.Put(StatType.CriticalChance, chance * 100, Percent);
    }

    /// What a hit can heal at most.
    private static void PutHarvest(StatsOutputData list, PowerDef power, int level)
    {
        // A power without a harvest, or with one that yields something else than hitpoints, leaves
        // the list as it was.
        if (power.Harvest is not { Product: HarvestReceiverDef.HarvestResourceType.Hitpoints } harvest) return;
        // The cap on converted damage times the part that is turned into health: 400 at 0.25 heals
        // 100 at most. If the next level's cap is 440, the benefit is 10.
        float most = CalculateScaledHarvestConvertedDamageCap(power, level, 1) * harvest.DamageConversionFraction;
        float next = CalculateScaledHarvestConvertedDamageCap(power, level + 1, 1) * harvest.DamageConversionFraction;
        if (most > 0) list.Put(StatType.MaxHealing, most, Whole, benefit: next - most);
    }

    /// <summary>
    /// Merges the powers in their order. Where two have the same kind of stat, the earlier one's
    /// line stays; without powers the list is empty.
    /// </summary>
    public static StatsOutputData CreateStatsOutput(AimedPowerDef aimedPower, int gameplayLevel, int displayLevel, float starRank, StatBonusDef? statBonuses)
    {
        var list = new StatsOutputData(DataType.AimedPowerDef, " ");
        foreach (var power in aimedPower.Powers ?? []) list.AddAll(CreateStatsOutput(power, gameplayLevel, displayLevel, starRank, true, false, statBonuses));
        return list;
    }
}
