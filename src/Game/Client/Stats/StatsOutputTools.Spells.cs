/*
 * Describes a whole spell. CreateStatsOutput applies the mods first, puts the targets, and then
 * goes through the kinds of magic that the spell has, merging their lines into one list. Caster
 * carries the level, display level and star rank so that the parts describe their powers alike.
 * Earlier lines win when lists are merged, so the order of the steps decides what is shown, and
 * parts that need the same kinds of stat go into nested lists. Spells cast by powers, or carried
 * along a path, lead back into the same method.
 */
using Game.Battle;
using static Game.Battle.CombatMaths;
using static Game.Floor.LocalizationEntries;
using static Game.Client.StatsOutputTools.StatsOutputData;

namespace Game.Client;

/// What spells do, kind by kind.
public static partial class StatsOutputTools
{
    public static StatsOutputData CreateStatsOutput(SpellDef spellDef, int gameplayLevel, int displayLevel, float starRank, IEnumerable<string>? modIds,
        StatBonusDef? statBonuses)
    {
        // The built spell takes the place of the one passed, so this must come before anything
        // reads its numbers. Ids that the spell has no mod for are skipped.
        if (modIds is not null)
        {
            var builder = new SpellBuilder(spellDef);
            foreach (string id in modIds)
                if (spellDef.GetSpellMod(id) is { } mod) builder.ApplyMod(mod);
            spellDef = builder.Build();
        }
        var list = new StatsOutputData(DataType.SpellDef, " ");
        var caster = new Caster(gameplayLevel, displayLevel, starRank);
        PutTargets(list, spellDef, gameplayLevel, modIds);
        if (spellDef.Summon is { } summon) PutSummonMagic(list, summon, gameplayLevel, displayLevel, (int)starRank);
        if (spellDef.Instant is { } instant) PutInstantMagic(list, spellDef, instant, caster, modIds, statBonuses);
        if (spellDef.Trigger?.Power is { } trap) list.AddAll(caster.Of(trap));
        if (spellDef.Moving?.Power is { } moving) list.AddAll(caster.Of(moving));
        // The shot is merged before the spell it casts, so the shot's own lines stay where both
        // have the same kind.
        if (spellDef.Arrow is { Power: { } shot } arrow)
        {
            if (arrow.numArrowsCharacter > 1) list.Put(StatType.Shots, arrow.numArrowsCharacter, Plain);
            list.AddAll(caster.Of(shot, isMultishot: true));
            if (caster.CastBy(shot, statBonuses) is { } cast) list.AddAll(cast);
        }
        // Equal limits give one number, such as 3, others a range, such as 2-4. The jump power has
        // a list of its own, because merging would drop its damage in favour of the first hit's.
        if (spellDef.ChainMagic is { Power: { } first } chain)
        {
            list.AddAll(caster.Of(first));
            list.PutText(StatType.Jumps, chain.MinJumps == chain.MaxJumps ? $"{chain.MinJumps}" : $"{chain.MinJumps}-{chain.MaxJumps}");
            if (chain.JumpPower is { } jump) list.AddNested(caster.Of(jump, statBonuses), STS_CHAIN_JUMP);
        }
        if (spellDef.Periodic is { Power: { } phase } periodic)
            PutPeriodicMagic(list, spellDef, periodic, phase, gameplayLevel, displayLevel, starRank, statBonuses);
        // Path magic comes last because its result can replace the whole list.
        if (spellDef.PathMagic is not { } path) return list;

        PutPathMagic(list, path, caster, statBonuses);
        // What flies along a path is told in place of the path.
        return path.AttachedMagicIds is [var attached, ..] && SpellOf(attached) is { } carried
            ? CreateStatsOutput(carried.Def, gameplayLevel, displayLevel, starRank, null, null) : list;
    }

    /// Tells what a spell's powers do at its level.
    private readonly record struct Caster(int Level, int DisplayLevel, float StarRank)
    {
        /// <summary>
        /// The type of attack is asked for here, so powers described through Caster show it along
        /// with their damage.
        /// </summary>
        public StatsOutputData Of(PowerDef power, StatBonusDef? bonuses = null, bool isMultishot = false) =>
            CreateStatsOutput(power, Level, DisplayLevel, StarRank, true, isMultishot, bonuses);

        /// Of the spell that the power casts, if any.
        public StatsOutputData? CastBy(PowerDef power, StatBonusDef? bonuses) => power.SpellId != 0 && StatsOutputTools.SpellOf(power.SpellId) is { } cast
            ? CreateStatsOutput(cast.Def, Level, DisplayLevel, StarRank, power.SpellModIds, bonuses) : null;
    }

