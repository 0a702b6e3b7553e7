using Proto.TickTimer;
using Rule = Proto.TickTimer.Config.Types.Rule;

namespace LocalBackend;

/// The player's days and weeks, and timers that tick within them.
internal sealed class Calendar(Session session)
{
    public const long Day = 24 * 3600;

    /// The player's first day is 0.
    public long DayOfPlayer => Today - DayOf(session.Account.TamperLog?.CreatedTime ?? session.Now);

    /// The same as clients show it: they put the beginning, too, on the date that it had where the player is now.
    public long DayOnClients =>
        (session.Now + session.Local.UtcOffset) / Day - ((session.Account.TamperLog?.CreatedTime ?? session.Now) + session.Local.UtcOffset) / Day;

    /// Days since 1970 where the player is. Who travels west waits for the next one: no date comes twice.
    public long Today => session.Local.Today;

    public long StartOfDay(long day) => day * Day - session.Local.UtcOffset;
    public long NextMidnight => StartOfDay(Today + 1);

    /// Now by the player's calendar.
    public long NowOfPlayer => Math.Max(session.Now, StartOfDay(Today));

    public DateTimeOffset Date => DateTimeOffset.FromUnixTimeSeconds(NowOfPlayer + session.Local.UtcOffset);

    /// Days since 1970 where the player began, and everybody else lives.
    public long DayOf(long moment) => (moment + session.Local.FirstUtcOffset) / Day;

    public void Settle() => session.Local.Today = Math.Max(session.Local.Today, (session.Now + session.Local.UtcOffset) / Day);

    /// Weeks begin on Monday.
    public static long WeekOf(long day) => (day + 3) / 7;

    public static long FirstDayOf(long week) => week * 7 - 3;

    /// Moves a timer to now. Answers whether a tick has come, and how many cycles: absences of any length take one step.
    public (bool HasTicked, int Cycles) Advance(Progress timer, Config config)
    {
        var (now, offset) = config.Clock == Clock.PlayerClock ? (NowOfPlayer, session.Local.UtcOffset) : (session.Now, 0);
        bool isNew = timer.StartTime == 0, hasTicked = !isNew && timer.NextTickAt > 0 && now >= timer.NextTickAt;
        if (isNew) timer.StartTime = timer.LastUpdate = now;
        if (!isNew && (timer.NextTickAt == 0 || now < timer.NextTickAt)) return (false, 0);      // nothing has moved

        long start = timer.StartTime, end = 0;
        int cycles = 0;
        if (config.Rule != Rule.WithoutCycle)
        {
            long cycle = CycleAt(config.Rule, now + offset);
            cycles = (int)Math.Max(0, cycle - CycleAt(config.Rule, timer.LastUpdate + offset));
            (start, end) = (StartOf(config.Rule, cycle) - offset, StartOf(config.Rule, cycle + 1) - offset);
        }
        long ticks = config.TickDuration > 0 ? (now - start) / config.TickDuration : 0,
            next = config.TickDuration > 0 ? start + (ticks + 1) * config.TickDuration : end;
        timer.TicksElapsedInCurrentCycle = (int)ticks;
        timer.TotalCycles += cycles;
        timer.NextCycleAt = end;
        timer.NextTickAt = end > 0 ? Math.Min(next, end) : next;
        timer.LastUpdate = now;
        return (hasTicked, cycles);
    }

    public static long CycleAt(Rule rule, long local) => rule switch
    {
        Rule.Weekly => WeekOf(local / Day),
        Rule.DayOfMonth => DateTimeOffset.FromUnixTimeSeconds(local) is var date ? date.Year * 12 + date.Month - 1 : 0,
        _ => local / Day,
    };

    public static long StartOf(Rule rule, long cycle) => rule switch
    {
        Rule.Weekly => FirstDayOf(cycle) * Day,
        Rule.DayOfMonth => new DateTimeOffset((int)(cycle / 12), (int)(cycle % 12) + 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds(),
        _ => cycle * Day,
    };
}
