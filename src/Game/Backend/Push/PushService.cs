using Game.Floor;

namespace Game.Backend;

/// Hears from the platform's push service, on any thread.
public interface INotificationListener
{
    void OnTokenReceived(string deviceToken, bool isEnabled);
    void OnRegistrationFailed(string errorMessage);
    void OnNotification(string payload);
}

/// The platform's push service. A desktop has none, and says so.
public class PushService(INotificationListener listener)
{
    /// What the game runs in, for the service. None: it can't be reached now.
    public static Func<object?> CurrentActivity { get; set; } = () => Host.Current;

    public static Func<object, INotificationListener, PushService> Create { get; set; } = (_, listener) =>
        Settings.SimulatedPush.Length > 0 ? new SimulatedPushService(listener) : new PushService(listener);

    protected INotificationListener Listener { get; } = listener;

    public virtual void Connect() => Listener.OnRegistrationFailed("This device has no push service.");
    public virtual void Disconnect() { }

    /// Was the game opened by a message?
    public virtual void CheckActivityExtrasForClickedMessage() { }
}

/// Answers as the service of a phone would: from another thread, after a moment.
public sealed class SimulatedPushService(INotificationListener listener) : PushService(listener)
{
    public override void Connect() => Task.Run(async () =>
    {
        await Task.Delay(200);
        if (Settings.SimulatedPush == "refused") Listener.OnRegistrationFailed("The push service is out of order.");
        else Listener.OnTokenReceived(Guid.NewGuid().ToString("N"), Settings.SimulatedPush != "off");
    });
}
