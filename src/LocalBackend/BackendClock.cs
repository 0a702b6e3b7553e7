using Core;

namespace LocalBackend;

/// Unix seconds that never run back. A device whose clock is behind is believed about how much time passes, not about what time it is, until the clock is right
/// again.
internal sealed class BackendClock(TimeProvider time)
{
    private const int MostSetbacks = 12;
    private const long Minute = 60;

    /// No calendar goes beyond the year 9999, and what a wrong clock has said once stays known.
    private static readonly long LastBelieved = new DateTimeOffset(9000, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();

    private readonly List<long> _ahead = [0];
    private long _latest, _since = time.GetTimestamp();

    private long Device => Math.Min(time.GetUtcNow().ToUnixTimeSeconds(), LastBelieved);

    /// How many seconds the game's time was ahead of the device's, from each time on that this was set back and isn't right again; the last is now.
    public IEnumerable<long> Ahead => _ahead.Skip(1);

    public void StartFrom(long latest, IEnumerable<long> ahead)
    {
        (_latest, _since) = (latest, time.GetTimestamp());
        _ahead.RemoveRange(1, _ahead.Count - 1);
        _ahead.AddRange(ahead);
    }

    public long Now
    {
        get
        {
            // The timer of the program stands still while the device sleeps, and the clock may be set back while the game runs.
            long device = Device, least = Math.Min(LastBelieved, _latest + (long)time.GetElapsedTime(_since).TotalSeconds);
            ForgetSetbacks(device, least);
            if (device + _ahead[^1] < least) SetBack(least - device);
            long now = Math.Min(LastBelieved, device + _ahead[^1]);
            if (now > _latest) (_latest, _since) = (now, time.GetTimestamp());
            return now;
        }
    }

    /// Those that the clock has made good since.
    private void ForgetSetbacks(long device, long least)
    {
        int fitting = _ahead.FindIndex(ahead => device + ahead >= least);
        if (fitting < 0) return;      // it was set back even further
        long leap = device + _ahead[fitting] - least;
        int kept = _ahead.FindIndex(ahead => LateClock.IsRightAgain(least - device - ahead, leap)) + 1;
        if (fitting > 0 && LateClock.IsWrongAgain(least - _ahead[fitting], leap)) kept = Math.Min(kept, fitting);
        _ahead.RemoveRange(kept, _ahead.Count - kept);
    }

    /// Clocks drift, too: that makes no other time.
    private void SetBack(long ahead)
    {
        if (_ahead.Count > MostSetbacks || _ahead.Count > 1 && ahead - _ahead[^1] < Minute) _ahead.RemoveAt(_ahead.Count - 1);
        _ahead.Add(ahead);
    }
}
