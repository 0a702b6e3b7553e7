/*
 * Answers who stands with whom by means of bit masks: a single team is one bit of a TeamId, and
 * _teamAllies and _teamOpponents map it to the combined bits of its friends or foes. Joining
 * players take the entries of _teams one after another, while the questions about filters,
 * attitudes and summons only read the tables. The mask tables are indexed directly, so a team must
 * have its entry before anyone asks about it, whereas lookups of players and crews have an answer
 * for a missing key.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Who is with whom, and against whom.
public partial class GameModeBase
{
    public sealed class Team
    {
        public TeamId TeamId;
        public ClientId ClientId = ClientId.Nobody;
        public SyncedObjectId PlayerSid;
        public Vector2 SpawnCenter;
        public RectangleTrs? SpawnArea;
        public List<Vector2> IndividualSpawnPoints = [];
        public Rect DestinationArea;                    // where its squad heads
        public SquadBehaviour StartingBehaviour;
        public Vector2 DirectionVector;
        public List<RectangleTrs> RespawnAreas = [];
        public uint ColorOverlay;                       // 0xAARRGGBB
        public bool MirrorWorld;
        public PlayerGo? Player;
    }

    /// <summary>
    /// One value per bit, from 1u &lt;&lt; 0 = 1 up to 1u &lt;&lt; 18 = 0x40000, so each element
    /// can be tested against a mask.
    /// </summary>
    private static readonly TeamId[] AllTeams = [.. Enumerable.Range(0, 19).Select(bit => (TeamId)(1u << bit))];

    public IEnumerable<Team> Teams => _teams.Values;
    public virtual IEnumerable<TeamId> GetAllTeams() => AllTeams;
    public bool DoesPlayerTeamExist(TeamId team) => _teams.ContainsKey(team);
    /// <summary>
    /// Null means either that there is no such team or that nobody has joined it yet.
    /// </summary>
    public PlayerGo? GetPlayer(TeamId team) => _teams.GetValueOrDefault(team)?.Player;

    /// <summary>
    /// Gives the player the first team in _teams that has none, and fills its three player fields
    /// before OnPlayerAdded, so that overrides see a complete team. When all are taken it logs an
    /// error and returns None, which callers must expect.
    /// </summary>
    public TeamId AddPlayer(PlayerGo player)
    {
        _levelGo.AssertIsServer();
        foreach (var team in _teams.Values)
        {
            if (team.Player is not null) continue;
            (team.Player, team.ClientId, team.PlayerSid) = (player, player.ClientId, player.SyncedObjectId);
            OnPlayerAdded(player, team);
            return team.TeamId;
        }
        Log.GameMode?.ErrorFormat("Too many players connecting to game mode. {0} teams are available", _teams.Count);
        return TeamId.None;
    }

    protected virtual void OnPlayerAdded(PlayerGo player, Team team) => _levelGo.AssertIsServer();

    public TeamId GetTeamMaskFromFilter(CharacterGo character, TargetTeam filter) => GetTeamMaskFromFilter(character.Team, filter);
    public TeamId GetTeamMaskFromFilter(TeamId ownTeam, TargetTeam filter) => filter switch
    {
        TargetTeam.OpponentTeam => _teamOpponents[ownTeam],
        TargetTeam.SameTeam => _teamAllies[ownTeam],
        TargetTeam.HeroesOnSameTeam => GetHeroesOnTeam(ownTeam),
        TargetTeam.EnemiesOnSameTeam => _teamAllies[ownTeam] & TeamId.AllEnemies,
        TargetTeam.Everyone => TeamId.Everyone,
        _ => throw new NotImplementedException($"No teams are known for the filter {filter}"),
    };

    /// <summary>
    /// Virtual because heroes may sit outside the AllHeroes bits: in a match between players the
    /// side on Enemies consists of heroes too.
    /// </summary>
    protected virtual TeamId GetHeroesOnTeam(TeamId team) => _teamAllies[team] & TeamId.AllHeroes;
    public TeamId GetOpponentTeamMask(TeamId team) => _teamOpponents[team];
    public TeamId GetAllyTeamMask(TeamId team) => _teamAllies[team];
    /// <summary>
    /// Both masks must agree: an opponent whose bit lies outside AllEnemies gives false.
    /// </summary>
    public bool IsEnemyOfPlayer(TeamId playerTeam, TeamId otherTeam) => IsTeamInMask(otherTeam, _teamOpponents[playerTeam] & TeamId.AllEnemies);
    public virtual TeamId GetOwnerPlayerTeam(TeamId objectTeam) => ExpandToTrueTeam(objectTeam) & TeamId.AllHeroes;
    public virtual CharacterGo.UiOwnerAttitude GetTeamUiAttitude(TeamId source, TeamId target) =>
        IsTeamInMask(target, ExpandToTrueTeam(source)) ? CharacterGo.UiOwnerAttitude.Friendly : CharacterGo.UiOwnerAttitude.Hostile;

    /// What heroes and spells call forth fights on the enemy team of their own side.
    public virtual TeamId CalculateSummonTeam(TeamId sourceTeam, Vector2 worldSummonPos) =>
        IsTeamInMask(sourceTeam, TeamId.AllHeroes | TeamId.AllSpells) ? ExpandToTrueTeam(sourceTeam) & TeamId.AllEnemies : sourceTeam;

    /// <summary>
    /// A crew the map never registered counts as a plain foe here, and as HeroesA in the player's
    /// lookup below.
    /// </summary>
    public TeamId ConvertCrewToEnemyTeam(AiCrew crew) => _aiCrewTranslator.TryGetValue(crew, out var lookup) ? lookup.EnemyTeam : TeamId.Enemies;
    public TeamId ConvertCrewToPlayerTeam(AiCrew crew) => _aiCrewTranslator.TryGetValue(crew, out var lookup) ? lookup.PlayerLogic : TeamId.HeroesA;
}
