/*
 * Gives log lines a session id that is kept in Preferences, so it outlives a restart of the game.
 * The constructor and Application.Activate renew the id after a long absence, while suspending and
 * disposing note when the player was last seen. The static methods reach the newest instance
 * through _current and do nothing without one.
 */
namespace Game.Backend.Sdk;

/// The publisher's analytics. What the game reports stays on this device, and is dropped.
public sealed class Analytics : AsyncService
{
    internal const string SessionKey = "Analytics::Impl.session_id", SeenKey = "Analytics::Impl.session_seen";
    private const int SessionExpiry = 600;      // seconds away

    private static Analytics? _current;

    public Analytics(Session session)
    {
        ArgumentNullException.ThrowIfNull(session);
        _current = this;
        GoOn();
    }

    private static int Now => (int)DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    internal static void OnActivated()
    {
        // Logged before GoOn, so this line still carries the id of the session that was left.
        _current?.Log("App Comes Foreground", []);
        _current?.GoOn();
    }

    internal static void OnSuspended()
    {
        _current?.Log("App Goes Background", []);
        Preferences.Set(SeenKey, Now);
    }

    /// Who comes back soon is still in the same session.
    private void GoOn()
    {
        // Left at second 1000, a return at 1599 keeps the session and one at 1600 starts another.
        if (!Preferences.Has(SessionKey) || Now - Preferences.GetInt(SeenKey) >= SessionExpiry)
        {
            // Stored before the log call, which reads the id back from Preferences.
            Preferences.Set(SessionKey, Guid.NewGuid().ToString("N"));
            Log("session_started", []);
        }
        Preferences.Set(SeenKey, Now);
    }

    public void Log(string name, Dictionary<string, object> parameters) => Application.LogInfo("Analytics", $"{name} in {Preferences.Get(SessionKey)}");

    public static void LogStatic(string name, params IEnumerable<(string Name, object Value)> parameters) =>
        _current?.Log(name, parameters.ToDictionary(p => p.Name, p => p.Value));

    public static void LogPostInstallEventStatic(string name) => _current?.Log(name, []);

    protected override void Dispose(bool disposing)
    {
        // A newer instance may have taken over; disposing the older one must not silence it.
        if (_current != this) return;
        Preferences.Set(SeenKey, Now);
        _current = null;
    }
}
