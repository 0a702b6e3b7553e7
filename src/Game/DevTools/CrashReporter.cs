namespace Game.DevTools;

/// The platform's crash reporter, where there is one: it hears what was logged before a crash.
public static class CrashReporter
{
    public static Action<string>? Listener { get; set; }

    public static void Log(string line) => Listener?.Invoke(line);
}
