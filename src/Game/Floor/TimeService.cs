namespace Game.Floor;

/// The device's clock in whole seconds, read once a frame so that everybody compares with the same second.
public sealed class TimeService : Service
{
    private const float ShortestStep = 0.5f;      // seconds between readings that nobody forces

    /// Scripts set it ahead together with the backend's.
    public static TimeProvider Device { get; set; } = TimeProvider.System;

    private long _unixTimeThisFrame;
    private double _lastUnixTimeGet;

    public override void OnInitService()
    {
        UpdateUnixTime(true);
        SignalReady();
    }

    public override void OnDestroyService() { }

    public long GetUnixTime()
    {
        UpdateUnixTime(false);
        return _unixTimeThisFrame;
    }

    public void Update(bool force) => UpdateUnixTime(force);

    public void UpdateUnixTime(bool force)
    {
        double now = Clock.RealTime;
        if (!force && now - _lastUnixTimeGet <= ShortestStep) return;
        _unixTimeThisFrame = Device.GetUtcNow().ToUnixTimeSeconds();
        _lastUnixTimeGet = now;
    }
}
