/*
 * Runs a plain scene change from request to finished screen, and holds the steps that entering a
 * preloaded scene shares with it. LoadScene notes the wanted path and starts LoadSceneAsync, which
 * waits its turn, raises the loading screen, unloads the old scenes, loads the new one, lets its
 * roots preload, wakes them and waits until they are initialised. The newest request wins: a load
 * whose path is no longer the wanted one stops before it hides the loading screen.
 */
using System.Collections;
using Game.Ui;

namespace Game.Floor;

/// Every screen but the start-up scene is a scene beside it: the old ones go, the new one loads under the loading screen.
public abstract partial class Shell
{
    /// <summary>
    /// Zero or one, since plain loads take turns. A load still waiting for its turn is not counted,
    /// and entering a preloaded scene leaves this alone.
    /// </summary>
    private int _asyncLoadInProgress;
    /// <summary>
    /// The path asked for last; running loads compare their own with it to learn whether they are
    /// still wanted.
    /// </summary>
    private string _cancelEverythingButThisScene = "";
    protected bool _hasFlushedSinceSceneLoad;

    public sealed class InvalidSceneException(string? sceneName = null)
        : Exception(sceneName is null ? "Loaded scene is invalid (unknown)" : $"Loaded scene is invalid: {sceneName}");

    public bool IsLoadingScene() => _asyncLoadInProgress > 0;

    public void LoadScene(string scenePath, bool viewMode) => LoadScene(scenePath, null, viewMode);

    public void LoadScene(string scenePath, LoadingScreen.StartArgs? loadingScreenArgs, bool viewMode)
    {
        Log.Init?.Log($"Loading scene {scenePath}");
        // Set before the routine starts, so that a load already waiting for its scene to
        // initialise sees the change, ends and frees the turn for this one.
        _cancelEverythingButThisScene = scenePath;
        StartRoutine(LoadSceneAsync(scenePath, loadingScreenArgs ?? new(), viewMode));
        _hasFlushedSinceSceneLoad = false;
        var tweens = Host.Part<TweenRunner>();
        Log.Init?.Log($"Tween report on scene load: Playing tweens={tweens.Playing}, Active tweens={tweens.Count}");
    }

    /// The features that the backend grants decide; without a word from them, only battles give hints.
    public bool ShouldShowHint(string scenePath) =>
        (Rozaru.Player.Get() is { IsLoggedIn: true } player ? player.MetaGameSetup?.ClientFeatures?.ShowHintOnSceneChange ?? 0 : 0) switch
    {
        < 0 => false,
        > 0 => true,
        _ => scenePath == Globals.LEVEL_SCENE_PATH,
    };

    private IEnumerator LoadSceneAsync(string scenePath, LoadingScreen.StartArgs args, bool viewMode)
    {
        // One load at a time: a second would unload scenes that the first is still building. The
        // wait is logged on its first frame and on each hundredth after it.
        for (int frames = 0; _asyncLoadInProgress != 0; frames++)
        {
            if (frames % 100 == 0) Log.Init?.Log("Init: waiting for ongoing async load to finish...");
            yield return null;
        }
        _asyncLoadInProgress = 1;
        try
        {
            if (!args.DisableLoadingScreen) yield return ShowLoadingScreen(scenePath, args);
            EnterScene(scenePath);
            // Must come before the load. Unloading goes by path, and the new scene's path is not
            // among those kept, so afterwards it would take the new scene too.
            UnloadAllScenes();
            PushSceneStack(scenePath);

            var load = Scenes.Load(scenePath, SceneMode.Beside);
            load.Completed += OnLoadingCompleted;
            yield return LoadingScreen.LoadSceneAsyncWaitForLoader(load);
            var scene = SceneOf(load, scenePath);
            // The roots fetch what they need while their objects are still asleep; only then does
            // ActivateObjects wake them.
            yield return WaitForSceneRootPreload(scene);
            ActivateObjects(scene);

            if (SceneRoot.Of(scene) is { } root)
            {
                yield return LoadSceneAsyncWaitForInitComplete(root, scenePath);
                // Leaving here still runs the finally block, so the next load gets its turn.
                if (!IsWanted(root, scenePath)) yield break;
            }
            if (viewMode) GlobalAudioHandler.Instance?.SetViewModeAudio();
            yield return null;
            Rozaru.Profiling.Get()?.EndLoad();
            if (!args.DisableLoadingScreen) yield return LoadingScreen.HideScreenAsync();
        }
        finally { _asyncLoadInProgress = 0; }
    }

