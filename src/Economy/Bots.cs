using Proto;
using Proto.Config;
using Proto.Player.Progress;
using Criteria = Proto.Config.BotTeam.Types.Criteria;

namespace Economy;

/// How opponents that the game plays follow what somebody did against them.
public static class Bots
{
    /// Rises with each match that they lose, and falls with each that they win.
    public static float HandicapOf(BotHandicap? rules, PvpProgress? record)
    {
        if (rules is null) return 0;
        float handicap = rules.StartHandicap;
        foreach (var match in record?.MatchResults ?? [])
            handicap = Math.Clamp(handicap + (match.DidWin ? rules.HandicapIncreaseForLoss : -rules.HandicapDecreaseForWin), rules.MinHandicap,
                Math.Max(rules.MinHandicap, rules.MaxHandicap));
        return handicap;
    }

    /// Whether something is meant for this player, whose heroes have these elements. No upper end has no limit, but for the handicap, which may be 0.
    public static bool Holds(Criteria? criteria, PvpProgress? record, int playerLevel, float handicap, params IEnumerable<ElementalType> elements)
    {
        if (criteria is null) return true;
        var (wins, plays) = (record?.Wins ?? 0, record?.Plays ?? 0);
        return IsWithin(wins, criteria.MinPvpWins, criteria.MaxPvpWins) && IsWithin(playerLevel, criteria.MinPlayerLevel, criteria.MaxPlayerLevel)
            && plays >= criteria.MinGameModePlays && (criteria.MaxGameModePlays <= 0 || plays < criteria.MaxGameModePlays)
            && handicap >= criteria.MinHandicap && handicap <= criteria.MaxHandicap
            && (criteria.GameModes.Count == 0 || criteria.GameModes.Contains(GameplayConfig.Types.GameModeType.PlacementRpg))
            && (criteria.Elemental.Count == 0 || criteria.Elemental.Intersect(elements).Any());

        static bool IsWithin(long value, int from, int to) => value >= from && (to <= 0 || value <= to);
    }

    /// The teams that a set-up may lead.
    public static IEnumerable<BotTeam> TeamsOf(BotConfig config, BotPersonalitySetup setup) =>
        config.Teams.Where(team => setup.UseAnyTeam || setup.TeamIds.Contains(team.Id))
            .Concat(config.PersonalityOnlyTeams.Where(team => setup.UseAnyPersonalityOnlyTeam || setup.TeamIds.Contains(team.Id)));

    /// A team that somebody has put together himself is like any other.
    public static bool CanLead(BotConfig config, BotPersonalitySetup setup, IReadOnlyCollection<CharacterTypeId> heroes)
    {
        return config.Teams.Concat(config.PersonalityOnlyTeams).Any(Has) ? TeamsOf(config, setup).Any(Has) : setup.UseAnyTeam;

        bool Has(BotTeam team) => team.Heroes.Zip(heroes).All(pair => pair.First == pair.Second);
    }

    /// By their weights: 0 counts as 1, and below 0 it never comes. The draw is below the number that it is given.
    public static T? Draw<T>(IEnumerable<T> among, Func<T, int> weightOf, Func<int, int> draw) where T : class
    {
        var all = among.Where(one => weightOf(one) >= 0).ToList();
        if (all.Count == 0) return null;
        int left = draw(all.Sum(one => Math.Max(1, weightOf(one))));
        return all.Find(one => (left -= Math.Max(1, weightOf(one))) < 0);
    }
}
