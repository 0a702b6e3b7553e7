using Proto;

namespace Game.Floor;

/// Times in unix seconds.
public static class TimeRangeExtension
{
    /// The end is outside.
    public static bool IsInRange(this TimeRange timeRange, long value) => timeRange.From.Seconds <= value && value < timeRange.To.Seconds;

    /// Until it begins, or, negative, since it ended; 0 in between.
    public static long TimeTillRange(this TimeRange timeRange, long now)
    {
        if (timeRange.To.Seconds < now) return timeRange.To.Seconds - now;
        return now < timeRange.From.Seconds ? timeRange.From.Seconds - now : 0;
    }
}
