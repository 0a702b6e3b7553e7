/*
 * Describes magic that triggers at intervals. PutPeriodicMagic first decides whether numbers are
 * per hit or per second, and that choice sets the stat kinds, the divisor and whether a duration
 * is shown. The first trigger power is merged in before the rest, less what it has in common with
 * the repeating power. Charge, criticals, side effects and a summon then complete the caller's
 * list.
 */
using Game.Battle;
using Game.Floor;
using static Game.Battle.CombatMaths;
using static Game.Floor.LocalizationEntries;
using static Game.Client.StatsOutputTools.StatsOutputData;

namespace Game.Client;

public static partial class StatsOutputTools
{
    /// Works again and again: its numbers are for a second, unless every target is hit once.
    private static void PutPeriodicMagic(StatsOutputData list, SpellDef spell, PeriodicMagicDef periodic, PowerDef power, int gameplayLevel, int displayLevel,
        float starRank, StatBonusDef? statBonuses)
    {
        var (level, star, main) = (gameplayLevel, (int)starRank, spell.GetPowerDef() ?? power);
        bool summons = power.Summon is { Count: > 0, CharacterId: not 0 }, isPerHit = summons || periodic.OnlyDamageOnce;
        // A phase of zero or less would spoil the division, so 1 takes its place. 50 damage with a
        // phase of 0.5 becomes 100 per second; per hit it stays 50.
        float perSecond = isPerHit || periodic.Phase <= 0 ? 1 : periodic.Phase;

        if (periodic.TriggerPowers is [{ } first, ..])
        {
            var firstPhase = CreateStatsOutput(first, gameplayLevel, displayLevel, starRank, true, false, null);
            // Lines that would tell the same as the repeating power are taken out, so that they do
            // not appear twice. A side effect has to match in both id and timer.
            if (first.BaseDamage == power.BaseDamage) firstPhase.RemoveIfAble([StatType.Damage]);
            if (first.Healing == power.Healing) firstPhase.RemoveIfAble([StatType.Healing]);
            if (first.SideEffectId == power.SideEffectId && first.SideEffectTimer == power.SideEffectTimer)
                firstPhase.RemoveIfAble([StatType.SideEffect, StatType.SideEffectMinTime, StatType.SideEffectProtectionPiercing]);
            list.AddAll(firstPhase);
        }

        float damage = CalculateScaledDamageWithStatBonus(power, statBonuses, level, 1),
            healing = CalculateScaledHealingWithStatBonus(power, statBonuses, level, 1);
        // The benefit is divided like the value, so both are in the same unit.
        if (damage > 0)
            list.Put(isPerHit ? StatType.Damage : StatType.Dps, damage / perSecond, Tenths,
                benefit: GetUpgradeBenefit(CalculateScaledDamageWithStatBonus, main, statBonuses, level, star) / perSecond);
        if (healing > 0)
            list.Put(isPerHit ? StatType.Healing : StatType.Hps, healing / perSecond, Tenths,
                benefit: GetUpgradeBenefit(CalculateScaledHealingWithStatBonus, main, statBonuses, level, star) / perSecond);
        PutChargePerSecond(list, main, level, star, perSecond);
        PutCriticals(list, main, level);

        // A phase of 0.5 with 8 triggers lasts 4 seconds; 10 triggers at the next level add 1
        // second.
        int triggers = periodic.GetTriggerCount(level), nextTriggers = periodic.GetTriggerCount(level + 1);
        if (!isPerHit) list.Put(StatType.Duration, periodic.Phase * triggers, Tenths, UI_STATS_FORMAT_SEC, periodic.Phase * (nextTriggers - triggers));
        if (damage > 0) list.Put(StatType.DamageType, LocalizationGlobals.GetLocalizedKey(power.TypeOfAttack));
        // A side effect that is already in the list stays the one shown. Per hit it counts as one
        // application without a gap, otherwise the triggers prolong it.
        if (!list.HasValue(StatType.SideEffect)
            && (isPerHit ? CreateStatsOutputForSideEffects(power, 1, 1, 0, gameplayLevel, displayLevel, starRank, statBonuses)
                : CreateStatsOutputForSideEffects(power, triggers, nextTriggers, periodic.Phase, gameplayLevel, displayLevel, starRank,
                    statBonuses)) is { } sideEffects)
            list.AddAll(sideEffects);
        if (summons) list.AddAll(CreateStatsOutput(power.Summon!, gameplayLevel, displayLevel, starRank, periodic.Triggers, statBonuses));
    }

    /// <summary>
    /// Direct gain is added as it is, without the level formula, and the benefit covers the scaled
    /// part alone. A sum of 0.06 with a divisor of 0.5 is shown as 12 percent a second; a sum of
    /// zero or less adds no line.
    /// </summary>
    private static void PutChargePerSecond(StatsOutputData list, PowerDef power, int level, int star, float perSecond)
    {
        if (CalculateScaledChargeGain(power, level, 1) + power.DirectChargeGain is > 0 and var charge)
            list.Put(StatType.ChargeGainPerSecond, charge / perSecond * 100, Whole, UI_STATS_FORMAT_PCT,
                GetUpgradeBenefit(CalculateScaledChargeGain, power, level, star) / perSecond * 100);
    }
}
