using Game.Client;
using Game.Floor;
using Proto;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Where teams appear, where they head and which way they look. World units.
public partial class GameModeBase
{
    private static readonly Vector2 TeamAreaSize = new(800, 600);

    public Vector2 GetDefaultEnemyLevelTarget() => _defaultEnemyLevelTarget;
    public Vector2 GetTeamSpawnPoint(TeamId team) => _teams[team].SpawnCenter;
    public Vector2 GetTeamDestination(TeamId team) => _teams[team].DestinationArea.Center;
    public bool GetMirrorWorld(TeamId team) => _teams.GetValueOrDefault(team) is { MirrorWorld: true };
    public Vector2 GetTeamDirectionVector(TeamId team) => _teams.GetValueOrDefault(team)?.DirectionVector ?? new Vector2(0, team == TeamId.Enemies ? -1 : 1);

    /// As the player sees it who looks on.
    public Vector2 GetMirrorWorldTeamDirectionVector(TeamId team)
    {
        var direction = GetTeamDirectionVector(team);
        return _levelGo.IsClient && GetMirrorWorld(team) ? new Vector2(direction.X, -direction.Y) : direction;
    }

    /// The size and zones of the room that is played.
    public virtual RoomLayout? GetCurrentRoomLayout() => null;

    /// The zero rectangle: no limits.
    public virtual Rect GetPlayAreaLimits() => default;

    /// Up to the walls, or half a body before them.
    public Vector2 LimitPositionToPlayArea(Vector2 pos, Vector2 halfBody = default)
    {
        var limits = GetPlayAreaLimits();
        return limits == default ? pos : MathTools.Clamp(pos, limits.Min + halfBody, limits.Max - halfBody);
    }

    /// The same for the lowest cell of a body that takes so many.
    public Vector2Int LimitCellToPlayArea(Vector2Int cell, Vector2Int body) => GetCurrentRoomLayout() is not { } room ? cell
        : MathTools.Clamp(cell, Vector2Int.Zero, new Vector2Int(Math.Max(room.GridSpaceWidth - body.X, 0), Math.Max(room.GridSpaceHeight - body.Y, 0)));

    /// How many times this way fits before the nearest wall, or half a body before it.
    public float CountWaysToWall(Vector2 from, Vector2 way, Vector2 halfBody = default)
    {
        var limits = GetPlayAreaLimits();
        if (limits == default) return float.MaxValue;
        Vector2 min = limits.Min + halfBody, max = limits.Max - halfBody;
        return MathF.Max(0, MathF.Min(Along(from.X, way.X, min.X, max.X), Along(from.Y, way.Y, min.Y, max.Y)));

        static float Along(float from, float way, float min, float max) => way == 0 ? float.MaxValue : ((way > 0 ? max : min) - from) / way;
    }

    /// Once, when the map is built. Modes add their teams.
    public virtual void ServerCreateTeams()
    {
        _levelGo.AssertIsServer();
        float middle = _levelGo.PathFinder.Width * 0.5f, top = _levelGo.PathFinder.Height - 1;
        _centerTopDestFallback = LevelGo.FromPathFinderTile(new Vector2(middle, top));
        _centerBottomDestFallback = LevelGo.FromPathFinderTile(new Vector2(middle, 0));
        _centerTopSpawnFallback = LevelGo.FromPathFinderTile(new Vector2(middle, top - 2));
        _centerBottomSpawnFallback = LevelGo.FromPathFinderTile(new Vector2(middle, 2));
    }

    protected Team CreateTeam(TeamId teamId, Vector2 direction, bool autoDirection, Vector2 spawnFallback, Vector2 destinationFallback)
    {
        _levelGo.AssertIsServer();
        if (_defaultEnemyLevelTarget is { X: <= 0, Y: <= 0 }) _defaultEnemyLevelTarget = spawnFallback;
        return new Team
        {
            TeamId = teamId,
            DirectionVector = direction,
            ColorOverlay = TeamColors[_teams.Count % TeamColors.Length],
            MirrorWorld = DebugGlobals.MirrorMode,
            DestinationArea = new Rect(destinationFallback - TeamAreaSize * 0.5f, TeamAreaSize),
            SpawnArea = RectangleTrs.FromRaw(spawnFallback, direction, TeamAreaSize),
            StartingBehaviour = SquadBehaviour.Travel,
            SpawnCenter = spawnFallback,
        };
    }

    public virtual bool SetCameraMode(CameraController controller, PlayerGo playerToFollow) => false;

    public bool SetCameraFromLevelSetup(CameraController controller, PlayerGo playerToFollow)
    {
        if (_battleRules.Camera is not { } camera) return false;
        Log.Camera?.LogFormat("Setting camera mode {0} from battle rules", camera.Mode);
        controller.SetCameraModeFromDef(camera, playerToFollow, GetMirrorWorldTeamDirectionVector(playerToFollow.Team), GetTeamSpawnPoint(playerToFollow.Team));
        return camera.Mode != Proto.GameData.GameMode.CameraRules.Types.CameraMode.Invalid;
    }
}
