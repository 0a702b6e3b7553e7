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

    /// Whether something is meant for this player. No upper end has no limit, but for the handicap, which may be 0.
    public static bool Holds(Criteria? criteria, PvpProgress? record, int playerLevel, float handicap)
    {
        if (criteria is null) return true;
        var (wins, plays) = (record?.Wins ?? 0, record?.Plays ?? 0);
        return IsWithin(wins, criteria.MinPvpWins, criteria.MaxPvpWins) && IsWithin(playerLevel, criteria.MinPlayerLevel, criteria.MaxPlayerLevel)
            && plays >= criteria.MinGameModePlays && (criteria.MaxGameModePlays <= 0 || plays < criteria.MaxGameModePlays)
            && handicap >= criteria.MinHandicap && handicap <= criteria.MaxHandicap
            && (criteria.GameModes.Count == 0 || criteria.GameModes.Contains(GameplayConfig.Types.GameModeType.PlacementRpg));

        static bool IsWithin(long value, int from, int to) => value >= from && (to <= 0 || value <= to);
    }

    /// Below 0 it never comes.
    public static int WeightOf(int authored) => authored < 0 ? 0 : Math.Max(1, authored);
}
