/*
 * Starts a scene's load before it is needed and later turns that load into a scene change.
 * PreloadScene leaves its SceneLoad in a slot that the caller passes by reference; LoadScene takes
 * it out again and runs ActivateSceneAsync on it, or falls back to a plain load if there is
 * nothing left to enter. Either way the path becomes the wanted scene and goes on the scene stack.
 */
using System.Collections;
using Game.Ui;

namespace Game.Floor;

/// A scene can be read ahead: it stands beside the others, asleep, until it is entered.
public abstract partial class Shell
{
    /// <summary>
    /// Static, so it can outlast the Shell that filled it; LoadScene therefore checks what it finds
    /// here before using it.
    /// </summary>
    private static SceneLoad? _mainMenuSceneLoader;
    private SceneLoad? _levelSceneLoader;      // nothing reads battles ahead

    public void LoadLevelScene(LoadingScreen.StartArgs? loadingScreenArgs, bool viewMode) =>
        LoadScene(Globals.LEVEL_SCENE_PATH, loadingScreenArgs, ref _levelSceneLoader, viewMode);
    public void LoadMainMenuScene(LoadingScreen.StartArgs? loadingScreenArgs) =>
        LoadScene(Globals.MAINMENU_SCENE_PATH, loadingScreenArgs, ref _mainMenuSceneLoader, false);

    public static void PreloadMainMenuScene()
    {
        PreloadScene(Globals.MAINMENU_SCENE_PATH, ref _mainMenuSceneLoader);
        Engine.Ui.Kit.Preload();
    }

    public static void PreloadScene(string scenePath, ref SceneLoad? sceneLoader)
    {
        EngineConsole.Info($"Preloading scene {scenePath}");
        sceneLoader = Scenes.Load(scenePath, SceneMode.Beside);
    }

    public void LoadScene(string scenePath, LoadingScreen.StartArgs? loadingScreenArgs, ref SceneLoad? sceneLoader, bool viewMode)
    {
        // The slot is emptied at once, so a load is entered one time at most, and the
        // UnloadOldScenes call further on cannot take it for a stray. A load still under way is
        // accepted; a finished one only while its scene is among the open ones.
        var loader = sceneLoader;
        sceneLoader = null;
        // It failed, was unloaded with other old scenes since, or belonged to a game that has ended.
        if (loader is null || loader.IsDone && !Scenes.All.Any(scene => scene == loader.Scene))
        {
            LoadScene(scenePath, loadingScreenArgs, viewMode);
            return;
        }
        Log.Init?.Log($"Activating preloaded scene {scenePath}");
        // Older loads still waiting for their scene to initialise compare against this path and
        // give up.
        _cancelEverythingButThisScene = scenePath;
        StartRoutine(ActivateSceneAsync(scenePath, loadingScreenArgs ?? new(), loader));
        PushSceneStack(scenePath);
    }

    private IEnumerator ActivateSceneAsync(string scenePath, LoadingScreen.StartArgs args, SceneLoad loader)
    {
        if (!args.DisableLoadingScreen) yield return ShowLoadingScreen(scenePath, args);
        // Runs behind the loading screen, if there is one, and spares the new scene by its path.
        UnloadOldScenes(scenePath);
        yield return null;
        loader.Completed += OnLoadingCompleted;
        EnterScene(scenePath);
        yield return LoadingScreen.LoadSceneAsyncWaitForLoader(loader);
        var scene = SceneOf(loader, scenePath);
        yield return WaitForSceneRootPreload(scene);
        ActivateObjects(scene);
        if (SceneRoot.Of(scene) is { } root) yield return LoadSceneAsyncWaitForInitComplete(root, scenePath);
        yield return null;
        Rozaru.Profiling.Get()?.EndLoad();
        if (!args.DisableLoadingScreen) yield return LoadingScreen.HideScreenAsync();
    }
}
