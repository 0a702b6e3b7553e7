namespace LocalBackend;

/// Unix seconds that never run back. A device whose clock was set back is believed about how much time passes, not about what time it is.
internal sealed class BackendClock(TimeProvider time)
{
    private long _latest, _since = time.GetTimestamp();

    /// No calendar goes beyond the year 9999, and what a wrong clock has said once stays known.
    private static readonly long LastBelieved = new DateTimeOffset(9000, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();

    private long Device => Math.Min(time.GetUtcNow().ToUnixTimeSeconds(), LastBelieved);

    /// The device's own time at the latest moment: what a game closed now goes on from.
    public long DeviceThen { get; private set; }

    /// A file of before has no such time: it goes on from now.
    public void StartFrom(long latest, long deviceThen) => (_latest, DeviceThen, _since) = (latest, deviceThen > 0 ? deviceThen : Device, time.GetTimestamp());

    public long Now
    {
        get
        {
            // The timer of the program stands still while the device sleeps, and the clock may be set back while the game runs.
            long device = Device, ran = (long)time.GetElapsedTime(_since).TotalSeconds;
            long now = Math.Min(LastBelieved, Math.Max(device, _latest + Math.Max(ran, device - DeviceThen)));
            if (now > _latest || device != DeviceThen) StartFrom(now, device);
            return now;
        }
    }
}
