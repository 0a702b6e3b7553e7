namespace Game.Backend;

/// Registers the game with the platform's push service, and hands on what comes from there.
public static partial class ZarvoNotifications
{
    public enum Status { Unregistered, Pending, Registered }
    public enum ErrorType { InvalidState, SystemError, AuthorizationDeclined }

    public delegate void TokenReadyCallback(string deviceToken, bool enabled);
    public delegate void NotificationCallback(string payload);
    public delegate void ErrorCallback(ErrorType errorType, string message);

    private static readonly Lock _gate = new();

    // Shared with the platform's threads
    private static TokenReadyCallback? _tokenReceived;
    private static ErrorCallback? _registrationError;
    private static NotificationCallback? _notificationReceived;
    private static Status _status;
    private static string _cachedDeviceToken = "";
    private static bool _cachedEnabledState;

    private static ZarvoNotificationsAndroidProxy? _androidProxy;
    private static PushService? _androidServiceAdapter;
    private static NotificationsQueue? _heard;      // the queue whose events are listened to

    public static string Version => "2.6.1";

    public static void Register(TokenReadyCallback onTokenReceived, NotificationCallback onNotification, ErrorCallback onError)
    {
        ArgumentNullException.ThrowIfNull(onTokenReceived);
        ArgumentNullException.ThrowIfNull(onNotification);
        ArgumentNullException.ThrowIfNull(onError);
        Status status;
        lock (_gate)
        {
            status = _status;
            if (status != Status.Pending) (_tokenReceived, _notificationReceived, _registrationError) = (onTokenReceived, onNotification, onError);
            if (status == Status.Unregistered) _status = Status.Pending;
        }
        switch (status)
        {
            case Status.Registered: onTokenReceived(_cachedDeviceToken, _cachedEnabledState); break;
            case Status.Pending: onError(ErrorType.InvalidState, "Wrong state! Registration is pending!"); break;
            default: Connect(); break;
        }
    }

    private static void Connect()
    {
        NotificationsQueue.Init();
        _androidProxy ??= new ZarvoNotificationsAndroidProxy(TokenReceived, RegistrationFailed, NotificationReceived);
        if (_androidServiceAdapter is null)
        {
            if (PushService.CurrentActivity() is not { } activity)
            {
                lock (_gate) _status = Status.Unregistered;
                throw new InvalidOperationException("The activity context could not be obtained.");
            }
            _androidServiceAdapter = PushService.Create(activity, _androidProxy);
        }
        if (_heard != NotificationsQueue.Instance)
        {
            _heard = NotificationsQueue.Instance!;
            _heard.OnForeground += OnAndroidForeground;
            _heard.OnApplicationQuitEvent += ShutDown;
        }
        _androidServiceAdapter.Connect();
    }

    private static void Deliver(Action callback) => NotificationsQueue.Instance?.Enqueue(callback);

    private static void TokenReceived(string deviceToken, bool enabled)
    {
        TokenReadyCallback? callback;
        lock (_gate) (_status, _cachedDeviceToken, _cachedEnabledState, callback) = (Status.Registered, deviceToken, enabled, _tokenReceived);
        if (callback is not null) Deliver(() => callback(deviceToken, enabled));
    }

    /// Whoever wants to hear more registers again.
    private static void RegistrationFailed(ErrorType errorType, string message)
    {
        ErrorCallback? callback;
        lock (_gate)
        {
            callback = _registrationError;
            (_tokenReceived, _notificationReceived, _registrationError, _status) = (null, null, null, Status.Unregistered);
        }
        if (callback is not null) Deliver(() => callback(errorType, message));
    }

    private static void NotificationReceived(string payload)
    {
        NotificationCallback? callback;
        lock (_gate) callback = _notificationReceived;
        if (callback is not null) Deliver(() => callback(payload));
    }

    private static void OnAndroidForeground() => _androidServiceAdapter?.CheckActivityExtrasForClickedMessage();

    private static void ShutDown()
    {
        EngineConsole.Info("Disposing ZarvoNotifications service");
        _androidServiceAdapter?.Disconnect();
        (_androidProxy, _androidServiceAdapter, _heard) = (null, null, null);
    }
}

/// What the platform's service calls.
public sealed class ZarvoNotificationsAndroidProxy(Action<string, bool> _onTokenReceived, Action<ZarvoNotifications.ErrorType, string> _onError,
    Action<string> _onNotification) : INotificationListener
{
    public void OnTokenReceived(string deviceToken, bool isEnabled) => _onTokenReceived(deviceToken, isEnabled);
    public void OnRegistrationFailed(string errorMessage) => _onError(ZarvoNotifications.ErrorType.SystemError, errorMessage);
    public void OnNotification(string payload) => _onNotification(payload);
}
