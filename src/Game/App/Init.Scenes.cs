using System.Collections;

namespace Game.App;

/// Scenes are loaded beside the start-up scene; a stack remembers where the player came from.
public sealed partial class Init
{
    private readonly Stack<string> _sceneStack = new();
    private int _asyncLoadInProgress;
    private string _cancelEverythingButThisScene = "";

    public void PushSceneStack(string scenePath)
    {
        if (PeekSceneStack() == scenePath) return;
        _sceneStack.Push(scenePath);
        LogSceneStack();
    }

    public void PopSceneStack()
    {
        if (_sceneStack.TryPop(out _)) LogSceneStack();
    }

    public string PeekSceneStack() => _sceneStack.TryPeek(out var top) ? top : "";
    public string GetSceneStackString() => $"The scene stack is now: {string.Join(",", _sceneStack)}";
    private void LogSceneStack() => Log.SceneStack?.Log($"The scene stack is now: {string.Join(", ", _sceneStack)}");

    public void PopSceneStackAndLoad()
    {
        if (_sceneStack.Count < 2)
        {
            Log.SceneStack?.Warning("Scene stack is empty, was the scene stack popped one too many times?. Restarting game");
            _sceneStack.Clear();
            RestartGame("scene stack empty", true);
            return;
        }
        PopSceneStack();
        LoadScene(PeekSceneStack(), null, false);
    }

    public bool IsLoadingScene() => _asyncLoadInProgress > 0;

    public void LoadScene(string scenePath, bool viewMode) => LoadScene(scenePath, null, viewMode);

    public void LoadScene(string scenePath, LoadingScreen.StartArgs? loadingScreenArgs, bool viewMode)
    {
        Log.Init?.Log($"Loading scene {scenePath}");
        _cancelEverythingButThisScene = scenePath;
        StartRoutine(LoadSceneAsync(scenePath, loadingScreenArgs ?? new(), viewMode));
        _hasFlushedSinceSceneLoad = false;
    }

    public void LoadLevelScene(LoadingScreen.StartArgs? loadingScreenArgs, bool viewMode) => LoadScene(Globals.LEVEL_SCENE_PATH, loadingScreenArgs, viewMode);

    public void LoadMainMenuScene(LoadingScreen.StartArgs? loadingScreenArgs) => LoadScene(Globals.MAINMENU_SCENE_PATH, loadingScreenArgs, false);

    /// Reads ahead what the menu needs. It is built only when the player is there: it shows their documents.
    public static void PreloadMainMenuScene()
    {
        EngineConsole.Info($"Preloading scene {Globals.MAINMENU_SCENE_PATH}");
        Engine.Assets.Load<SceneTemplate>(Globals.MAINMENU_SCENE_PATH);
        Engine.Ui.Kit.Preload();
    }

    public bool ShouldShowHint(string scenePath) => (Rozaru.Player.Get() is { IsLoggedIn: true } player ? player.MetaGameSetup?.ClientFeatures?.ShowHintOnSceneChange ?? 0 : 0) switch
    {
        < 0 => false,
        > 0 => true,
        _ => scenePath == Globals.LEVEL_SCENE_PATH,
    };

    private IEnumerator LoadSceneAsync(string scenePath, LoadingScreen.StartArgs args, bool viewMode)
    {
        for (int frames = 0; _asyncLoadInProgress != 0; frames++)
        {
            if (frames % 100 == 0) Log.Init?.Log("Init: waiting for ongoing async load to finish...");
            yield return null;
        }
        _asyncLoadInProgress = 1;
        try
        {
            if (!args.DisableLoadingScreen)
            {
                args.ShowHint = ShouldShowHint(scenePath);
                yield return LoadingScreen.ShowScreenAsync(args);
            }
            if (MathF.Abs(Clock.Scale - 1) > 0.001f)
            {
                Log.Init?.Warning($"Entered Init scene with time scale != 1.0. Remaining timers: '{Rozaru.GameTime.Get()?.GetCurrentIds()}'. Resetting");
                Rozaru.GameTime.Get()?.Clear();
            }
            UnloadOldScenes();
            PushSceneStack(scenePath);

            var load = Scenes.Load(scenePath, SceneMode.Beside);
            yield return LoadingScreen.LoadSceneAsyncWaitForLoader(load);
            if (load.Scene is not { IsLoaded: true } scene)
            {
                ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.SceneFailedToLoad, $"Scene failed: {scenePath}, current scenes: {GetCurrentScenes()}");
                yield break;
            }
            Scenes.Active = scene;

            if (SceneRoot.Of(scene) is { } root)
            {
                root.StartPreloading();
                yield return root.WaitForPreloading();
                root.Activate();
                while (root.Exists() && root.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.NotReady)
                {
                    if (_cancelEverythingButThisScene != scenePath)
                    {
                        Log.Init?.Warning($"LoadSceneAsync: scene cancel during IsAsyncInitComplete: {_cancelEverythingButThisScene} != {scenePath}");
                        yield break;
                    }
                    yield return null;
                }
                if (root.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Failed)
                {
                    Log.Init?.Warning($"LoadSceneAsync: IsAsyncInitComplete failed: {SceneRoot.InitCompleteResult.Failed}");
                    yield break;
                }
            }
            if (viewMode) GlobalAudioHandler.Instance?.SetViewModeAudio();
            yield return null;
            if (!args.DisableLoadingScreen) yield return LoadingScreen.HideScreenAsync();
        }
        finally { _asyncLoadInProgress = 0; }
    }

    private static void UnloadOldScenes()
    {
        var scenes = Host.Current.Scenes;
        Log.Init?.Log($"Unloading {scenes.All.Count} scenes");
        foreach (var scene in scenes.All.Reverse().ToArray())
        {
            if (scene.Name == Globals.NameOf(Globals.INIT_SCENE_PATH)) continue;
            Log.Init?.Log($"Unloading scene {scene.Name}");
            scenes.Unload(scene);
        }
    }
}
