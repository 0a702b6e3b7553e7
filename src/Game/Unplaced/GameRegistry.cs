using static Game.Battle.CombatMaths;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

public sealed partial class GameRegistry
{
    public PlayerGo? GetPlayerOwner(TeamId team)
    {
        foreach (var player in AllPlayers)
            if (IsTeamInMask(player.Team, team)) return player;
        return null;
    }
}
