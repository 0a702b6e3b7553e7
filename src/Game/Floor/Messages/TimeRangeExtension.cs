using Proto;

namespace Game.Floor;

/// Times in unix seconds.
public static partial class TimeRangeExtension
{
    /// The end is outside.
    public static bool IsInRange(this TimeRange timeRange, long value) => timeRange.From.Seconds <= value && value < timeRange.To.Seconds;
}
