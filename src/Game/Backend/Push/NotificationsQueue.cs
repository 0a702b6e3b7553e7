namespace Game.Backend;

/// Brings what the platform's threads deliver to the main one.
public sealed class NotificationsQueue : Component
{
    private static NotificationsQueue? _instance;

    private readonly Lock _gate = new();
    private List<Action> _callbacks = [];

    public static NotificationsQueue? Instance => _instance.Exists() ? _instance : null;

    public event Action? OnForeground, OnApplicationQuitEvent;

    public static void Init()
    {
        if (Instance is not null) return;
        var holder = new SceneObject("ZarvoNotificationsEventsHandlersQueue");
        Host.Current.Scenes.KeepThroughLoads(holder);
        _instance = holder.Add<NotificationsQueue>();
    }

    /// From any thread.
    public void Enqueue(Action callback)
    {
        lock (_gate) _callbacks.Add(callback);
    }

    /// What comes meanwhile waits for the next frame.
    protected override void Update()
    {
        List<Action> due;
        lock (_gate)
        {
            if (_callbacks.Count == 0) return;
            (due, _callbacks) = (_callbacks, []);
        }
        foreach (var callback in due) callback();
    }

    protected override void OnEnabled() => Host.PausedChanged += OnPausedChanged;
    protected override void OnDisabled() => Host.PausedChanged -= OnPausedChanged;
    protected override void OnDestroyed() => OnApplicationQuitEvent?.Invoke();

    private void OnPausedChanged(bool isPaused)
    {
        if (!isPaused) OnForeground?.Invoke();
    }
}
