using System.Collections.Concurrent;

namespace Game.Floor;

/// The platform's crash reporter, where there is one: it hears what was logged before a crash, and what state the game was in.
public static partial class CrashReporter
{
    public enum DependencyStatus { Available, Unavailable }

    private static readonly ConcurrentDictionary<string, string> _customKeys = new();

    public static Action<string>? Listener { get; set; }
    public static string UserId { get; set; } = "";
    public static bool ReportUncaughtExceptionsAsFatal { get; set; }

    /// What a platform has to fetch before it can report. This device needs nothing.
    public static Func<Task<DependencyStatus>> CheckAndFixDependencies { get; set; } = () => Task.FromResult(DependencyStatus.Available);

    public static void Log(string line) => Listener?.Invoke(line);

    /// For errors that the game survives.
    public static void LogException(Exception error) => Log($"non-fatal: {error}");
    public static void SetCustomKey(string key, string value) => _customKeys[key] = value;
}
