using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// The tables of allies, opponents and crews for each kind of battle. A team that may be asked about has an entry.
public partial class GameModeBase
{
    protected static void CreateSinglePlayerTeamAffiliations(out Dictionary<TeamId, TeamId> allies, out Dictionary<TeamId, TeamId> opponents,
        out Dictionary<AiCrew, AiCrewLookup> crews)
    {
        const TeamId foesOfPlayer = TeamId.Enemies | TeamId.EnemiesB;
        allies = new()
        {
            [TeamId.Enemies] = TeamId.Enemies,
            [TeamId.HeroesA] = TeamId.HeroesA,
            [TeamId.SpellsA] = TeamId.HeroesA,
            [TeamId.EnemiesA] = TeamId.HeroesA | TeamId.EnemiesA,
            [TeamId.EnemiesB] = TeamId.EnemiesB,
        };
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

    protected static void CreateTwoPlayerTeamAffiliations(out Dictionary<TeamId, TeamId> allies, out Dictionary<TeamId, TeamId> opponents,
        out Dictionary<AiCrew, AiCrewLookup> crews)
    {
        const TeamId foesOfA = TeamId.Enemies | TeamId.AllPlayerB, foesOfB = TeamId.Enemies | TeamId.AllPlayerA;
        allies = new()
        {
            [TeamId.Enemies] = TeamId.Enemies,
            [TeamId.HeroesA] = TeamId.HeroesA,
            [TeamId.SpellsA] = TeamId.HeroesA,
            [TeamId.EnemiesA] = TeamId.HeroesA | TeamId.EnemiesA,
            [TeamId.HeroesB] = TeamId.HeroesB,
            [TeamId.SpellsB] = TeamId.HeroesB,
            [TeamId.EnemiesB] = TeamId.HeroesB | TeamId.EnemiesB,
        };
        opponents = new()
        {
            [TeamId.Enemies] = TeamId.AllPlayerA | TeamId.AllPlayerB,
            [TeamId.HeroesA] = foesOfA,
            [TeamId.SpellsA] = foesOfA,
            [TeamId.EnemiesA] = foesOfA,
            [TeamId.HeroesB] = foesOfB,
            [TeamId.SpellsB] = foesOfB,
            [TeamId.EnemiesB] = foesOfB,
        };
        crews = new()
        {
            [AiCrew.DefaultEnemyCrew] = new(TeamId.None, TeamId.Enemies),
            [AiCrew.PlayerCrew1] = new(TeamId.HeroesA, TeamId.EnemiesA),
            [AiCrew.PlayerCrew2] = new(TeamId.HeroesB, TeamId.EnemiesB),
        };
    }

    protected static void CreateTwoPlayerCoopTeamAffiliations(out Dictionary<TeamId, TeamId> allies, out Dictionary<TeamId, TeamId> opponents,
        out Dictionary<AiCrew, AiCrewLookup> crews)
    {
        const TeamId heroes = TeamId.HeroesA | TeamId.HeroesB;
        allies = new()
        {
            [TeamId.Enemies] = TeamId.Enemies,
            [TeamId.HeroesA] = heroes,
            [TeamId.SpellsA] = heroes,
            [TeamId.EnemiesA] = heroes | TeamId.EnemiesA,
            [TeamId.HeroesB] = heroes,
            [TeamId.SpellsB] = heroes,
            [TeamId.EnemiesB] = heroes | TeamId.EnemiesB,
        };
        opponents = allies.Keys.ToDictionary(team => team, team => team == TeamId.Enemies ? TeamId.AllPlayerA | TeamId.AllPlayerB : TeamId.Enemies);
        crews = [];
    }
}
