/*
 * Runs the server side of a battle from creation to teardown and holds the state its other parts
 * share. OnCreated builds the helpers, SetStartArgs opens the endpoint, StartLevel creates the
 * loader, and Update asks IsAsyncInitComplete each frame until the battle stands. From then on
 * Step runs once a frame: the endpoint first, then as many simulation steps as TickManager has
 * cut, then the replication of what changed. OnDestroyed gives back the time scale, the endpoint
 * and a loader that was never used up.
 */
using Game.Client;
using Game.Floor;
using MatchServer;
using Proto.Config.Protoworld;
using Proto.Extensions;
using Proto.Level.GameResult;
using Proto;

namespace Game.Battle;

/// The deciding half of a battle: hosts its objects, steps them, and lets clients in.
[UpdateOrder(-900)]
public sealed partial class ServerLevelScene : Component, ILevelScene, INetServerEndpointDelegate
{
    ILevelScene INetServerEndpointDelegate.LevelScene => this;

    private static ServerLevelScene? _instance;

    private StartArgs _startArgs = new();
    private ILevelLoader? _nextLevelLoader;
    private ServerEndpoint? _netServer;
    private LevelGo? _levelGo;
    private DirectorGo? _director;
    private bool _asyncInitDone;
    private readonly Dictionary<CombatMaths.TeamId, GameResult> _cachedGameResults = [];
    private Combat _combat = null!;
    private Summons _summons = null!;
    private PassiveBonuses _passiveBonuses = null!;
    private GameplayEvents _gameplayEvents = null!;
    private readonly Dictionary<string, CombatGroup> _combatGroups = [];
    /// <summary>
    /// Step ticks the groups in the order of this list, which a dictionary wouldn't promise.
    /// </summary>
    private readonly List<CombatGroup> _combatGroupOrder = [];
    private TickManager _tickManager = null!;
    private SyncedObjectPool _syncedObjectPool = null!;
    private readonly NumericSampleStats _overallFrameTimeStats = new();      // milliseconds

    /// The one battle server of this process.
    public static ServerLevelScene? Instance => _instance;

    public GameplayConfig GameplayConfig => _startArgs.GameConfig;
    [NotAuthored] public GameConfigurationForBattleServer GameConfigurationForBattleServer { get; private set; } = new();
    public Transform RootTransform => Transform;
    public Camera? Camera => null;
    [NotAuthored] public GameRegistry Registry { get; private set; } = null!;
    /// <summary>
    /// Goes through LevelGo, as Pathfinder does, so neither can be used before StartLevel.
    /// </summary>
    public GameModeBase GameMode => LevelGo.GameMode;
    public GameplayEvents GameplayEvents => _gameplayEvents;
    /// <summary>
    /// Null until StartLevel has added the level, although the type doesn't say so.
    /// </summary>
    public LevelGo LevelGo => _levelGo!;
    public AStar Pathfinder => LevelGo.PathFinder;
    public SyncedObjectPool SyncedObjectPool => _syncedObjectPool;
    public DirectorGo Director => _director!;
    public LevelSlingshot? Slingshot => null;
    public string MatchId => _startArgs.MatchId;

    /// Of a run that goes on.
    [NotAuthored] public KeptRun? KeptRun { get; set; }

    /// The other player of a match, whose team fights on its own.
    public StartArgs.Types.Player? Opponent => _startArgs.Players.Find(static player => player.IsBot);
    public bool IsRemoteServer => false;
    public bool IsEmbeddedServer => true;

    /// The battle could not be set up, and never will be.
    [NotAuthored] public bool HasFailed { get; private set; }

    /// <summary>
    /// Null until SetStartArgs has run.
    /// </summary>
    public ServerEndpoint Endpoint => _netServer!;
    public Combat Combat => _combat;
    public Summons Summons => _summons;
    public PassiveBonuses PassiveBonuses => _passiveBonuses;

