/*
 * Gives Battle a level with one fixed room and a fixed list of teams. Battle makes it through
 * LevelGo.MakeGameMode, then asks it for the room once the scene is ready and requests the running
 * phase itself.
 */
using Engine;
using Game.Battle;
using Proto;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Battles;

/// One room without a dungeon around it: whoever is put there fights from the start, and nobody ends it.
public sealed class Arena : GameModeBase
{
    private static readonly TeamId[] ArenaTeams = [TeamId.Enemies, TeamId.HeroesA, TeamId.EnemiesA, TeamId.SpellsA];

    private readonly RoomLayout _room;

    public Arena(LevelGo level, GameplayConfig config, Vector2Int room) : base(level, config)
    {
        _room = new RoomLayout { GridSpaceWidth = room.X, GridSpaceHeight = room.Y };
        CreateSinglePlayerTeamAffiliations(out _teamAllies, out _teamOpponents, out _aiCrewTranslator);
        _levelPhase.SetPreparePhaseTime(0);
    }

    public override IEnumerable<TeamId> GetAllTeams() => ArenaTeams;
    public override RoomLayout GetCurrentRoomLayout() => _room;

    public override void ServerCreateTeams()
    {
        base.ServerCreateTeams();
        // The base call comes first; this entry is written afterwards, so it holds for HeroesA
        // whatever the base put there.
        _teams[TeamId.HeroesA] = CreateTeam(TeamId.HeroesA, new Vector2(0, 1), false, _centerBottomSpawnFallback, _centerTopDestFallback);
    }
}
