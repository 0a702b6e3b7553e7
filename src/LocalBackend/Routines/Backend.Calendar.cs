using Proto.TickTimer;
using Rule = Proto.TickTimer.Config.Types.Rule;

namespace LocalBackend;

/// The player's days and weeks, and timers that tick within them.
public sealed partial class Backend
{
    private const long Day = 24 * 3600;

    /// Days since 1970 where the player is.
    private long DayOf(long moment) => (moment + Local.UtcOffset) / Day;
    private long StartOfDay(long day) => day * Day - Local.UtcOffset;
    private long NextMidnight => StartOfDay(DayOf(Now) + 1);

    /// Weeks begin on Monday.
    private static long WeekOf(long day) => (day + 3) / 7;
    private static long FirstDayOf(long week) => week * 7 - 3;

    /// Moves a timer to now. Answers whether a tick has come, and how many cycles: absences of any length take one step.
    private (bool HasTicked, int Cycles) Advance(Progress timer, Config config)
    {
        int offset = config.Clock == Clock.PlayerClock ? Local.UtcOffset : 0;
        bool isNew = timer.StartTime == 0, hasTicked = !isNew && timer.NextTickAt > 0 && Now >= timer.NextTickAt;
        if (isNew) timer.StartTime = timer.LastUpdate = Now;
        if (!isNew && (timer.NextTickAt == 0 || Now < timer.NextTickAt)) return (false, 0);      // nothing has moved

        long start = timer.StartTime, end = 0;
        int cycles = 0;
        if (config.Rule != Rule.WithoutCycle)
        {
            long cycle = CycleAt(config.Rule, Now + offset);
            cycles = (int)Math.Max(0, cycle - CycleAt(config.Rule, timer.LastUpdate + offset));
            (start, end) = (StartOf(config.Rule, cycle) - offset, StartOf(config.Rule, cycle + 1) - offset);
        }
        long ticks = config.TickDuration > 0 ? (Now - start) / config.TickDuration : 0, next = config.TickDuration > 0 ? start + (ticks + 1) * config.TickDuration : end;
        timer.TicksElapsedInCurrentCycle = (int)ticks;
        timer.TotalCycles += cycles;
        timer.NextCycleAt = end;
        timer.NextTickAt = end > 0 ? Math.Min(next, end) : next;
        timer.LastUpdate = Now;
        return (hasTicked, cycles);
    }

    private static long CycleAt(Rule rule, long local) => rule switch
    {
        Rule.Weekly => WeekOf(local / Day),
        Rule.DayOfMonth => DateTimeOffset.FromUnixTimeSeconds(local) is var date ? date.Year * 12 + date.Month - 1 : 0,
        _ => local / Day,
    };

    private static long StartOf(Rule rule, long cycle) => rule switch
    {
        Rule.Weekly => FirstDayOf(cycle) * Day,
        Rule.DayOfMonth => new DateTimeOffset((int)(cycle / 12), (int)(cycle % 12) + 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds(),
        _ => cycle * Day,
    };
}
