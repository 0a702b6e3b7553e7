/*
 * Describes the side effects of a power: how long they last, how far they pierce protection and
 * what a curse summons. CreateStatsOutputForSideEffects gathers the power's own effect and its
 * further ones, has CreateStatsOutputForSideEffectEntry describe them one by one, and decides
 * between one flat list and nested ones. Durations depend on the battle rules of the current
 * player's setup, which are looked up anew at every use.
 */
using Game.Battle;
using Game.Floor;
using Proto.GameData.GameMode;
using static Game.Battle.CombatMaths;
using static Game.Floor.LocalizationEntries;
using static Game.Client.StatsOutputTools.StatsOutputData;

namespace Game.Client;

public static partial class StatsOutputTools
{
    /// <summary>
    /// Null without a player, a setup or game data, so what uses the rules must accept null.
    /// </summary>
    private static BattleRules? ShownRules =>
        Rozaru.Player.Get()?.MetaGameSetup is { } setup ? Rozaru.GameData.Get()?.GameModeTools.GetBattleRulesForUi(setup) : null;
    internal static SideEffectRules? RulesOfSideEffects => ShownRules?.SideEffects;

    /// One effect stands in the list itself, several have lists of their own. Effects that come again and again last until the last one ends.
    public static StatsOutputData? CreateStatsOutputForSideEffects(PowerDef powerDef, int numApplications, int upgradedNumApplications,
        float timeBetweenApplications, int gameplayLevel, int displayLevel, float starRank, StatBonusDef? statBonuses)
    {
        // An id of 0 means no effect; such entries would otherwise count towards the choice
        // between flat and nested.
        List<SideEffectDef> effects = [.. (powerDef.SideEffects ?? []).Where(effect => effect.SideEffectId != 0)];
        // The effect in the power's own fields goes first, ahead of those in its list.
        if (powerDef.SideEffectId != 0) effects.Insert(0, powerDef.ConvertBaseSideEffect());
        // Null, not an empty list, tells callers that there is nothing to add.
        if (effects.Count == 0) return null;
        var list = new StatsOutputData(DataType.SideEffect, " ");
        foreach (var effect in effects)
        {
            var entry = CreateStatsOutputForSideEffectEntry(effect, numApplications, upgradedNumApplications, timeBetweenApplications, gameplayLevel,
                displayLevel, starRank, statBonuses);
            // Several effects have the same kinds of stat, and in one list just the first of each
            // kind would be kept. The effect's name becomes the title of its nested list.
            if (effects.Count == 1) list.AddAll(entry);
            else list.AddNested(entry, LocalizationGlobals.GetLocalizedKey(effect.SideEffectId));
        }
        return list;
    }

    public static StatsOutputData CreateStatsOutputForSideEffectEntry(SideEffectDef sideEffect, int numApplications, int upgradedNumApplications,
        float timeBetweenApplications, int gameplayLevel, int displayLevel, float starRank, StatBonusDef? statBonuses)
    {
        var list = new StatsOutputData(DataType.SideEffect, " ");
        // The last application starts after all the gaps and then runs its full time. With 8
        // applications, a gap of 0.5 and a timer of 3 seconds that is 7 * 0.5 + 3 = 6.5.
        float TimeAt(int level, int applications) => (applications - 1) * timeBetweenApplications
            + CalculateSideEffectTimer(level, RulesOfSideEffects, sideEffect.SideEffectTimer, sideEffect.SideEffectLevelTimeMultiplier,
                sideEffect.SideEffectLevelAdd);

        // The benefit compares the next level and its own number of applications with this time,
        // so it covers a longer timer as well as more triggers.
        float time = TimeAt(gameplayLevel, numApplications);
        list.Put(StatType.SideEffect, time, Tenths,
            UI_SIDE_EFFECT_FOR_SEC.CopyWithArguments(LocalizationGlobals.GetLocalizedKey(sideEffect.SideEffectId).GetLocalizedString()),
            TimeAt(gameplayLevel + 1, upgradedNumApplications) - time, benefitKey: UI_STATS_FORMAT_SEC);
        if (sideEffect.SideEffectMinTime > 0) list.Put(StatType.SideEffectMinTime, sideEffect.SideEffectMinTime, Tenths, UI_STATS_FORMAT_SEC);
        // Added levels are shown relative to the level: 2 on top of level 10 is 20 percent. The
        // cast keeps the fraction that a division of integers would drop.
        if (ShouldShowSideEffectProtectionPiercing(sideEffect.SideEffectId, sideEffect.SideEffectLevelAdd, sideEffect.RespectResistance,
            sideEffect.ForceRespectResistance))
            list.Put(StatType.SideEffectProtectionPiercing, (float)sideEffect.SideEffectLevelAdd / gameplayLevel * 100, Whole, UI_STATS_FORMAT_PLUS_PCT);
        if (sideEffect is { SideEffectId: SideEffectId.SummonCurse, SideEffectParams.Summon: { } summon })
            list.AddAll(CreateStatsOutput(summon, gameplayLevel, displayLevel, starRank, 1, null));
        return list;
    }

    public static bool ShouldShowSideEffectProtectionPiercing(PowerDef power) =>
        ShouldShowSideEffectProtectionPiercing(power.SideEffectId, power.SideEffectLevelAdd, power.RespectResistance, power.ForceRespectResistance);

    /// <summary>
    /// Without added levels there is nothing to pierce with. Forced resistance is enough by itself;
    /// otherwise the effect must respect resistance and also be of a kind that magical resistance
    /// affects.
    /// </summary>
    public static bool ShouldShowSideEffectProtectionPiercing(SideEffectId id, int levelAdd, bool respectResistance, bool forceRespectResistance) =>
        id != 0 && levelAdd > 0 && (forceRespectResistance || respectResistance && (id & SideEffectId.AffectedByMagicalResistance) != 0);
}
