namespace Game.Floor;

/// A desktop keeps no reminders for a closed game. This shows them while the game runs, and another window is in front of it.
public sealed class DesktopNotifications : DeviceNotifications
{
    private const string WantedKey = "reminders";
    private const int Pause = 500;      // milliseconds

    private readonly IDesktopNotices _desktop;
    private readonly List<DeviceNotification> _scheduled = [];
    private readonly Timer _timer;      // no frames run while the window is minimised
    private DeviceNotification? _pressed;

    public DesktopNotifications(IDesktopNotices desktop, Host host)
    {
        _desktop = desktop;
        _timer = new Timer(_ => ShowDue());
        host.FrontChanged += OnFrontChanged;
    }

    public static bool AreWanted { get => Preferences.GetInt(WantedKey, otherwise: 1) != 0; set => Preferences.Set(WantedKey, value ? 1 : 0); }

    public bool AreShown => _desktop.AreShown;
    public override bool Initialized => AreShown && AreWanted;
    public override DeviceNotification? LastRespondedNotification => _pressed;

    public override void RequestPermission() => _ = _desktop.AreShown;      // it begins to look
    public override DeviceNotification CreateNotification() => new();

    public override void CancelNotification(int id)
    {
        lock (_scheduled) _scheduled.RemoveAll(known => known.Id == id);
    }

    public override void ScheduleNotification(DeviceNotification notification)
    {
        lock (_scheduled) _scheduled.Add(notification);
        _timer.Change(Pause, Pause);
    }

    /// Who is back sees for themselves. When they turn away, all is scheduled anew.
    private void OnFrontChanged(bool isInFront)
    {
        if (!isInFront)
        {
            _pressed = null;
            return;
        }
        _timer.Change(Timeout.Infinite, Timeout.Infinite);
        lock (_scheduled) _scheduled.Clear();
    }

    private void ShowDue()
    {
        var now = DateTime.Now;
        lock (_scheduled)
            foreach (var due in _scheduled.FindAll(known => known.DeliveryTime <= now))
            {
                _scheduled.Remove(due);
                _desktop.Show(due.Title ?? MirethalBuildInfo.ProductName, due.Body, () => _pressed = due);
            }
    }
}
