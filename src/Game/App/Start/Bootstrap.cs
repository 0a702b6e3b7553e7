using System.Collections;
using Game.Floor;
using Game.Ui;

namespace Game.App;

/// The very first scene: it shows the logo while the start-up scene loads behind it, and then makes way.
public sealed partial class Bootstrap : Component
{
    private const int FramesBeforeLeaving = 3;
    private const float NearlyOver = 0.9f;      // of the logo's time

    private static Bootstrap? _instance;
    private ZarvoLogoAnimation _zarvoLogoAnimation = null!;
    private bool _animationIsDone;

    /// Nothing but the logo begins yet: nobody knows where the backend is.
    public static bool IsHeld { get; set; }

    protected override void OnCreated()
    {
        _instance = this;
        Host.Scenes.KeepThroughLoads(Object);
        Host.Part<LandWings>();
        _zarvoLogoAnimation = Object.GetOrAdd<ZarvoLogoAnimation>();
        _zarvoLogoAnimation.Done += OnAnimationDone;
    }

    protected override void OnFirstFrame() => StartRoutine(Load());

    public void OnAnimationDone() => _animationIsDone = true;

    private IEnumerator Load()
    {
        // A frame of the logo first: reading the start-up scene takes a moment.
        do yield return null;
        while (IsHeld);
        var load = Scenes.Load(Globals.INIT_SCENE_PATH);
        yield return load;
        if (load.Scene is null)
        {
            ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.SceneFailedToLoad, $"Scene failed: {Globals.INIT_SCENE_PATH}");
            Object.Destroy();
            yield break;
        }
        StartScene.DrawHeroes();
        Shell.PreloadMainMenuScene();
        while (!_animationIsDone && _zarvoLogoAnimation.Share < NearlyOver) yield return null;
        foreach (var root in load.Scene.Roots.ToArray()) root.Get<SceneObjectActivator>()?.Activate();
        for (int i = 0; i < FramesBeforeLeaving; i++) yield return null;
        yield return _zarvoLogoAnimation.Leave();
        Object.Destroy();
    }

    protected override void OnDestroyed()
    {
        if (_instance == this) _instance = null;
    }
}
