namespace Play.Tests;

/// Runs like any clock from a moment on, and can be set forward.
internal sealed class MovedClock(DateTimeOffset start) : TimeProvider
{
    private readonly long _begin = System.GetTimestamp();
    private TimeSpan _ahead;

    public void Wait(double hours) => _ahead += TimeSpan.FromHours(hours);

    public override DateTimeOffset GetUtcNow() => start + System.GetElapsedTime(_begin) + _ahead;
    public override long GetTimestamp() => System.GetTimestamp() + (long)(_ahead.TotalSeconds * System.TimestampFrequency);
}