    /// <summary>
    /// With a centre power, the main list tells what happens to the target in the middle, and a
    /// nested list tells the area and what happens around it. Without one, the single power and the
    /// spell it casts are described.
    /// </summary>
    private static void PutInstantMagic(StatsOutputData list, SpellDef spell, InstantMagicDef instant, Caster caster, IEnumerable<string>? modIds,
        StatBonusDef? bonuses)
    {
        if (instant.CenterPower is { } center)
        {
            list.AddAll(caster.Of(center));
            if (instant.Power is not { } around) return;
            // The area goes in ahead of the power's lines. If there is none, an empty list still
            // takes the power and the title.
            var others = AreaOf(spell, modIds) ?? new StatsOutputData(DataType.CatchArea, " ");
            others.AddAll(caster.Of(around));
            list.AddNested(others, SpellOf(spell.Id)?.LocalizedName ?? EMPTY);
        }
        else if (instant.Power is { } power)
        {
            // The name can be read without a test, since CastBy gives a result just when the spell
            // was found.
            if (caster.CastBy(power, bonuses) is { } cast) list.AddNested(cast, SpellOf(power.SpellId)!.LocalizedName);
            list.AddAll(caster.Of(power, bonuses));
        }
    }

    private static void PutPathMagic(StatsOutputData list, PathMagicDef path, Caster caster, StatBonusDef? bonuses)
    {
        if (path.Power is { } flown)
        {
            list.AddAll(caster.Of(flown));
            if (caster.CastBy(flown, bonuses) is { } cast) list.AddNested(cast, SpellOf(flown.SpellId)!.LocalizedName);
        }
        // Stops for attached magic, which CreateStatsOutput describes itself, and for magic
        // without paths.
        if (path.AttachedMagicIds is [_, ..] || path.Paths is not { Length: > 0 } paths) return;
        // One path speaks for the others: the first that has a power. What that power casts is
        // preferred to the power itself.
        if (paths.FirstOrDefault(way => way.Power is not null)?.Power is { } onTheWay)
        {
            if (caster.CastBy(onTheWay, null) is { } cast) list.AddNested(cast, SpellOf(onTheWay.SpellId)!.LocalizedName);
            else list.AddAll(CreateStatsOutput(onTheWay, caster.Level, caster.DisplayLevel, 1, false, false, null));
        }
        // Counts the paths with and without a power.
        if (paths.Length > 1) list.Put(StatType.Shots, paths.Length, Plain);
    }

    /// <summary>
    /// Can be null, so callers test it before use.
    /// </summary>
    private static StatsOutputData? AreaOf(SpellDef spell, IEnumerable<string>? modIds) => CreateStatsOutput(Targeting.GetCatchAreaForSpell(spell, modIds));

    private static void PutTargets(StatsOutputData list, SpellDef spell, int level, IEnumerable<string>? modIds)
    {
        // A cap below 1 or at the largest integer is no real limit and becomes 0, which prints no
        // number.
        int targets = spell.TargetCap is >= 1 and < int.MaxValue ? spell.TargetCap : 0;
        // When targets are hit once, each trigger can reach new ones: a cap of 3 with 4 triggers
        // gives 12. No limit stays 0.
        if (spell.Periodic is { OnlyDamageOnce: true } periodic) targets *= periodic.GetTriggerCount(level);
        // Must follow the multiplication, as these spells have one target whatever the cap says.
        if (spell.RangeFilter == AreaCategory.SingleTarget || spell.ChainMagic is not null || spell.Instant?.CenterPower is not null) targets = 1;

        if (spell.Summon is null)
        {
            // A single target is told by its team, and an area would add nothing.
            if (targets == 1)
            {
                list.Put(StatType.Target, OneOf(spell.TeamFilter));
                return;
            }
            if (AreaOf(spell, modIds) is { } area) list.AddAll(area);
        }
        if (targets > 1) list.Put(StatType.Targets, targets, Plain);
    }

    /// <summary>
    /// The count and the level do not need the character; if it is not found, the list ends with
    /// them.
    /// </summary>
    private static void PutSummonMagic(StatsOutputData list, SummonMagicDef summon, int level, int displayLevel, int star)
    {
        if (summon.CharacterCount > 1) list.Put(StatType.SummonCount, summon.CharacterCount, Plain);
        // A summon rises with its spell, one level for each, hence the fixed benefit.
        list.Put(StatType.SummonLevel, displayLevel, Plain, benefit: 1);
        if (NewCharacterAssets.Instance?.GetCharacterDef(NewCharacterAssets.CharacterTypeIdConverter(summon.CharacterId), "") is not { } character) return;
        if (character.RegularAttack is { } attack)
            list.Put(StatType.Dps, CalculateScaledDps(attack, level, 1), Whole, benefit: GetUpgradeBenefit(CalculateScaledDps, attack, level, star),
                benefitFormat: Tenths);
        list.PutText(StatType.Health, Text(CalculateScaledHitpoints(character, level, 1, null), Whole));
        list.PutText(StatType.Defense, Text(CalculateScaledDefense(character, level, 1, null), Whole));
        list.PutText(StatType.Protection, Text(CalculateScaledMagicResistance(character, level, 1, null), Whole));
        // The drain is the part of health lost per second, so 0.05 lasts 1 / 0.05 = 20 seconds.
        // Without a drain no duration is shown.
        if (CalculateScaledHitpointDrainPercent(character, level, 1) is > 0 and var drain)
            list.Put(StatType.SummonDuration, 1 / drain, Tenths, UI_STATS_FORMAT_SEC);
    }
}
