/*
 * Builds the parts of a level in SetLoadedLevel, which a client reaches through UnpackSpawn. The
 * server also makes triggers, variables, markup, booking maps, teams and ambient animations.
 * Enemies come later, when ServerSpawnEnemiesFromMap creates the triggers, and OnSetRoomLayout
 * fits the existing maps to a room.
 */
using Proto;
using static Game.Battle.GridSpaceBookingMap;

namespace Game.Battle;

/// Builds a level from what its battle is about.
public sealed partial class LevelGo
{
    /// Every battle is a dungeon run, but for those that tests stage.
    public static Func<LevelGo, GameplayConfig, GameModeBase> MakeGameMode { get; set; } = static (level, config) => new GameModePlacementRpg(level,
        config, false);

    protected override void OnNetworkSetup() => _projectiles = new Projectiles(this);

    public void SetLoadedLevel(ILevelLoader loader)
    {
        _collision = new SimpleCollision(this);
        if (IsServer)
        {
            _levelTriggers = new TriggerList(this);
            _levelVariables = new LevelVariables();
            LevelMarkup = new LevelMarkup();
        }

        var config = loader.GetGameplayConfig();
        // The game mode has to exist before the room is asked for and before the combat position
        // bookings, which are built from it.
        _gameMode = MakeGameMode(this, config);
        _scaffoldStacks = new ScaffoldStacks(this);
        _bossCharacters = new BossCharacters(this);
        CurrentEncounterIndex = 0;
        if (config.Music.Length > 0) StartMusic(config);      // else the first room brings its own

        var room = _gameMode.GetCurrentRoomLayout() ?? throw new InvalidDataException("The battle's dungeon has no room layout.");
        // Has to come before the pathfinder, which is given the permanent bookings; a client makes
        // none.
        if (IsServer) MakeBookings(room);
        _pathFinder = new AStar(room.GridSpaceWidth, room.GridSpaceHeight, _permanentOccupancyBookings);
        _collision.SetWorldConstants(EnvironmentCollisionSizeAvg);
        _collision.AddPathFinder(_pathFinder);
        _altitudeMap = new GridSpaceValueMap<int, uint>(room, 0, Math.Max);
        _abilitySignposting = new AbilitySignposting(this);
        _projectiles.Create();

        if (IsServer)
        {
            LevelMarkup!.BuildFromMap();
            _gameMode.ServerCreateTeams();
            _ambientAnimations = new AmbientAnimations(this);
            LevelScene.GameplayEvents.AddOnCharacterDied(OnCharacterDied);
        }
        // Until this is set, Tick and Update return at once, so the parts they touch must be made
        // above.
        _asyncInitDone = true;
        // Clients that already have the level learn it here, later ones from the first flag in
        // PackSpawn.
        if (IsServer) BuildCommand(CmdServerCreatedAll).Send();
    }

    private void MakeBookings(RoomLayout room)
    {
        _combatPositionBookings = new CombatPositionBookings(_gameMode);
        _tempOccupancyBookings = new SidGridSpaceBookingMap(HandleToCellMapping.Multi, room);
        _permanentOccupancyBookings = new SidGridSpaceBookingMap(HandleToCellMapping.Single, room);
        _movementTargetBookings = new SidGridSpaceBookingMap(HandleToCellMapping.Hybrid, room);
        _combatDesirabilityMap = new FloatGridSpaceValueMap<uint>(room, 0);
    }

    /// <summary>
    /// Callable once SetLoadedLevel has made the collision; the maps are skipped while null, as the
    /// bookings are on a client.
    /// </summary>
    public void OnSetRoomLayout(RoomLayout roomLayout)
    {
        // The limits run from 0 to the room's size in world units: 20 cells of size 1.5 end at 30.
        _collision.SetWorldLimits(0, roomLayout.GridSpaceWidth * CombatMaths.GridSpaceTileSize.X, 0,
            roomLayout.GridSpaceHeight * CombatMaths.GridSpaceTileSize.Y);
        _combatPositionBookings?.OnSetRoomLayout(roomLayout);
        _tempOccupancyBookings?.OnSetRoomLayout(roomLayout);
        _permanentOccupancyBookings?.OnSetRoomLayout(roomLayout);
        _movementTargetBookings?.OnSetRoomLayout(roomLayout);
        _combatDesirabilityMap?.OnSetRoomLayout(roomLayout);
        _altitudeMap?.OnSetRoomLayout(roomLayout);
    }

    /// When the players exist.
    public void ServerSpawnEnemiesFromMap()
    {
        AssertIsServer();
        _levelTriggers!.Create();
    }

    public void OnServerInitComplete()
    {
        AssertIsServer();
        _gameMode.OnServerReady();
    }
}
