using Proto;

namespace Game.Floor;

public static partial class TimeRangeExtension
{
    /// Until it begins, or, negative, since it ended; 0 in between.
    public static long TimeTillRange(this TimeRange timeRange, long now)
    {
        if (timeRange.To?.Seconds < now) return timeRange.To.Seconds - now;
        return now < timeRange.From?.Seconds ? timeRange.From.Seconds - now : 0;
    }
}
