/*
 * Adds up kills between teams from counters whose keys hold attacker and defender together.
 */
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

public sealed partial class KillCounter
{
    public int GetKillCount(TeamId attackerTeam, TeamId defenderTeam)
    {
        int kills = 0;
        foreach (var (key, count) in _teamCounters)
        {
            ReverseTeamKey(key, out var attacker, out var defender);
            // Both arguments work as masks: a pair counts when each side shares at least one bit,
            // so a mask of two attacking teams sums the kills of both.
            if ((attacker & attackerTeam) != 0 && (defender & defenderTeam) != 0) kills += count;
        }
        return kills;
    }
}
