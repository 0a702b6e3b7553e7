/*
 * Holds the state of the battle scene and the properties through which other code reads it.
 * Network client, level, player and director are null until loading has brought them, and
 * AsyncLoadingDone tells when the start is through. LevelGo, GameMode and Director return their
 * values without a check, so early callers can get null from them despite the declared types. The
 * connection properties all derive from _netClient and give an answer without one too.
 */
using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Config.Protoworld;

namespace Game.Client;

/// The battle as this player sees it: connects, loads, mirrors what the server says, and shows it.
[UpdateOrder(-800)]
public sealed partial class ClientLevelScene : SceneRoot, ILevelScene, INetClientEndpointDelegate
{
    ILevelScene INetClientEndpointDelegate.LevelScene => this;

    private static StartArgs? _nextStartArgs;
    private static ILevelLoader? _nextLevelLoader;
    private static ClientLevelScene? _instance;

    // Authored in the battle's scene
    [Authored] private Camera? _camera;
    [Authored] private Canvas? _canvas;
    [Authored] private Label? _levelIdText, _devInfoText, _levelTriggerTitle;
    [Authored] private Image? _topPanel;
    [Authored] private UiRect? _levelTriggerTitleRoot, _levelCaptionMaster, _skeletalAnimsRect;
    [Authored] private EmoteSelector? _emoteSelector;
    [Authored] private List<LocalizedTextLabel> _skeletalLocalizedTextsPool = [];
    [Authored] private GridOverlayBase? _gridOverlayTemplate;
    [Authored] private LevelSlingshot? _slingshotTemplate;
    [Authored] private SceneObject? _defaultLights, _defaultGroundPlane;
    [Authored] private float _cameraTileWidth = 9;            // cells across the screen
    public Label? DebugInfoText;
    public bool IsCurrentClientScene = true;

    // The battle
    private StartArgs? _startArgs;
    private ClientEndpoint? _netClient;
    private PlaybackReaderBase? _recording;                   // that is watched
    private RecordingUi? _recordingUi;
    private string _podName = "";                             // of a battle server
    private GameConfigurationForBattleServer? _gameConfiguration;
    private LevelGo? _levelGo;
    private PlayerGo? _localPlayer;
    private DirectorGo? _director;
    /// <summary>
    /// This and the pool below are declared non-null but start as null, so they must be set before
    /// AsyncInit and Step use them.
    /// </summary>
    private TickManager _tickManager = null!;
    private SyncedObjectPool _syncedObjectPool = null!;
    /// <summary>
    /// _asyncInitDone lets Step run, and _reportedFatalError makes IsAsyncInitComplete fail.
    /// _start2FadeTimerStopped and _reportedLostConnection only keep a report from being repeated.
    /// </summary>
    private bool _asyncInitDone, _start2FadeTimerStopped, _scenePopTriggered, _reportedFatalError, _reportedLostConnection;
    private bool _needsOwnServer;                             // in this process, until the battle is over
    /// <summary>
    /// Zero means not stamped yet, which IsUiReady relies on.
    /// </summary>
    private int _uiCreatedCounter;                            // the frame in which everything was there
    private double _lastFocusEventAt;                         // since the scene was loaded

    // What is shown
    private EffectPool _effectPool = null!;
    private LevelUiMaster? _levelUi;
    [Authored] private BottomLayoutDef? _bottomLayout;      // of battles in real time
    private LevelUiEvents _uiEvents = null!;
    private LevelSkeletalAnimations _skeletalAnimations = null!;
    private LevelTutorialRunner _levelTutorialRunner = null!;
    private LevelResourceLoader? _activeResourceLoader;
    /// <summary>
    /// PreloadEffects requests each of these with a count of -1; being a set, it asks only once for
    /// an id added twice.
    /// </summary>
    private readonly HashSet<string> _poolIdsToPreload = [];
    private GridOverlayBase? _gridOverlay;
    private LevelSlingshot? _slingshot;
    /// <summary>
    /// Set through Backdrop; the start isn't Ready while this is null.
    /// </summary>
    private ILevelBackdrop? _backdrop;
    private readonly ElbowRoom _elbowRoom = new();

    // Camera
    private Shock _shock = null!;
    /// <summary>
    /// Copied from the camera controller in LateUpdate; in frames without a controller the last
    /// values stay.
    /// </summary>
    private Vector2 _cameraPos, _cameraFocalPos;
    private float _visibleMapHeight;                          // world units

