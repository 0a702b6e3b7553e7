using System.Globalization;
using Engine.Ui;
using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.DevTools;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using Proto;

namespace Game.App;

/// The start-up object: it installs the services, steps them every frame, and brings the game from its first scene to the last.
[UpdateOrder(-1000)]
public sealed partial class Init : Shell
{
    // Authored in the start-up scene
    public Transform? ModalsRoot { get; set; }

    /// From here on players see more of the game.
    public const int PLAYER_LEVEL_THRESHOLD = 2;

    // Developers
    private bool _showingServerSelectionModal;

    // Downloads
    private bool _canContinueDownload;
    private long _downloadSize;      // bytes
    private AssetDownload? _backgroundDownloadOperation;

    // Loop
    private double _lastFocusEventAt;

    public Camera UICamera => Interface.Current.Camera;

    public string CharacterQuality => "high-res";
    public string LevelQuality => "high-res";

    protected override void OnCreated()
    {
        if (!Log.Initialized)
        {
            Log.InitLogger();
            Game.Battle.Quorvel.Logger.Log = text => EngineConsole.Info("[quorvel] " + text);
            Game.Battle.Quorvel.Logger.LogWarning = Game.Battle.Quorvel.Logger.LogError = text => EngineConsole.Warning("[quorvel] " + text);
        }
        Log.Init?.Log("Init created");
        ReportScenes();
        Rozaru.StringCache.SetService(new StringCacheService(), Log.Init);
        Rozaru.Time.SetService(new TimeService(), Log.Init);
        Rozaru.GameTime.SetService(new GameTimeService(), Log.GameTime);
        Rozaru.Console.SetService(new ConsoleService(), Rozaru.Time);
        AppDomain.CurrentDomain.UnhandledException += OnUnhandledException;
        Log.Init?.Log($"Garbage collector max generations: {GC.MaxGeneration}");

        base.OnCreated();
        GlobalAssets.Instance.DressTexts();
        Get<InitTemplateSpawner>()?.SpawnTemplates();
        StartMeasuring();
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.GetCultureInfo("en-us");
        Rozaru.GameTime.Get()!.Clear();
        LoadingScreen = LoadingScreen.Create(Scene);
        BusySpinner = BusySpinner.Create(Scene);

        InstallPlayerServices();
        Rozaru.Modals.SetService(new UIModalService(ModalsRoot ?? Transform, this), Log.Init);
        Links.Failed += TellWithoutBrowser;
        Rozaru.DebugDraw.SetService(new DebugDrawService(Transform), Log.Init);
        Rozaru.DebugInput.SetService(new DebugInputService(), Log.Init);
        ClientInterface.StopTutorial();

        Host.MemoryLow += OnLowMemory;
        Host.PausedChanged += OnPausedChanged;
        Host.Scenes.Loaded += OnSceneLoaded;
        Host.Scenes.Unloaded += OnSceneUnloaded;
        Host.Scenes.ActiveChanged += OnChangedActiveScene_SpriteLoader;
        PoolManager.ExceptionHandleEvent += OnPoolingException;
        Rozaru.DebugInput.Get()!.Clear();
        _ = RunInit();
        Log.Init?.Log("Init creation done");
    }

    /// Both outlive the start-up object that made them.
    private static void StartMeasuring()
    {
        if (Rozaru.Analytics.Get() is null)
        {
            Rozaru.Analytics.SetService(ClientInterface.CreateAnalytics(), Log.Init);
            Rozaru.Analytics.Get()!.Init();
        }
        if (Rozaru.Profiling.Get() is null) Rozaru.Profiling.SetService(new Profiling(), Log.Init, Rozaru.Analytics);
        Rozaru.Profiling.Get()!.ResetCounters(false, "init");
    }

    private void InstallPlayerServices()
    {
        Rozaru.SaveGame.SetService(new SaveGameService(), Log.Init, Rozaru.Time);
        Rozaru.Player.SetService(new Player(), Log.Player, Rozaru.Orrish, Rozaru.SaveGame, Rozaru.Time);
        Rozaru.LocalInventory.SetService(new LocalInventoryService(), Log.Player, Rozaru.Player);
        Rozaru.Sunset.SetService(new SunsetService(), Log.Init, Rozaru.SaveGame);
        Rozaru.BattleFlow.SetService(new BattleFlowService(), Log.BattleFlow, Rozaru.Player, Rozaru.SaveGame, Rozaru.Modals, Rozaru.GameData, Rozaru.GameModes);
        var player = Rozaru.Player.Get()!;
        player.PlayerLoggedInEvent += OnPlayerLoggedInEvent;
        player.AppConfigChangedEvent += OnAppConfigChangedEvent;
        player.PlayerClanInfoChangedEvent += OnPlayerClanInfoChangedEvent;
        if (player.IsLoggedIn) OnPlayerLoggedInEvent();
    }

    protected override void OnFirstFrame()
    {
        NewCharacterAssets.Import(ContentIndex.Default).Init();
        StartRoutine(GameInitializeFlow());
    }

    protected override void OnDestroyed()
    {
        AppDomain.CurrentDomain.UnhandledException -= OnUnhandledException;
        if (Rozaru.Player.Get() is { } player)
        {
            player.PlayerLoggedInEvent -= OnPlayerLoggedInEvent;
            player.AppConfigChangedEvent -= OnAppConfigChangedEvent;
            player.PlayerClanInfoChangedEvent -= OnPlayerClanInfoChangedEvent;
        }
        Rozaru.DestroyAll();
        Links.Failed -= TellWithoutBrowser;
        Host.MemoryLow -= OnLowMemory;
        Host.PausedChanged -= OnPausedChanged;
        Host.Scenes.Loaded -= OnSceneLoaded;
        Host.Scenes.Unloaded -= OnSceneUnloaded;
        Host.Scenes.ActiveChanged -= OnChangedActiveScene_SpriteLoader;
        base.OnDestroyed();
        PoolManager.ExceptionHandleEvent -= OnPoolingException;
        Host.Part<TweenRunner>().KillAll();      // also those without a target that would end them
        ForgetSprites();
        Log.Init?.Log("Destroyed");
    }

    private void TellWithoutBrowser(Uri page)
    {
        Host.Part<Clipboard>().Text = page.AbsoluteUri;
        MessageBoxSmallModal.Open(true).SetLocalizedTitle(LocalizationEntries.UI_TITLE_NOTICE).SetLocalizedMessage(LocalizationEntries.UI_NO_BROWSER);
    }

    private static void OnUnhandledException(object sender, UnhandledExceptionEventArgs args) => EngineConsole.Error($"crap {sender}, {args.ExceptionObject}");

    private static void OnPlayerClanInfoChangedEvent(PlayerClanInfo? oldPlayerClanInfo, PlayerClanInfo? newPlayerClanInfo) =>
        Rozaru.Chat.Get()?.OnPlayerClanInfoChangedEvent(oldPlayerClanInfo, newPlayerClanInfo);

    private static void OnSceneLoaded(Scene scene) => ReportScenes();
    private static void OnSceneUnloaded(Scene scene) => ReportScenes();
    private static void ReportScenes() => CrashReporter.SetCustomKey("scenes", GetCurrentScenes());
}
