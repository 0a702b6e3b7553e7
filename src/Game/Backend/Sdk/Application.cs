using System.Collections.Concurrent;

namespace Game.Backend.Sdk;

/// The publisher's SDK as a whole. Its answers never come at once: they queue here, and arrive when the game asks for them.
public static class Application
{
    private static readonly ConcurrentQueue<Action> Events = new();
    private static bool _isInitialized, _isLogging;

    public static bool IsActive { get; private set; } = true;

    /// After everything that was posted.
    internal static event Action? Updated;

    public static void Initialize()
    {
        if (_isInitialized) return;
        _isInitialized = true;
        Preferences.Set(DeviceInfo.InstallationKey, DeviceInfo.InstallationId);
    }

    /// There are no requests to log.
    public static void EnableInternalLogger(bool logHttpRequests) => _isLogging = true;

    /// Runs what has been posted until now, on this thread.
    public static void Update()
    {
        for (int due = Events.Count; due > 0 && Events.TryDequeue(out var happening); due--)
            try { happening(); }
            catch (Exception error) { EngineConsole.Exception(error, "Publisher's SDK"); }
        Updated?.Invoke();
    }

    public static void Activate()
    {
        IsActive = true;
        Analytics.OnActivated();
    }

    public static void Suspend()
    {
        IsActive = false;
        Analytics.OnSuspended();
    }

    internal static void Post(Action happening) => Events.Enqueue(happening);

    internal static void LogError(string tag, string text) => EngineConsole.Error($"[{tag}] {text}");
    internal static void LogInfo(string tag, string text)
    {
        if (_isLogging) EngineConsole.Info($"[{tag}] {text}");
    }
}
