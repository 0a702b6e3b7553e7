using Game.Floor;

namespace Game.App;

/// Finds out, once for the whole program, whether the crash reporter's service can run here.
public sealed class CrashReportInit : Component
{
    public enum InitState { Initializing, Ready, Failed }

    /// Read every frame by the analytics; written by whichever thread the check ends on.
    public static InitState State { get => (InitState)Volatile.Read(ref _state); set => Volatile.Write(ref _state, (int)value); }
    private static int _state;

    protected override void OnFirstFrame()
    {
        if (State == InitState.Ready) return;
        EngineConsole.Info("Initializing the crash-report service");
        CrashReporter.CheckAndFixDependencies().ContinueWith(Finish, TaskScheduler.Default);
    }

    private static void Finish(Task<CrashReporter.DependencyStatus> check)
    {
        var status = check.IsCompletedSuccessfully ? check.Result : CrashReporter.DependencyStatus.Unavailable;
        EngineConsole.Info($"Crash-report service: {status}");
        bool isUp = status == CrashReporter.DependencyStatus.Available;
        if (!isUp) EngineConsole.Error($"Could not resolve all dependencies of the crash-report service: {status}");
        State = isUp ? InitState.Ready : InitState.Failed;
    }
}