    // Titles
    private readonly List<LevelTriggerTitle> _titleTriggersPlaying = [];
    private LocalizedTextLabel? _levelCaptionText;

    private List<RecordingModeEntry>? _recordingModeState;
    private bool _hidesPlacementLayout;

    public static ClientLevelScene? FindCurrentClientScene() => _instance;
    /// <summary>
    /// Static, so the static lambda in AsyncInit can read it. Null counts there as done loading.
    /// </summary>
    public static ILevelLoader? LevelLoader => _nextLevelLoader;

    /// <summary>
    /// Never null: without start arguments or a config in them, callers get the one shared
    /// EmptyConfig, which must therefore not be written to. Whoever needs to know that the config
    /// is missing has to look at _startArgs.
    /// </summary>
    public GameplayConfig GameplayConfig => _startArgs?.GameplayConfig ?? EmptyConfig;
    private static readonly GameplayConfig EmptyConfig = new();
    public ClientLevelFlow? ClientFlow => _startArgs?.ClientFlow;
    public string MatchId => _startArgs?.MatchId ?? "";
    /// <summary>
    /// Made on first use and then kept, with the player's configuration of that moment, which may
    /// be null.
    /// </summary>
    public GameConfigurationForBattleServer GameConfigurationForBattleServer =>
        _gameConfiguration ??= new GameConfigurationForBattleServer { SparseGameConfiguration = Rozaru.Player.Get()?.GameConfiguration };

    public Transform RootTransform => Transform;
    public Camera? Camera => _camera;
    [NotAuthored] public GameRegistry Registry { get; private set; } = new();
    /// <summary>
    /// Throws on each read, so code that works with any ILevelScene must not touch it on the
    /// client.
    /// </summary>
    public GameplayEvents GameplayEvents => throw new NotSupportedException("Only the server has battle events.");
    public LevelGo LevelGo => _levelGo!;
    /// <summary>
    /// Null while there is no level, although the type denies it; InteractionsEnabled checks for
    /// that with a pattern.
    /// </summary>
    public GameModeBase GameMode => _levelGo?.GameMode!;
    public DirectorGo Director => _director!;
    public PlayerGo? LocalPlayer => _localPlayer;
    public SyncedObjectPool SyncedObjectPool => _syncedObjectPool;

    public ClientEndpoint? ClientEndpoint => _netClient;
    public ClientId LocalPlayerClientId => _netClient?.ClientId ?? ClientId.Nobody;
    public bool IsObserver => _netClient?.IsObserver ?? false;
    public bool IsEmbeddedServer => _netClient?.IsLocalConnection ?? false;
    /// <summary>
    /// Not the opposite of IsEmbeddedServer: without an endpoint both are false.
    /// </summary>
    public bool IsRemoteServer => _netClient is { IsLocalConnection: false };

    public bool AsyncLoadingDone => _asyncInitDone;
    /// <summary>
    /// Stamped in frame 500, this becomes true in frame 502, so the interface gets a full frame in
    /// between.
    /// </summary>
    public bool IsUiReady => _uiCreatedCounter >= 1 && Clock.Frame - _uiCreatedCounter > 1;

    public EffectPool Effects => _effectPool;
    public Transform EffectParent => Transform;
    public Transform MagicParent => Transform;
    public Transform GetProjectileParent() => Transform;
    public LevelUiMaster? LevelUi => _levelUi;
    public BottomLayoutDef? GetBottomLayoutDef => _bottomLayout;
    public LevelUiEvents UiEvents => _uiEvents;
    public LevelSkeletalAnimations SkeletalAnimations => _skeletalAnimations;
    public LevelTutorialRunner LevelTutorialRunner => _levelTutorialRunner;
    public LevelResourceLoader? ActiveResourceLoader => _activeResourceLoader;
    public GridOverlayBase? GridOverlay => _gridOverlay;
    public LevelSlingshot? Slingshot => _slingshot;
    public Shock Shock => _shock;

    // Statistics of the player, in real seconds
    [NotAuthored] public float PlayDuration { get; set; }
    /// <summary>
    /// This and the next are shares of PlayDuration and may overlap: 60 real seconds of autoplay at
    /// double speed add 60 to all three. CountPlayTime adds to them only while the player may act.
    /// </summary>
    [NotAuthored] public float AutomodeDuration { get; set; }
    [NotAuthored] public float DoubleSpeedModeDuration { get; set; }
    public Dictionary<SpellTypeId, int> SpellsUsed { get; } = [];
}
