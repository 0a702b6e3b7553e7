using static Game.Floor.LocalizationEntries;

namespace Game.Floor;

/// Time spans. Units below the shown ones are dropped, not rounded.
public static partial class LocalizationGlobals
{
    /// At most two units: "3 d 4 h", "4 h 5 min".
    public static LocalizedKey ToLocalizedTimeFormat(long seconds, out object[] arguments)
    {
        var time = TimeSpan.FromSeconds(seconds);
        (var key, arguments) = time switch
        {
            { Days: >= 1 } => (TIME_DAY_HOURS, [time.Days, time.Hours]),
            { Hours: >= 1 } => (TIME_HOURS_MINUTES, [time.Hours, time.Minutes]),
            { Minutes: >= 1 } => (TIME_MINUTES_SECONDS, [time.Minutes, time.Seconds]),
            _ => (TIME_SECONDS, (object[])[time.Seconds]),
        };
        return key;
    }

    /// At most three units. A single day shows as hours.
    public static LocalizedKey ToLocalizedTimeFormat3(long seconds, out object[] arguments)
    {
        var time = TimeSpan.FromSeconds(seconds);
        int hours = time.Days * 24 + time.Hours;
        (var key, arguments) = time switch
        {
            { Days: >= 2 } => (TIME_DAY_HOUR_MINUTES, [time.Days, time.Hours, time.Minutes]),
            _ when hours >= 1 => (TIME_HOUR_MINUTES_SECONDS, [hours, time.Minutes, time.Seconds]),
            { Minutes: >= 1 } => (TIME_MINUTES_SECONDS, [time.Minutes, time.Seconds]),
            _ => (TIME_SECONDS, (object[])[time.Seconds]),
        };
        return key;
    }
}
