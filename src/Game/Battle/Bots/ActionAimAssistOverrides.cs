/*
 * Finds the aim rules that a bot uses for a spell or a hero's ability. The constructor sorts the
 * personality's overrides into those for one spell, those for one hero and those for a pattern.
 * The two getters go through Find, which prefers an override by id to a pattern and remembers what
 * it found, or that it found nothing. Without an override they fall back on the rules of the spell
 * or ability itself.
 */
using Proto;
using Proto.Config;
using static Game.Battle.CombatMaths;
using AppliesTo = Proto.Config.BotGameplayPersonality.Types.AimAssistOverride.AppliesToOneofCase;
using OverridePattern = Proto.Config.BotGameplayPersonality.Types.AimAssistOverride.Types.OverridePattern;
using SchemaTeam = Proto.Config.BotGameplayPersonality.Types.AimAssistOverride.Types.OverridePattern.Types.TargetTeam;

namespace Game.Battle;

/// Lets a personality aim some abilities in its own way.
public sealed class ActionAimAssistOverrides : ActionPickerModuleBase
{
    /// <summary>
    /// Filled from the personality, and later also with pattern matches that Find has made.
    /// </summary>
    private readonly Dictionary<CharacterTypeId, AimAssistDef[]> _heroAimAssistOverrides = [];
    private readonly Dictionary<SpellTypeId, AimAssistDef[]> _spellAimAssistOverrides = [];
    private readonly List<(OverridePattern Pattern, AimAssistDef[] AimAssists)> _patternOverrides = [];
    private readonly HashSet<CharacterTypeId> _heroBlacklist = [];      // those without an override
    private readonly HashSet<SpellTypeId> _spellBlacklist = [];

    /// Of two overrides for the same, the first counts.
    public ActionAimAssistOverrides(string id, BotGameplayPersonality personality) : base(id)
    {
        foreach (var change in personality.AimAssistOverrides)
        {
            AimAssistDef[] rules = [.. change.AimAssists.Select(static rule => new AimAssistDef(rule))];
            switch (change.AppliesToCase)
            {
                case AppliesTo.SpellId: _spellAimAssistOverrides.TryAdd(change.SpellId, rules); break;
                case AppliesTo.HeroId: _heroAimAssistOverrides.TryAdd(change.HeroId, rules); break;
                // Patterns keep the order of the personality, since Find takes the first that
                // fits.
                case AppliesTo.OverridePattern: _patternOverrides.Add((change.OverridePattern, rules)); break;
            }
        }
    }

    /// <summary>
    /// Only null leads to the spell's own rules. An override with an empty list counts, and gives
    /// an empty list.
    /// </summary>
    public AimAssistDef[]? GetSpellAimAssist(SpellDef spell) =>
        Find(spell.Id, _spellAimAssistOverrides, _spellBlacklist, pattern => SpellFitsOverridePattern(spell, pattern)) ?? spell.AimAssist;

    public AimAssistDef[]? GetHeroAimAssist(CharacterGo hero) =>
        Find(hero.TypeId, _heroAimAssistOverrides, _heroBlacklist, pattern => HeroFitsOverridePattern(hero, pattern)) ?? hero.SpecialAbility?.AimAssist;

    /// <summary>
    /// The answer is kept by id, for good: the first hero of a type that is asked about decides for
    /// the later ones of that type. The patterns are gone through once at most for each id.
    /// </summary>
    private AimAssistDef[]? Find<T>(T id, Dictionary<T, AimAssistDef[]> overrides, HashSet<T> blacklist, Predicate<OverridePattern> fits) where T : notnull
    {
        if (blacklist.Contains(id)) return null;
        if (overrides.TryGetValue(id, out var known)) return known;
        // Suppose a spell has no override of its own and fits the second pattern: the first call
        // tests two patterns and stores the rules, and the next call finds them by id.
        foreach (var (pattern, rules) in _patternOverrides)
            if (fits(pattern)) return overrides[id] = rules;
        blacklist.Add(id);
        return null;
    }

    public static bool SpellFitsOverridePattern(SpellDef spell, OverridePattern pattern)
    {
        // A team of 0 in the pattern means that any team will do.
        if (!pattern.AppliesToSpells || pattern.TargetTeam != 0 && ConvertTargetTeam(pattern.TargetTeam) != spell.TeamFilter) return false;
        // Only the first aim rule is compared, and a spell without one fits no pattern.
        return Targeting.GetSpellAimAssists(spell, CatchArea.None) is [var first, ..] && AimAssistFitsPattern(first, pattern);
    }

    public static bool HeroFitsOverridePattern(CharacterGo hero, OverridePattern pattern)
    {
        if (!pattern.AppliesToHeroAbilities || hero.SpecialAbility is not { } ability) return false;
        // An ability without aim filters passes whatever team the pattern names.
        if (pattern.TargetTeam != 0 && ability.AimFilters is { } filters && filters.TeamFilter != ConvertTargetTeam(pattern.TargetTeam)) return false;
        return ability.AimAssist is [var first, ..] && AimAssistFitsPattern(first, pattern);
    }

    /// <summary>
    /// A 0 leaves that side open, so a pattern with both at 0 fits every rule. Otherwise the
    /// schema's value is converted first, as the two enums are different types.
    /// </summary>
    public static bool AimAssistFitsPattern(AimAssistDef aimAssist, OverridePattern pattern) =>
        (pattern.PatternTargetSelectionType == 0 || AimAssistDef.ConvertTargetSelectionType(pattern.PatternTargetSelectionType) == aimAssist.Selection)
        && (pattern.PatternSortingType == 0 || AimAssistDef.ConvertSortingType(pattern.PatternSortingType) == aimAssist.Prioritize);

    /// Both lists of teams in the schema have the same numbers.
    public static TargetTeam ConvertTargetTeam(SchemaTeam team) =>
        ActionTargetHierarchy.ConvertTargetTeam((BotGameplayPersonality.Types.BotAimFilterEntry.Types.TargetTeam)team);
}
