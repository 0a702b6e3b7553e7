using System.Collections;

namespace Game.Floor;

/// The one way out of a fatal condition: every scene goes, and the start-up scene begins anew with fresh services.
public abstract partial class Shell
{
    private static bool _isRestartingGame;
    private static Host? _reloading;      // the world whose start-up scene is on its way

    /// Also after a restart that failed, until the next one.
    public static bool IsRestartingGame => _isRestartingGame;
    public static bool IsItSasfe => !_isRestartingGame && Instance is not null;

    public static void RestartGame(string debugReason, bool async)
    {
        if (_reloading == Host.Current) return;      // several calls often fail at once
        _reloading = Host.Current;
        CrashReporter.SetCustomKey("restarting", "true");
        _isRestartingGame = true;
        Log.Init?.Log("Restarting game");
        Log.Init?.Warning($"Begin tearing down the game, reason={debugReason}, scenes = {GetCurrentScenes()}");
        if (Instance is { } old) old.Host.Routines.StopAll(old);      // it lives until the new one opens, and would go on loading
        UnloadScenes(Globals.INIT_SCENE_PATH);
        Log.Init?.Warning("End tearing down the game");
        LogPersistentObjects();
        Log.Init?.Log($"Loading Init scene, scenes = {GetCurrentScenes()}");
        _ = Reload();
    }

    private static async Task Reload()
    {
        try
        {
            await LoadSceneAsyncAndActivateRootObjects();
            CrashReporter.SetCustomKey("restarting", "false");
            Log.Init?.Log("Completed Restart");
            _isRestartingGame = false;
        }
        catch (Exception error)
        {
            Log.Init?.Log("While restarting we got an exception. SWW to follow");
            CrashReporter.SetCustomKey("restarting", "exception_while_restarting");
            ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.RestartFailed, error.Message);
        }
        finally { _reloading = null; }
    }

    /// The new start-up object finds the old one gone, and its services with it.
    public static async Task LoadSceneAsyncAndActivateRootObjects()
    {
        var load = Scenes.Load(Globals.INIT_SCENE_PATH);
        var done = new TaskCompletionSource();
        load.Completed += _ => done.SetResult();
        await done.Task;
        Log.Init?.Log($"Init scene loading status= {(load.Error is null ? "Succeeded" : "Failed")}");
        if (load.Error is { } error) throw error;
        ActivateObjects(load.Scene!);
    }

    public static void LogPersistentObjects()
    {
        var kept = Host.Current.Scenes.Lasting.Roots.ToArray();
        Log.Init?.Log($"{kept.Length} root objects are kept across scene loads");
        foreach (var root in kept) Log.Init?.Log("  " + root.Name);
    }

    public static void RestartGameWithWait(string debugReason)
    {
        if (Instance is { } init) init.StartRoutine(WaitForAudio());
        else RestartGame(debugReason, true);

        IEnumerator WaitForAudio()
        {
            Log.Init?.Log($"Waiting for audio to finish loading, debug reason={debugReason}");
            while (GlobalAudioHandler.Instance?.IsLoadingBanksDone() == false) yield return null;
            Log.Init?.Log("Audio finished loading");
            RestartGame(debugReason, true);
        }
    }
}
