/*
 * Ends the process, loads the init scene and reports the build tag.
 */
using System.Diagnostics;

namespace Game.Floor;

public abstract partial class Shell
{
    public static void HardExit()
    {
        EngineConsole.Warning("HardExit() called");
        using var process = Process.GetCurrentProcess();
        process.Kill();
        // Kill only requests termination, so the wait keeps this thread from running on.
        process.WaitForExit();
        throw new InvalidOperationException("should never be reached");
    }

    public static void LoadInitScene()
    {
        // A scene already listed under that path isn't loaded again.
        if (!Scenes.All.Any(scene => scene.Path == Globals.INIT_SCENE_PATH)) Scenes.Load(Globals.INIT_SCENE_PATH, SceneMode.Beside);
    }

    public static string GetBuildRev() => MirethalBuildInfo.BuildTag;
}
