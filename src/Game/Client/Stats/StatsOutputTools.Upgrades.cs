/*
 * Lists what changes when one power or spell replaces another and leaves out calculated values
 * that stay equal. For powers, Compare runs the same calculator over both definitions at level 1
 * and star rank 1, so that only the definitions can make a difference. Side effects and summons
 * follow by rules of their own. For spells, only the lasting time is compared.
 */
using Game.Battle;
using Game.Floor;
using static Game.Battle.CombatMaths;
using static Game.Floor.LocalizationEntries;
using static Game.Client.StatsOutputTools.StatsOutputData;

namespace Game.Client;

/// Only what changes when one thing takes the place of another.
public static partial class StatsOutputTools
{
    public static StatsOutputData CreateStatsOutput(PowerDef oldPowerDef, PowerDef newPowerDef, int heroLevel)
    {
        var list = new StatsOutputData(DataType.PowerDef, " ");
        Compare(StatType.Damage, CalculateScaledDamage);
        Compare(StatType.Healing, CalculateScaledHealing);
        Compare(StatType.CriticalDamage, CalculateScaledCritDamageMultiplier);
        Compare(StatType.CriticalHealing, CalculateScaledCritHealingMultiplier);
        Compare(StatType.CriticalChance, CalculateScaledCritChance);
        CompareSideEffects(list, oldPowerDef, newPowerDef, heroLevel);
        if (oldPowerDef.Summon is { } oldSummon && newPowerDef.Summon is { CharacterId: not 0 } newSummon)
        {
            // The cases exclude each other and a raised LevelAdd comes first, so a different
            // character that also adds more levels is listed by its level alone.
            if (newSummon.LevelAdd != -1 && newSummon.LevelAdd > oldSummon.LevelAdd) list.Put(StatType.Level, newSummon.LevelAdd, Plain, UI_STATS_FORMAT_PLUS);
            else if (newSummon.CharacterId == oldSummon.CharacterId) list.Put(StatType.Level, 1, Plain);
            else list.Put(StatType.None, STS_IMPROVED_SUMMON);
        }
        return list;

        // What was nothing before has no percentage: it stands as it is.
        void Compare(StatType type, Func<PowerDef, float, float, float> calculate)
        {
            float old = calculate(oldPowerDef, 1, 1), now = calculate(newPowerDef, 1, 1);
            if (old == now) return;
            // From 20 to 25 the percentage is (25 - 20) / 20 * 100 = 25. From 0 to 5 it would
            // divide by zero, so 5 itself is put.
            if (old == 0) list.Put(type, now, Tenths, UI_STATS_FORMAT_PLUS);
            else list.Put(type, PercentIncrease(old, now), Whole, UI_STATS_FORMAT_PLUS_PCT);
        }
    }

    /// <summary>
    /// Puts at most one line, for the first difference that applies, so a change of effect hides a
    /// change of minimum time. heroLevel divides the piercing gain and must not be 0: 2 more levels
    /// at hero level 50 give 2 / 50 * 100 = 4 percent.
    /// </summary>
    private static void CompareSideEffects(StatsOutputData list, PowerDef old, PowerDef now, int heroLevel)
    {
        static string NameOf(PowerDef power) => LocalizationGlobals.GetLocalizedKey(power.SideEffectId).GetLocalizedString();

        if (old.SideEffectId != now.SideEffectId)
            list.Put(StatType.None, old.SideEffectTimer, Tenths,
                UI_STATS_TWO_SIDE_EFFECTS.CopyWithArguments(NameOf(old), Text(now.SideEffectTimer, Tenths), NameOf(now)));
        else if (old.SideEffectTimer != now.SideEffectTimer)
            list.Put(StatType.SideEffect, CalculateSideEffectTimer(heroLevel, RulesOfSideEffects, now)
                - CalculateSideEffectTimer(heroLevel, RulesOfSideEffects, old), Tenths, UI_STATS_FORMAT_PLUS_SEC);
        else if (old.SideEffectLevelAdd != now.SideEffectLevelAdd && ShouldShowSideEffectProtectionPiercing(now))
            list.Put(StatType.SideEffectProtectionPiercing, (float)(now.SideEffectLevelAdd - old.SideEffectLevelAdd) / heroLevel * 100, Whole,
                UI_STATS_FORMAT_PLUS_PCT);
        else if (old.SideEffectMinTime != now.SideEffectMinTime)
            list.Put(StatType.SideEffectMinTime, now.SideEffectMinTime - old.SideEffectMinTime, Tenths, UI_STATS_FORMAT_PLUS_SEC);
    }

    public static StatsOutputData CreateStatsOutput(SpellDef oldSpell, SpellDef newSpell)
    {
        var list = new StatsOutputData(DataType.PowerDef, " ");
        // Without periodic data on both sides there is nothing to compare, and the list stays
        // empty.
        if (oldSpell.Periodic is not { } old || newSpell.Periodic is not { } now) return list;
        // Phase 0.5 with 10 triggers lasts 5, with 8 triggers 4, so the change is 1. A shorter
        // time gives a negative number, which is put as well.
        float longer = now.Phase * now.Triggers - old.Phase * old.Triggers;
        if (longer != 0) list.Put(StatType.Duration, longer, Tenths, UI_STATS_FORMAT_PLUS_SEC);
        return list;
    }
}
