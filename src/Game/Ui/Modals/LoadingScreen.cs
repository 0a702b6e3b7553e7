using System.Collections;
using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

/// Covers the game while a scene loads. Its steps run on the start-up object, since it is switched off itself in between.
public sealed partial class LoadingScreen : Component
{
    private const int CoveredFrames = 6;          // that the new scene gets before it is seen
    private const float FadeStep = 0.2f;          // of the alpha in each frame
    private const float FullAt = 0.9f;            // what a load reports before it stands

    /// What the next load wants of the screen.
    public sealed class StartArgs
    {
        public bool DisableLoadingScreen, ShowHint, IsCloudGame;
        public bool IsMatch;      // against another player: nothing of the dungeons helps there
        public Hints.Hint? HintOverride;
    }

    private bool _screenIsVisible;

    // Hints
    [Authored] private Hints _hints = new();
    private SceneObject _hintRoot = null!;
    private AsyncImageLoader _hintIcon = null!;
    private Image _hintDivider = null!;
    private LocalizedTextLabel _hintTitle = null!, _hintBody = null!;

    // Look
    [Authored] private float _spinerSpeed = 0.008f;      // a frame
    private SceneObject _loadingSceneRoot = null!;
    private CanvasGroup _loadingSceneCanvasGroup = null!;
    private Image _loadingSceneProgressBarImage = null!, _spinner = null!, _spinner2 = null!;
    private UiRect _cloudGameGroup = null!, _progress = null!;
    private float _spinnerTimer;

    public bool IsShown => _screenIsVisible;

    /// With the hints that are authored for it.
    public static LoadingScreen Create(Scene scene)
    {
        var holder = new SceneObject("Loading screen", scene: scene);
        return Engine.Assets.LoadNow<Template>("Loading/Hints").Result?.Instantiate<LoadingScreen>(holder.Transform) ?? holder.Add<LoadingScreen>();
    }

    protected override void OnCreated()
    {
        BuildLook();
        _loadingSceneRoot.ActiveSelf = false;
    }

    public void ShowScreen() => Shell.Instance?.StartRoutine(ShowScreenAsync(new StartArgs()));
    public void HideScreen() => Shell.Instance?.StartRoutine(HideScreenAsync());

    public IEnumerator ShowScreenAsync(StartArgs args)
    {
        _cloudGameGroup.Object.ActiveSelf = args.IsCloudGame;
        if (args.ShowHint) ShowHint(args.HintOverride ?? _hints.PickHint(args.IsMatch));      // also when the way there has covered the game already
        else if (!_screenIsVisible) ShowHint(null);
        if (_screenIsVisible) yield break;
        _screenIsVisible = true;
        _spinnerTimer = Rng.Value * 20;
        GlobalAudioHandler.Instance?.SetTransitionState(onEnter: true, resumeLastState: false, isFullscreen: true, cleanUp: false, stopStinger: false,
            loadingscreen: true);
        SetProgress(0);
        _loadingSceneRoot.ActiveSelf = true;
        _loadingSceneCanvasGroup.Alpha = 1;
    }

    public IEnumerator LoadSceneAsyncWaitForLoader(SceneLoad load)
    {
        for (int i = 0; !load.IsDone; i++)
        {
            if (i % 100 == 0) Log.Init?.Log($"LoadSceneAsync: waiting for loader.isDone {load.Progress}");
            SetProgress(load.Progress / FullAt);
            yield return null;
        }
    }

    private void SetProgress(float share) => _loadingSceneProgressBarImage.Rect.AnchorMax = new Vector2(share, _loadingSceneProgressBarImage.Rect.AnchorMax.Y);

    public IEnumerator HideScreenAsync()
    {
        Host.GiveMemoryBack();
        for (int i = 0; i < CoveredFrames; i++) yield return null;
        for (float alpha = 1; alpha > 0;)
        {
            _loadingSceneCanvasGroup.Alpha = alpha = MathF.Max(alpha - FadeStep, 0);
            yield return null;
        }
        _loadingSceneRoot.ActiveSelf = false;
        _screenIsVisible = false;
        GlobalAudioHandler.Instance?.SetTransitionState(onEnter: false, resumeLastState: false, isFullscreen: false, cleanUp: false, stopStinger: false,
            loadingscreen: false);
    }

    protected override void Update()
    {
        if (_screenIsVisible) AnimateSpinner();
    }
}
