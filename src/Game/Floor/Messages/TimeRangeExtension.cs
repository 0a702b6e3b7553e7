using Proto;

namespace Game.Floor;

/// Times in unix seconds. A window without one of its bounds is open on that side.
public static partial class TimeRangeExtension
{
    /// The end is outside.
    public static bool IsInRange(this TimeRange timeRange, long value) => !(timeRange.From?.Seconds > value) && !(timeRange.To?.Seconds <= value);
}
