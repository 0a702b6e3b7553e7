/*
 * Builds the stat list of a summoned character: how many come, at what level, and their damage,
 * healing, health, defences and lifetime. The level to show is worked out first and then shifted
 * by the summoner's boost, which gives the level for the combat formulas. A character whose
 * regular attack does nothing, but which has a death power or ability, is described by those
 * alone. Otherwise the attack's spell and the figures come first, and AddDeath nests the death
 * effects at the end.
 */
using Game.Battle;
using static Game.Battle.CombatMaths;
using static Game.Floor.LocalizationEntries;
using static Game.Client.StatsOutputTools.StatsOutputData;
using static Proto.CombatModifier.Types;

namespace Game.Client;

public static partial class StatsOutputTools
{
    /// Who comes when a power calls for help, and what they can do. `boostedLevel` is the formulas' level of the summoner.
    public static StatsOutputData CreateStatsOutput(SummonDef summon, int boostedLevel, int baseLevel, float starRank, int countMultiplier,
        StatBonusDef? summonerStatBonuses)
    {
        var list = new StatsOutputData(DataType.SummonDef, " ");
        // An id of 0 or an unknown character gives a list without entries, not null.
        if (summon.CharacterId == 0 || NewCharacterAssets.Instance?.GetCharacterDef(summon.CharacterId, "") is not { } character) return list;

        int count = countMultiplier * summon.Count;
        // A lone helper gets no count line; a multiplier of 2 and a Count of 3 show 6.
        if (count > 1) list.Put(StatType.SummonCount, count, Plain);
        // A Level of -1 stands for baseLevel: with baseLevel 9, LevelAdd 1 and LevelMultiply 1 the
        // result is 1 + 1 * 9 = 10. The two parts are cut to whole numbers separately, so halves
        // in both don't add up to a level.
        int summonLevel = (int)(summon.LevelAdd + summon.LevelMultiply * (summon.Level == -1 ? baseLevel : summon.Level))
            + (int)(summonerStatBonuses?.SummonLevelAddAbs ?? 0);
        list.Put(StatType.SummonLevel, summonLevel, Plain, benefit: 1);

        // Carries the summoner's boost over: boostedLevel 12, baseLevel 10 and summonLevel 8 give
        // the formulas 12 + 8 - 10 = 10, while the list still shows 8.
        int level = boostedLevel + summonLevel - baseLevel, star = (int)starRank;
        var power = character.RegularAttack?.GetPowerDef();
        // No power at all counts as doing nothing; with a power, damage and healing must both be
        // 0.
        bool doesNothing = power is null || CalculateScaledDamage(power, level, 1) == 0 && CalculateScaledHealing(power, level, 1) == 0;
        if (doesNothing && (character.DeathPower is not null || character.OnDeathAbility is not null))
        {
            if (character.DeathPower is { } last) list.AddAll(CreateStatsOutput(last, level, summonLevel, 1, false, false, null));
            if (character.OnDeathAbility is { } ability)
                list.AddAll(CreateStatsOutput(ability, character, level, summonLevel, starRank, StatBonusDef.Empty, false));
            return list;
        }

        if (power is { SpellId: not 0 } && SpellOf(power.SpellId) is { } spell)
            list.AddAll(CreateStatsOutput(spell.Def, level, summonLevel, starRank, power.SpellModIds, null));
        if (character.RegularAttack is { } attack)
        {
            // Matching modifiers are multiplied, so 0.5 and 0.8 give 0.4; with no rules or no
            // match the share is 1. It scales the damage and its benefit alike, which keeps the
            // two addable.
            float share = RuleForHelpers(CombatModifierType.EnemyAndSummonsDamageOutputScale);
            if (CalculateScaledDps(attack, level, 1) is > 0 and var damage)
                list.Put(StatType.Dps, damage * share, Whole, benefit: GetUpgradeBenefit(CalculateScaledDps, attack, level, star) * share);
            if (CalculateScaledHps(attack, level, 1) is > 0 and var healing)
                list.Put(StatType.Hps, healing, Whole, benefit: GetUpgradeBenefit(CalculateScaledHps, attack, level, star));
        }
        list.Put(StatType.Health, CalculateScaledHitpoints(character, level, 1, null) * RuleForHelpers(CombatModifierType.EnemyAndSummonsHealthScale), Whole);
        list.Put(StatType.Defense, CalculateScaledDefense(character, level, 1, null), Whole);
        list.Put(StatType.Protection, CalculateScaledMagicResistance(character, level, 1, null), Whole);
        // Only the first override is looked at, and a negative multiplier there counts as 1. A
        // multiplier of 0 stops the drain, and then no duration is listed.
        float drain = (summon.Overrides is [{ HealthDrainMultiplier: >= 0 and var multiplier }, ..] ? multiplier : 1)
            * CalculateScaledHitpointDrainPercent(character, level, 1);
        // Losing 0.05 of its health a second, a helper lasts 1 / 0.05 = 20 seconds. A Duration
        // that is already in the list takes precedence.
        if (drain > 0 && !list.HasValue(StatType.Duration)) list.Put(StatType.SummonDuration, 1 / drain, Tenths, UI_STATS_FORMAT_SEC);
        AddDeath(list, character, level, summonLevel, starRank);
        return list;
    }

    private static void AddDeath(StatsOutputData list, CharacterDef character, int level, int summonLevel, float starRank)
    {
        if (character.DeathPower is { } power)
        {
            // A death power that casts a spell is shown as that spell, under the spell's name. If
            // the spell isn't found, the power itself is described instead.
            if (power.SpellId != 0 && SpellOf(power.SpellId) is { } spell)
                list.AddNested(CreateStatsOutput(spell.Def, level, summonLevel, starRank, power.SpellModIds, null), spell.LocalizedName);
            else list.AddNested(CreateStatsOutput(power, level, summonLevel, 1, false, false, null), STS_ON_DEATH);
        }
        if (character.OnDeathAbility is { } ability)
            list.AddNested(CreateStatsOutput(ability, character, level, summonLevel, starRank, StatBonusDef.Empty, false), EMPTY);
    }

    /// Battles treat helpers as they treat foes.
    private static float RuleForHelpers(CombatModifierType type) =>
        ShownRules?.CombatModifiers.Where(modifier => modifier.Type == type).Aggregate(1f, (product, modifier) => product * modifier.Value) ?? 1;

    private static NewSpellAsset? SpellOf(Proto.SpellTypeId id) => NewCharacterAssets.Instance?.GetSpellAsset(id);
}
