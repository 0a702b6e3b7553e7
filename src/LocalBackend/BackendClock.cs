namespace LocalBackend;

/// Unix seconds that never run back: set back, the device's clock stands still between sessions and goes on while the game runs.
internal sealed class BackendClock(TimeProvider time)
{
    private long _floor, _since = time.GetTimestamp();

    public void StartFrom(long latest) => (_floor, _since) = (latest, time.GetTimestamp());

    public long Now
    {
        get
        {
            long device = time.GetUtcNow().ToUnixTimeSeconds(), known = _floor + (long)time.GetElapsedTime(_since).TotalSeconds;
            if (device <= known) return known;
            StartFrom(device);
            return device;
        }
    }
}
