namespace Game.Backend;

public static partial class ZarvoNotifications
{
    /// As after a new start of the program, for tests.
    internal static void Reset()
    {
        lock (_gate) (_tokenReceived, _notificationReceived, _registrationError, _status) = (null, null, null, Status.Unregistered);
        (_androidProxy, _androidServiceAdapter) = (null, null);
    }
}