    protected override void OnCreated()
    {
        Rozaru.Profiling.Get()?.AddEvent("SLS:Create", true);
        _instance = this;
        // Made before the helpers, which receive this scene and reach the registry through it.
        Registry = new GameRegistry();
        _tickManager = new TickManager(this);
        _combat = new Combat(this);
        _summons = new Summons(this);
        _gameplayEvents = new GameplayEvents();
        _passiveBonuses = new PassiveBonuses(this);
        // The last argument marks a server's pool, whose characters are made from the server
        // template.
        _syncedObjectPool = new SyncedObjectPool(Transform, SyncedObjectTypes.Instance, true);
    }

    protected override void Update()
    {
        if (IsAsyncInitComplete()) Step();
        // Runs even while the level is loading or after setup has failed, so the pool's own work
        // doesn't wait for a battle.
        _syncedObjectPool.Update();
    }

    private void Step()
    {
        // Real time, untouched by the game speed, so that the figures show how the machine kept
        // up.
        _overallFrameTimeStats.AddSample(Clock.UnscaledDelta * 1000);
        foreach (var player in Registry.AllPlayers) _netServer!.SetClientSyncCircle(player.ClientId, SyncCircle.Inf);
        // Asked for anew each frame, because the director may change its wish at any step; a new
        // wish is therefore picked up one frame later.
        if (_director is not null) Rozaru.GameTime.Get()?.SetTimeScale(GameTimeService.Requester.GameSpeed, _director.DesiredGameSpeedTimeScale, 0);
        _netServer!.Update();

        _tickManager.BeginFrame(true);
        while (_tickManager.DoStep())
        {
            _tickManager.TickRegistry();
            // The registry's objects tick even in a pause, while groups, bonuses and combat wait.
            // The test comes after TickRegistry, so a pause that begins there already holds in
            // this step. The step still counts as used.
            if (_levelGo!.CurrentPauseMode != LevelGo.PauseMode.NotPaused) continue;
            for (int i = 0; i < _combatGroupOrder.Count; i++) _combatGroupOrder[i].Tick();
            _passiveBonuses.Tick();
            _combat.Tick();
        }
        _tickManager.EndFrame();
        // After the last step, so that clients get the outcome of the whole frame and not of each
        // step.
        _netServer.ReplicateChangedNow();
    }

    protected override void OnDestroyed()
    {
        Log.ServerLevelScene?.Log(_syncedObjectPool.GetDebugStats());
        // The scale was requested from a service outside this scene and would otherwise outlast
        // the battle.
        Rozaru.GameTime.Get()?.CancelTimeScale(GameTimeService.Requester.GameSpeed, 0);
        PrintPerformance();
        // A newer scene may have put itself here already, and must not be cleared by an older one
        // that goes later.
        if (_instance == this) _instance = null;
        _netServer?.Close();
        // Still set only if the battle ended before SetUpBattle had handed the level over.
        _nextLevelLoader?.Release("SERVER");
        _nextLevelLoader = null;
    }

    private void PrintPerformance()
    {
        var stats = _overallFrameTimeStats;
        int target = (int)DebugGlobals.SelectedFrameRate;
        Log.ServerLevelScene?.Log($"Final delta time stats: Mean dT={stats.Mean} StdDev={stats.StdDev} ms, Target dT={1000f / target}, Target {target}fps, " +
            $"Samples {stats.NumSamples}, Min {stats.Min}ms, Max {stats.Max}ms");
        _tickManager.PrintDebugStats();
        // The samples are in milliseconds and the metrics in seconds, so a mean of 16 is printed
        // as 0.016. These lines go to the console directly and appear even where the scene's log
        // is switched off.
        EngineConsole.Info($"[[metric|deltatime_mean_seconds|{stats.Mean / 1000}]]");
        EngineConsole.Info($"[[metric|deltatime_min_seconds|{stats.Min / 1000}]]");
        EngineConsole.Info($"[[metric|deltatime_max_seconds|{stats.Max / 1000}]]");
    }
}
