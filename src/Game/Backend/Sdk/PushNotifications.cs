namespace Game.Backend.Sdk;

/// Tells the publisher where messages for this device go.
public sealed class PushNotifications : AsyncService
{
    public delegate void SuccessCallback();
    public delegate void ErrorCallback(int code, string message);

    private readonly Session _session;
    private readonly string _deviceToken;

    public PushNotifications(Session session, string deviceToken)
    {
        ArgumentNullException.ThrowIfNull(session);
        ArgumentNullException.ThrowIfNull(deviceToken);
        (_session, _deviceToken) = (session, deviceToken);
    }

    /// Takes the device off the list when its player wants no messages.
    public void RegisterDevice(SuccessCallback onSuccess, ErrorCallback onError)
    {
        Check(onSuccess, onError, nameof(onError));
        if (!LocalPush.AreNotificationsEnabled) Answer(LocalPush.Send("devices/unregister", ("messageToken", _deviceToken)), onSuccess, onError);
        else if (!_session.IsDisposed) Answer(LocalPush.Send("devices/register", ("messageToken", _deviceToken), ("type", Settings.PushServiceType)), onSuccess, onError);
        else
        {
            Application.LogError("PushNotifications", "Can't perform request - session was disposed!");
            Answer((-1, "session was disposed"), onSuccess, onError);
        }
    }

    private static void Answer((int Code, string Message)? fault, SuccessCallback onSuccess, ErrorCallback onError) => Application.Post(() =>
    {
        if (fault is { } wrong) onError(wrong.Code, wrong.Message);
        else onSuccess();
    });
}

/// Stands in for the publisher's service "push2", version 1. It pushes nothing.
internal static class LocalPush
{
    public static bool AreNotificationsEnabled => Settings.SimulatedPush != "off";

    /// What was asked last, for whoever wants to see it.
    public static (string Path, Dictionary<string, string> Fields) LastRequest { get; private set; }

    /// None, or what went wrong.
    public static (int Code, string Message)? Fault { get; set; }

    public static (int, string)? Send(string path, params (string Name, string Value)[] fields)
    {
        LastRequest = (path, fields.ToDictionary(field => field.Name, field => field.Value));
        return Fault;
    }
}