    /// The loading screen stays up for a scene that failed, and for the one that is to come instead.
    private bool IsWanted(SceneRoot root, string scenePath)
    {
        // A newer request is checked first, then the scene's own result. A root that has been
        // destroyed in the meantime has no result to give and passes.
        if (_cancelEverythingButThisScene != scenePath)
            Log.Init?.Warning($"LoadSceneAsync: scene cancel during IsAsyncInitComplete: {_cancelEverythingButThisScene} != {scenePath}");
        else if (root.Exists() && root.IsAsyncInitComplete() is not SceneRoot.InitCompleteResult.Ready and var result)
            Log.Init?.Warning($"LoadSceneAsync: IsAsyncInitComplete failed: {result}");
        else return true;
        // Closes the measurement that EnterScene began, because the caller leaves before reaching
        // its own EndLoad.
        Rozaru.Profiling.Get()?.EndLoad();
        return false;
    }

    private IEnumerator ShowLoadingScreen(string scenePath, LoadingScreen.StartArgs args)
    {
        args.ShowHint = ShouldShowHint(scenePath);
        return LoadingScreen.ShowScreenAsync(args);
    }

    private static void EnterScene(string scenePath)
    {
        // Slow motion or a pause left from the old scene must not carry over. The tolerance lets
        // rounding pass: 1.0005 is accepted, 0.5 clears the timers.
        if (MathF.Abs(Clock.Scale - 1) > 0.001f)
        {
            Log.Init?.Warning($"Entered Init scene with time scale != 1.0. Remaining timers: '{Rozaru.GameTime.Get()?.GetCurrentIds()}'. Resetting");
            Rozaru.GameTime.Get()?.Clear();
        }
        Rozaru.Profiling.Get()?.StartLoad(scenePath);
        Rozaru.Analytics.Get()?.SceneChanged(Globals.NameOf(scenePath));
    }

    /// New objects are made in the scene that came last.
    private static void OnLoadingCompleted(SceneLoad load)
    {
        // A failed load is left to SceneOf, which the routine reaches after its wait and which can
        // name the path.
        if (load.Error is not null) return;
        if (load.Scene is { IsLoaded: true } scene)
        {
            Scenes.Active = scene;
            return;
        }
        ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.SceneFailedToLoad, $"Scene failed: <unknown>, current scenes: {GetCurrentScenes()}");
        throw new InvalidSceneException();
    }

    private static Scene SceneOf(SceneLoad load, string scenePath)
    {
        // Throwing ends the routine here, so the later steps can count on a loaded scene.
        if (load.Scene is { IsLoaded: true } scene) return scene;
        ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.SceneFailedToLoad, $"Scene failed: {scenePath}, current scenes: {GetCurrentScenes()}");
        throw new InvalidSceneException(scenePath);
    }

    private static IEnumerator WaitForSceneRootPreload(Scene scene)
    {
        // One after another: a root starts preloading when the one before it is done. Roots
        // without a SceneRoot are passed over.
        foreach (var root in scene.Roots.ToArray())
        {
            if (root.Get<SceneRoot>() is not { } sceneRoot) continue;
            sceneRoot.StartPreloading();
            yield return sceneRoot.WaitForPreloading();
        }
    }

    private static void ActivateObjects(Scene scene)
    {
        // Walks a copy, since waking objects may add or remove roots.
        foreach (var root in scene.Roots.ToArray()) root.Get<SceneObjectActivator>()?.Activate();
    }

    private IEnumerator LoadSceneAsyncWaitForInitComplete(SceneRoot root, string scenePath)
    {
        // Ends when the root is gone, has any result, or another scene is wanted. It does not tell
        // which; LoadSceneAsync asks IsWanted afterwards.
        while (root.Exists() && root.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.NotReady && _cancelEverythingButThisScene == scenePath)
            yield return null;
    }

    public void UnloadAllScenes() => UnloadOldScenes("");

    public void UnloadOldScenes(string sceneToKeep)
    {
        Log.Init?.Log($"Unloading {Scenes.All.Count} scenes");
        UnloadScenes(Globals.INIT_SCENE_PATH, sceneToKeep);
        // Only a main menu still being read ahead gets past this line, and only if it is not the
        // scene to keep.
        if (_mainMenuSceneLoader is not { IsDone: false } early || sceneToKeep == Globals.MAINMENU_SCENE_PATH) return;
        Log.Init?.Log("TEST FORCE UNLOAD");
        // Emptied first, so that LoadScene cannot pick up a load whose scene is to go as soon as
        // it arrives.
        _mainMenuSceneLoader = null;
        StartRoutine(RemoveAsyncLoadedScene(early));
    }

    /// The newest first.
    private static void UnloadScenes(params string[] scenesToKeep)
    {
        // A copy, because unloading changes the list being walked.
        foreach (var scene in Scenes.All.Reverse().ToArray())
        {
            if (scenesToKeep.Contains(scene.Path)) continue;
            Log.Init?.Log($"Unloading scene {scene.Path}");
            Scenes.Unload(scene);
        }
    }

    private static IEnumerator RemoveAsyncLoadedScene(SceneLoad loader)
    {
        // The scene can be unloaded only once its load has ended; a load that failed leaves none
        // to unload.
        yield return loader;
        if (loader.Scene is { } scene) Scenes.Unload(scene);
    }
}
