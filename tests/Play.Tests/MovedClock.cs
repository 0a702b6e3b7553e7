namespace Play.Tests;

/// Runs like any clock from a moment on, and can be set forward. Unless a test says otherwise, that moment is the same each day: much depends on the date.
internal sealed class MovedClock(DateTimeOffset? start = null) : TimeProvider
{
    private readonly DateTimeOffset _start = start ?? new(2026, 12, 24, 18, 0, 0, TimeSpan.Zero);
    private readonly long _begin = System.GetTimestamp();
    private TimeSpan _ahead, _setAhead;

    public void Wait(double hours) => _ahead += TimeSpan.FromHours(hours);

    /// No time passes.
    public void Set(double days) => _setAhead += TimeSpan.FromDays(days);

    public override DateTimeOffset GetUtcNow() => _start + System.GetElapsedTime(_begin) + _ahead + _setAhead;
    public override long GetTimestamp() => System.GetTimestamp() + (long)(_ahead.TotalSeconds * System.TimestampFrequency);
}
