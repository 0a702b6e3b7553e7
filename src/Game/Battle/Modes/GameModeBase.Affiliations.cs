/*
 * Fills the tables that say who helps whom and who fights whom when one player's side meets the
 * computer's teams. Each key is a single team and each value a mask of teams.
 */
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// The tables of allies, opponents and crews for each kind of battle. A team that may be asked about has an entry.
public partial class GameModeBase
{
    protected static void CreateSinglePlayerTeamAffiliations(out Dictionary<TeamId, TeamId> allies, out Dictionary<TeamId, TeamId> opponents,
        out Dictionary<AiCrew, AiCrewLookup> crews)
    {
        const TeamId foesOfPlayer = TeamId.Enemies | TeamId.EnemiesB;
        // Not symmetric: EnemiesA counts HeroesA as allies, while the row of HeroesA holds only
        // itself. Look up the row of the team that asks.
        allies = new()
        {
            [TeamId.Enemies] = TeamId.Enemies,
            [TeamId.HeroesA] = TeamId.HeroesA,
            [TeamId.SpellsA] = TeamId.HeroesA,
            [TeamId.EnemiesA] = TeamId.HeroesA | TeamId.EnemiesA,
            [TeamId.EnemiesB] = TeamId.EnemiesB,
        };
        // Enemies and EnemiesB also oppose each other, so a change to one row needs its
        // counterpart checked.
        opponents = new()
        {
            [TeamId.Enemies] = TeamId.AllPlayerA | TeamId.EnemiesB,
            [TeamId.HeroesA] = foesOfPlayer,
            [TeamId.SpellsA] = foesOfPlayer,
            [TeamId.EnemiesA] = foesOfPlayer,
            [TeamId.EnemiesB] = TeamId.Enemies | TeamId.AllPlayerA,
        };
        crews = new()
        {
            [AiCrew.DefaultEnemyCrew] = new(TeamId.None, TeamId.Enemies),
            [AiCrew.PlayerCrew1] = new(TeamId.HeroesA, TeamId.EnemiesA),
            [AiCrew.PlayerCrew2] = new(TeamId.None, TeamId.EnemiesB),
        };
    }
}
