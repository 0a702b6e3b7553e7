using System.Collections;
using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using ProgressBar = Engine.Ui.ProgressBar;

namespace Game.App;

/// The first screen: it waits for the login, asks what has to be asked, and leads to the main menu.
public sealed partial class StartScene : Component
{
    private const float ShortestStay = 1, LongestFrame = 0.05f;      // seconds
    private const float FadeDelay = 0.5f, FadeTime = 0.5f;
    private const int CoveredFrames = 6;          // that the menu gets to finish what begins with its first
    private const float LargestFadeStep = 0.2f;   // of the alpha in a frame, however long it took

    private CanvasGroup _canvasGroup = null!;
    private LocalizedTextLabel _statusText = null!, _serverText = null!, _progressText = null!;
    private SceneObject _progressBarRoot = null!;
    private ProgressBar _progressBar = null!;
    private bool _mainMenuStarted, _rejoined;
    private float _mainMenuStartTime;

    // Download
    private bool _downloadStarted;
    private long _downloadSize;      // bytes
    private AssetDownload? _downloadOperation;

    // Consents
    private IReadOnlyList<Game.Backend.Sdk.Consent>? _consents;

    protected override void OnCreated() => Build();

    protected override void Update()
    {
        if (Shell.Instance is not Init init || Rozaru.Player.Get() is not { } player) return;
        if (Engine.Texts.Selected is not null)
        {
            _serverText.SetNonLocalizedText(Shell.GetPrintableVersionString_NotForLogging());
            if (_statusText.Text.Length == 0) _statusText.SetLocalizationReference(LocalizationEntries.UI_LOADING);
        }
        CheckRejoin(init, player);
        _mainMenuStartTime += MathF.Min(Clock.UnscaledDelta, LongestFrame);
        if (!player.IsLoggedIn || _mainMenuStarted || _rejoined || _mainMenuStartTime < ShortestStay || Engine.Texts.Selected is null) return;
        _mainMenuStarted = true;
        init.Onboarding?.OnStartGame();
        StartRoutine(AsyncInit(init));
    }

    /// A battle that is still running goes on; the menu comes after it.
    private void CheckRejoin(Init init, Player player)
    {
        var reply = player.LastLoginRequest?.Req?.Response;
        if (!player.IsLoggedIn || reply?.Assignment is not { } assignment || _rejoined) return;
        EngineConsole.Info("Connecting player to already running server match");
        if (assignment.Assignment?.AssignmentError is not (null or Proto.Matchmaker.Assignment.Types.Error.Ok))
        {
            Log.Init?.Error(
                $"Unable to join running match. Assignment state={assignment.Assignment.AssignmentError}, match id={assignment.Assignment.MatchId}");
            return;
        }
        _rejoined = true;
        init.PopSceneStack();
        init.PushSceneStack(Globals.MAINMENU_SCENE_PATH);
        Rozaru.BattleFlow.Get()?.PlayLevel(assignment);
        reply.Assignment = null;
        HideStartScreen();
    }

    private IEnumerator AsyncInit(Init init)
    {
        yield return ShowPlayerSafetyModals(init);
        if (Rozaru.Sunset.Get() is { } sunset)
        {
            yield return sunset.OnStartGame();
            if (sunset.ShouldBlockAtStartScreen())
            {
                Log.Init?.Warning("Blocking progress to the main menu.");
                yield break;
            }
        }
        yield return DownloadAssetBundles(init);
        init.TryTriggerDownloadAssetsInBackground();
        Rozaru.Orrish.Get()?.InitAds();
        StartMainMenu(init);
    }

    private void StartMainMenu(Init init)
    {
        if (Shell.PlaybackUri() is { } playback)
        {
            Shell.ClientInterface.ShowPlayback(playback);
            HideStartScreen();
            return;
        }
        DeviceNotifications.Active.RequestPermission();
        Rozaru.Orrish.Get()?.InitPush();
        init.GameActions.Queue(new GameActionMainMenu(new LoadingScreen.StartArgs { DisableLoadingScreen = true }));
        init.GameActions.Queue(new GameActionCallback(_ => HideStartScreen()));
        init.GameActions.Start(false);
    }

    public void HideStartScreen() => StartRoutine(Fade());

    private IEnumerator Fade()
    {
        double start = Clock.UnscaledTime;
        // On a slow machine the menu still puts itself together.
        while (SceneRoot.Of(Scenes.Active)?.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.NotReady) yield return null;
        for (int i = 0; i < CoveredFrames; i++) yield return null;
        Host.GiveMemoryBack();
        while (Clock.UnscaledTime < start + FadeDelay) yield return null;
        _canvasGroup.TakesHits = false;      // the menu can be touched while it appears
        while (_canvasGroup.Alpha > 0)
        {
            _canvasGroup.Alpha = MathF.Max(0, _canvasGroup.Alpha - MathF.Min(Clock.UnscaledDelta / FadeTime, LargestFadeStep));
            yield return null;
        }
        Object.ActiveSelf = false;
    }
}
