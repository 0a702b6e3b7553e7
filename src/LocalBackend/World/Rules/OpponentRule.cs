/*
 * Checks that names used by bots and clans lead to something: loadout filters of bot teams, teams
 * of bot personalities, and roles of the clan hierarchy.
 */
using Proto.Config;

namespace LocalBackend;

/// Who plays against the player, and in which clans.
internal sealed class OpponentRule : WorldRule
{
    protected override IEnumerable<string> FindLost(AuthoredWorld world)
    {
        // Except compares as sets, so an unknown id that a team names twice is reported once.
        // Without the filter section, each id is unknown.
        foreach (var (at, team) in world.All<BotTeam>())
            foreach (string id in team.LoadoutFilterIds.Except(world.World.LevelLoadoutFilters?.Filters.Select(static filter => filter.Id) ?? []))
                yield return $"{at} has the loadout_filter \"{id}\", which is none of loadout_filters.json.";
        // A personality may name a team from either list, but only of its own config.
        foreach (var (at, bots) in world.All<BotConfig>())
            foreach (string id in bots.BotPersonalities.SelectMany(static setup => setup.TeamIds)
                .Except(bots.Teams.Concat(bots.PersonalityOnlyTeams).Select(static team => team.Id)))
                yield return $"{at} botPersonalities.teamIds \"{id}\" is no team.";
        foreach (var role in world.World.ClanRules?.ClanHierarchy ?? [])
            if (!world.World.ClanRules!.RoleDefinitions.Any(definition => definition.Role == role))
                yield return $"content/world/clan_rules.json: role_definitions has none for {role}.";
    }
}
