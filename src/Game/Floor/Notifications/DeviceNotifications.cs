namespace Game.Floor;

/// Something that the system shows at its time, also while the game is closed.
public sealed record DeviceNotification
{
    public int Id { get; set; }
    public DateTime DeliveryTime { get; set; }      // local
    public string? Title { get; set; }
    public string Body { get; set; } = "";
    public string Group { get; set; } = "";
    public int BadgeNumber { get; set; }
    public string Data { get; set; } = "";
    public string SmallIcon { get; set; } = "";
}

/// The system's notifications. Where it has none, nothing comes.
public class DeviceNotifications
{
    private static DeviceNotifications? _active;

    public static DeviceNotifications Active
    {
        get => _active ??= Settings.SimulatedNotifications.Length > 0 ? new SimulatedNotifications()
            : Host.Current.TryPart<IDesktopNotices>(out var desktop) ? new DesktopNotifications(desktop, Host.Current) : new DeviceNotifications();
        set => _active = value;
    }

    public virtual bool Initialized => false;

    /// The one that the player opened the game by.
    public virtual DeviceNotification? LastRespondedNotification => null;

    public virtual void RequestPermission() { }
    public virtual DeviceNotification? CreateNotification() => null;
    public virtual void CancelNotification(int id) { }
    public virtual void ScheduleNotification(DeviceNotification notification) { }
}
