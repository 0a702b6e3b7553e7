using Game.Floor;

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
        if (!LocalPush.AreNotificationsEnabled) LocalPush.Send("devices/unregister", ("messageToken", _deviceToken));
        else if (!_session.IsDisposed) LocalPush.Send("devices/register", ("messageToken", _deviceToken), ("type", Settings.PushServiceType));
        else
        {
            Application.LogError("PushNotifications", "Can't perform request - session was disposed!");
            Application.Post(() => onError(-1, "session was disposed"));
            return;
        }
        Application.Post(() => onSuccess());
    }
}

/// Stands in for the publisher's service "push2", version 1. It pushes nothing.
internal static class LocalPush
{
    public static bool AreNotificationsEnabled => Settings.SimulatedPush != "off";

    /// What was asked last, for whoever wants to see it.
    public static (string Path, Dictionary<string, string> Fields) LastRequest { get; private set; }

    public static void Send(string path, params (string Name, string Value)[] fields) =>
        LastRequest = (path, fields.ToDictionary(field => field.Name, field => field.Value));
}
