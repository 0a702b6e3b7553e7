/*
 * Keeps what the participants of one battle share: pathfinder, collision, grid maps, bookings,
 * projectiles, triggers, flags and the game mode, handed out through get-only properties. The same
 * type serves both sides, so what belongs to the server alone is nullable and the side-bound
 * properties assert their side before they answer. Characters take a numbered handle from here
 * before they write to a shared value map. Whether AI may act is read from the game mode's
 * LevelPhase and not from the pause mode kept here.
 */
using Game.Client;
using Game.Floor;

namespace Game.Battle;

/// The level of a battle: one on the server and one on every client. It owns what belongs to no single character,
/// and steps it in a fixed order.
public sealed partial class LevelGo : NetworkBehaviour, ITickable
{
    public enum PauseMode { NotPaused, SoftPause, HardPause }

    /// What a room's blocker has stamped into the pathfinder.
    public readonly record struct RoomBlockerState(RectInt PfSpaceRect, DistanceFieldStamp Stamp, AStar.DfStampOwner StampOwner);

    /// <summary>
    /// The counter below starts at 1, so a field that still holds 0 can be read as "no handle
    /// taken".
    /// </summary>
    public const uint INVALID_ALTITUDE_MAP_HANDLE = 0;

    private bool _asyncInitDone, _hasStarted;
    /// <summary>
    /// Starts paused, in agreement with the phase Starting, which counts as a soft pause too.
    /// </summary>
    private PauseMode _currentPauseMode = PauseMode.SoftPause;
    private GameModeBase _gameMode = null!;

    // The field
    private AStar _pathFinder = null!;
    private SimpleCollision _collision = null!;
    private IGridSpaceValueMap<int, uint>? _altitudeMap;
    /// <summary>
    /// Two separate series: the first call for each gives 1, so the same number may stand for an
    /// altitude and for a desirability. A handle means something only in the map that it was taken
    /// for.
    /// </summary>
    private uint _nextAltitudeMapHandle = 1, _nextCombatDesirabilityHandle = 1;
    /// <summary>
    /// Compares blockers by reference, so two with equal contents keep separate entries, and a
    /// lookup needs the very instance that was stored.
    /// </summary>
    private readonly Dictionary<Proto.GameData.Dungeons.RoomBlocker, RoomBlockerState> _activatedRoomBlockers = new(ReferenceEqualityComparer.Instance);

    // What characters share
    private ScaffoldStacks _scaffoldStacks = null!;
    private BossCharacters _bossCharacters = null!;
    private AbilitySignposting _abilitySignposting = null!;
    private Projectiles _projectiles = null!;

    // Only on the server
    private CombatPositionBookings? _combatPositionBookings;
    private IGridSpaceBookingMap<SyncedObjectId>? _tempOccupancyBookings, _permanentOccupancyBookings, _movementTargetBookings;
    private IGridSpaceValueMap<float, uint>? _combatDesirabilityMap;
    private AmbientAnimations? _ambientAnimations;
    private TriggerList? _levelTriggers;
    private LevelVariables? _levelVariables;
    private bool _hasSentGameOver;

    // Only on a client
    private bool _clientReceivedServerCreateAll;
    private GlobalAudioHandler.Music _musicState;
    private OutOfLivesModal? _outOfLivesModal;

    public AStar PathFinder => _pathFinder;
    public SimpleCollision Collision => _collision;
    public IGridSpaceValueMap<int, uint>? AltitudeMap => _altitudeMap;
    public CombatPositionBookings? CombatPositionBookings => _combatPositionBookings;
    public IGridSpaceBookingMap<SyncedObjectId>? TempOccupancyBookings => _tempOccupancyBookings;
    public IGridSpaceBookingMap<SyncedObjectId>? PermanentOccupancyBookings => _permanentOccupancyBookings;
    public IGridSpaceBookingMap<SyncedObjectId>? MovementTargetBookings => _movementTargetBookings;
    public IGridSpaceValueMap<float, uint>? CombatDesirabilityMap => _combatDesirabilityMap;
    public AbilitySignposting AbilitySignposting => _abilitySignposting;
    public ScaffoldStacks ScaffoldStacks => _scaffoldStacks;
    public BossCharacters BossCharacters => _bossCharacters;
    public GameModeBase GameMode => _gameMode;
    public Projectiles Projectiles => _projectiles;
    public LevelVariables? LevelVariables => _levelVariables;
    public TriggerList? LevelTriggers => _levelTriggers;
    public PauseMode CurrentPauseMode => _currentPauseMode;

    [NotAuthored] public LevelMarkup? LevelMarkup { get; set; }
    [NotAuthored] public float LevelProgressOnEnd { get; set; }
    [NotAuthored] public int ResurrectionStonesUsed { get; set; }
    [NotAuthored] public bool CombatStateFromLevelTrigger { get; set; }
    [NotAuthored] public int CurrentEncounterIndex { get; set; }

    public override SyncCircle SyncCircle => SyncCircle.Inf;
    public override bool IsAsyncInitComplete() => _asyncInitDone;

    /// <summary>
    /// Null if the scene is not set or is of another type; the assertion checks the side and not
    /// the scene.
    /// </summary>
    public ClientLevelScene? ClientLevelScene
    {
        get
        {
            AssertIsClient();
            return LevelScene as ClientLevelScene;
        }
    }

    public ServerLevelScene? ServerLevelScene
    {
        get
        {
            AssertIsServer();
            return LevelScene as ServerLevelScene;
        }
    }

    /// <summary>
    /// Has a meaning on a client only, hence the assertion before the flag is read.
    /// </summary>
    public bool ClientReceivedAllFromServer
    {
        get
        {
            AssertIsClient();
            return _clientReceivedServerCreateAll;
        }
    }

    /// <summary>
    /// True in each phase but Running, so AI also rests in Preparing and Intermission. Needs the
    /// game mode to be set.
    /// </summary>
    public bool ShouldAiBePaused() => _gameMode.LevelPhase.IsCurrentPhaseSoftPause();

    /// Under which a character raises cells; never 0.
    public uint CreateAltitudeHandle() => _nextAltitudeMapHandle++;
    public uint CreateCombatDesirabilityHandle() => _nextCombatDesirabilityHandle++;

    protected override void OnFirstFrame()
    {
        _hasStarted = true;
        // Whatever was written to these two before the first frame is lost here.
        LevelProgressOnEnd = 0;
        ResurrectionStonesUsed = 0;
    }

    protected override void OnDestroyed()
    {
        // The field is null until a game mode is set, and a level may be destroyed before that.
        _gameMode?.OnDestroy();
        CloseDialogs();
    }
}
