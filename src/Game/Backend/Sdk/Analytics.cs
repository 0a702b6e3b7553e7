namespace Game.Backend.Sdk;

/// The publisher's analytics. What the game reports stays on this device, and is dropped.
public sealed class Analytics : AsyncService
{
    private static Analytics? _current;

    public Analytics(Session session)
    {
        ArgumentNullException.ThrowIfNull(session);
        _current = this;
    }

    public void Log(string name, Dictionary<string, object> parameters) => Application.LogInfo("Analytics", name);

    public static void LogStatic(string name, params IEnumerable<(string Name, object Value)> parameters) =>
        _current?.Log(name, parameters.ToDictionary(p => p.Name, p => p.Value));

    public static void LogPostInstallEventStatic(string name) => _current?.Log(name, []);

    protected override void Dispose(bool disposing)
    {
        if (_current == this) _current = null;
    }
}
