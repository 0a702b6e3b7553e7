/*
 * Finds the configured synergies that a team fulfils. GetHeroSynergies first counts the team's
 * elements, roles and attack ranges, then walks through the configuration and keeps a synergy when
 * its heroes, ranges, elements and roles all fit. Has checks the counts, and IsMet what is asked
 * of a single hero. The configured order matters, because a title is taken once and the search
 * ends at MostSynergies.
 */
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Proto;
using Proto.Config;
using Requirement = Proto.Synergies.Types.HeroRequirement;

namespace Game.Client;

/// Bonuses for heroes that fit together.
public sealed partial class MetaGameTools
{
    private const int MostSynergies = 6;

    /// `loadoutHeroes` bring levels of their own; without them the heroes are the player's. None when the game has no synergies.
    public static List<Synergies.Types.Synergy>? GetHeroSynergies(IList<CharacterTypeId> heroes, CharacterTypeId leaderHero,
        IList<LoadoutInstance.Types.Hero>? loadoutHeroes)
    {
        // A hero listed twice is one entry here but adds two to the counts below.
        var team = new HashSet<CharacterTypeId>();
        var elements = new Dictionary<ElementalType, int>();
        var roles = new Dictionary<HeroRoleType, int>();
        var ranges = new Dictionary<AttackRangeType, int>();
        foreach (var id in heroes.Where(id => id != 0))
        {
            team.Add(id);
            if (World.GetHeroDef(id) is { } hero)
            {
                elements.AddOrCombine(hero.ElementalType, 1);
                roles.AddOrCombine(hero.RoleType, 1);
            }
            if (NewCharacterAssets.Instance?.GetCharacterAsset(id, true)?.Def is { } definition)
                ranges.AddOrCombine(definition.CalculateAttackRangeType(null), 1);
        }
        if (Rozaru.Player.Get()?.GameConfiguration?.World?.Synergies is not { } configured) return null;

        var found = new List<Synergies.Types.Synergy>();
        var titles = new HashSet<string>();
        foreach (var synergy in configured.Synergies_)
        {
            if (found.Count == MostSynergies) break;
            // Of several synergies with one title the first that is met wins. One that is not met
            // leaves its title free for a later one. Empty lists of requirements are met by
            // themselves.
            if (titles.Contains(synergy.Title)
                || !synergy.Heroes.All(required => team.Contains(required.Id) && IsMet(required, leaderHero, loadoutHeroes))
                || !synergy.AttackRanges.All(required => Has(ranges, required.Type, required.Count))
                || !synergy.Elements.All(required => Has(elements, required.Type, required.Count))
                || !synergy.Roles.All(required => Has(roles, required.Role, required.Count)))
                continue;
            found.Add(synergy);
            titles.Add(synergy.Title);
        }
        return found;
    }

    /// A kind that nobody has is missing even where none is asked for.
    private static bool Has<T>(Dictionary<T, int> counts, T kind, int count) where T : notnull => counts.TryGetValue(kind, out int held) && held >= count;

    private static bool IsMet(Requirement required, CharacterTypeId leaderHero, IList<LoadoutInstance.Types.Hero>? loadoutHeroes)
    {
        // Checked before the levels, as it holds for owned and loadout heroes alike. Without a
        // leader, a synergy that asks for one fails.
        if (required.IsLeader && (leaderHero == 0 || leaderHero != required.Id)) return false;
        if (loadoutHeroes is null)
        {
            var owned = Rozaru.Player.Get()?.Inventory?.FindHero(required.Id);
            // A hero that is not owned compares as null and so fails any ability level of 1 or
            // more, and any passive asked for.
            return (required.SpecialAbilityLevel < 1 || owned?.SpecialAbilityLevel >= required.SpecialAbilityLevel)
                && required.PassivesOwned.All(wanted => owned?.PassivesOwned.Any(passive => passive.Id == wanted.Id && passive.Level >= wanted.Level) == true);
        }
        var hero = loadoutHeroes.FirstOrDefault(hero => hero.HeroId == required.Id);
        // A hero missing from the loadout passes the ability level here, unlike above, but still
        // fails when a passive is asked for.
        return (required.SpecialAbilityLevel < 1 || hero is null || hero.SpecialAbilityLevel >= required.SpecialAbilityLevel)
            && required.PassivesOwned.All(wanted => hero?.Passives.Any(passive => passive.PassiveId == wanted.Id && passive.Level >= wanted.Level) == true);
    }
}
