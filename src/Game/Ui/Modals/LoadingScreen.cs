using System.Collections;

namespace Game.Ui;

/// Covers the game while a scene loads.
public sealed class LoadingScreen : Component
{
    public sealed class StartArgs
    {
        public bool DisableLoadingScreen, ShowHint, IsCloudGame;
    }

    public static LoadingScreen Create(Scene scene) => new SceneObject("Loading screen", isRect: true, scene: scene).Add<LoadingScreen>();

    public IEnumerator ShowScreenAsync(StartArgs args) { yield break; }
    public IEnumerator LoadSceneAsyncWaitForLoader(SceneLoad load) { yield return load; }
    public IEnumerator HideScreenAsync() { yield break; }
}
