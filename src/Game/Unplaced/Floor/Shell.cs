/*
 * Gathers application-level helpers: killing the process, loading the first scene, and putting
 * pictures on renderers and images. The sprite overloads that take a reference pass its address on
 * to the one that takes a string. Pictures may arrive after a wait, so the target is checked again
 * before it is touched. Callbacks are not certain to run, because a vanished target ends the work
 * silently.
 */
using System.Collections;
using System.Diagnostics;
using Engine.Ui;
using Game.Ui;
using Proto.Vantor;

namespace Game.Floor;

public abstract partial class Shell
{
    public static void HardExit()
    {
        EngineConsole.Warning("HardExit() called");
        using var process = Process.GetCurrentProcess();
        process.Kill();
        // Kill only requests the end, so this waits for it and keeps control from going back to
        // the caller.
        process.WaitForExit();
        throw new InvalidOperationException("should never be reached");
    }

    public static void LoadInitScene()
    {
        // Compares paths first, so that a scene already listed is not loaded a second time.
        if (!Scenes.All.Any(scene => scene.Path == Globals.INIT_SCENE_PATH)) Scenes.Load(Globals.INIT_SCENE_PATH, SceneMode.Beside);
    }

    public static string GetBuildRev() => MirethalBuildInfo.BuildTag;

    public string GetSceneStackString() => $"The scene stack is now: {string.Join(",", _sceneStack)}";

    public void LoadSpriteFromAddress(SpriteRenderer spriteRenderer, string id, Action? completed = null, bool releaseAfterLoad = false)
    {
        // With a cached sprite all happens within this call: completed runs before it returns, and
        // releaseAfterLoad plays no part.
        if (Cached(id) is { } known)
        {
            spriteRenderer.Sprite = known;
            completed?.Invoke();
            return;
        }
        LoadSprite(id, sprite =>
        {
            // After a failed load or with the renderer gone, completed is not called, so do not
            // rely on it to learn that loading has ended.
            if (sprite is null || !spriteRenderer.Exists()) return;
            spriteRenderer.Sprite = sprite;
            completed?.Invoke();
        }, releaseAfterLoad);
    }

    public void LoadSpriteFromAddress(SpriteRenderer spriteRenderer, SpriteRef spriteRef, Action? completed = null, bool releaseAfterLoad = false) =>
        LoadSpriteFromAddress(spriteRenderer, spriteRef.Address, completed, releaseAfterLoad);

    public void LoadSpriteFromAddress(Image image, SpriteRef spriteRef, Action? completed = null, bool releaseAfterLoad = false) =>
        LoadSpriteFromAddress(image, spriteRef.Address, completed, releaseAfterLoad);

    public void LoadSpriteFromAddress(Image image, AssetReference reference, Action? completed = null, bool releaseAfterLoad = false) =>
        LoadSpriteFromAddress(image, reference.Address, completed, releaseAfterLoad);

    /// A picture whose colours and transparency are two files.
    public void LoadSplitAlphaImageFromAddress(Image image, string imageName, Action<bool>? onResult)
    {
        StartRoutine(Load());

        IEnumerator Load()
        {
            // The task is polled once a frame from the routine, which keeps the work on the image
            // inside the routine.
            var load = SplitAlphaImage.LoadAsyncFromAddress(imageName);
            while (!load.IsCompleted) yield return null;
            // A failure is reported even if the image has gone meanwhile.
            if (!load.IsCompletedSuccessfully)
                ErrorBroker.SilentClientError(ErrorBroker.ClientErrorCode.ResourceError, $"Unable to load split alpha image {imageName}", load.Exception);
            // With the image gone, onResult is not called; otherwise it gets true or false.
            if (!image.Exists()) yield break;
            if (load.IsCompletedSuccessfully) SplitAlphaImage.ApplyToUiImage(load.Result.Color, load.Result.Alpha, image);
            onResult?.Invoke(load.IsCompletedSuccessfully);
        }
    }
}
