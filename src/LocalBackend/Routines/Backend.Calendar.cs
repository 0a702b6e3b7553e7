/*
 * Works out the player's dates and moves timers along them. SettleDate keeps Local.Today from
 * going back, and the other dates derive from it. Advance brings one timer to the present, using
 * CycleAt to number a day, week or month and StartOf to turn that number back into a time. Travel
 * shifts what is tied to the player's midnights when the UTC offset changes, and settles at the
 * end, when all of it has moved.
 */
using Proto.TickTimer;
using Rule = Proto.TickTimer.Config.Types.Rule;

namespace LocalBackend;

/// The player's days and weeks, and timers that tick within them.
public sealed partial class Backend
{
    private const long Day = 24 * 3600;

    /// Days since 1970 where the player is. Who travels west waits for the next one: no date comes twice.
    private long Today => Local.Today;
    /// <summary>
    /// From local midnight to UTC: with an offset of 7200, day 100 starts at 8,640,000 - 7200 =
    /// 8,632,800.
    /// </summary>
    private long StartOfDay(long day) => day * Day - Local.UtcOffset;
    private long NextMidnight => StartOfDay(Today + 1);

    /// Now by the player's calendar.
    private long NowOfPlayer => Math.Max(Now, StartOfDay(Today));
    /// <summary>
    /// Its fields read as the player's local date and time, though its own offset says UTC.
    /// </summary>
    private DateTimeOffset Date => DateTimeOffset.FromUnixTimeSeconds(NowOfPlayer + Local.UtcOffset);

    /// Days since 1970 where the player began, and everybody else lives.
    private long DayOf(long moment) => (moment + Local.FirstUtcOffset) / Day;

    private void SettleDate() => Local.Today = Math.Max(Local.Today, (Now + Local.UtcOffset) / Day);

    /// Midnights go along with the player: what belongs to a date still does.
    private void Travel(int utcOffset)
    {
        // From 7200 to -18000 this is 25200: midnight comes seven hours later. Going east makes it
        // negative.
        long later = Local.UtcOffset - utcOffset;
        if (later == 0) return;
        Local.UtcOffset = utcOffset;

        foreach (var held in Inventory.GameCurrencies) Move(held.TickTimerProgress, RecordOf(held.CurrencyEnumId)?.TimedRefillRules?.TickTimer);
        foreach (var element in State.HomeBase.Cities.SelectMany(city => city.CityElements)) Move(element.TotalizerTimer, ObjectOf(element)?.TotalizerTiming);
        Move(SpinProgress.TickTimer, WheelRules?.Timing);
        foreach (var (slot, mode) in Modes)
        {
            var progress = ProgressOf(slot);
            // Boards are matched while the timer still has its old times, as BoardOf is given that
            // progress. ToList makes the search happen here; put off, it would run after Move.
            var boards = (Progress.LeaderBoardProgress?.Boards ?? []).Select(board => (Board: board, Counted: mode?.Leaderboards.FirstOrDefault(counted => board.LeaderboardId == BoardOf(counted, progress)))).Where(found => found.Counted is not null).ToList();
            Move(progress.TickTimer, mode?.Timing);
            foreach (var (board, counted) in boards) board.LeaderboardId = BoardOf(counted!, progress);
        }
        foreach (var group in Inventory.QuestGroupProgress.Where(group => group.TimeValidity?.To?.Seconds > 0))
        {
            group.TimeValidity.From.Seconds += later;
            group.TimeValidity.To.Seconds += later;
        }
        var gifts = Inventory.Rewards;
        if (gifts.DailyBonusCanCollectAt > 0) gifts.DailyBonusCanCollectAt += later;
        if (gifts.ScratchBonusLastCollectTime > 0) gifts.ScratchBonusLastCollectTime += later;
        Settle();

        void Move(Progress? timer, Config? config)
        {
            // Timers without a next cycle, and those on another clock, don't depend on the
            // player's midnight and stay.
            if (timer is not { NextCycleAt: > 0 } || config?.Clock != Clock.PlayerClock) return;
            timer.StartTime += later;
            timer.LastUpdate += later;
            timer.NextTickAt += later;
            timer.NextCycleAt += later;
        }
    }

    /// Weeks begin on Monday.
    private static long WeekOf(long day) => (day + 3) / 7;
    /// <summary>
    /// Undoes WeekOf: day 0 was a Thursday, so day 4 is the first Monday; (4 + 3) / 7 = 1, and 1 *
    /// 7 - 3 = 4.
    /// </summary>
    private static long FirstDayOf(long week) => week * 7 - 3;

    /// Moves a timer to now. Answers whether a tick has come, and how many cycles: absences of any length take one step.
    private (bool HasTicked, int Cycles) Advance(Progress timer, Config config)
    {
        var (now, offset) = config.Clock == Clock.PlayerClock ? (NowOfPlayer, Local.UtcOffset) : (Now, 0);
        // A StartTime of 0 marks a timer that has not begun: its first call sets it up and answers
        // no tick and no cycles.
        bool isNew = timer.StartTime == 0, hasTicked = !isNew && timer.NextTickAt > 0 && now >= timer.NextTickAt;
        if (isNew) timer.StartTime = timer.LastUpdate = now;
        if (!isNew && (timer.NextTickAt == 0 || now < timer.NextTickAt)) return (false, 0);      // nothing has moved

        long start = timer.StartTime, end = 0;
        int cycles = 0;
        if (config.Rule != Rule.WithoutCycle)
        {
            long cycle = CycleAt(config.Rule, now + offset);
            // Counts the borders crossed, not full lengths: from Sunday evening to Monday morning
            // is one weekly cycle. A clock that went back gives 0.
            cycles = (int)Math.Max(0, cycle - CycleAt(config.Rule, timer.LastUpdate + offset));
            (start, end) = (StartOf(config.Rule, cycle) - offset, StartOf(config.Rule, cycle + 1) - offset);
        }
        // With a start of 0 and ticks of 3600, a now of 9000 gives 2 ticks and the next at 10800.
        // Without a tick duration the end of the cycle is the only tick.
        long ticks = config.TickDuration > 0 ? (now - start) / config.TickDuration : 0, next = config.TickDuration > 0 ? start + (ticks + 1) * config.TickDuration : end;
        timer.TicksElapsedInCurrentCycle = (int)ticks;
        timer.TotalCycles += cycles;
        timer.NextCycleAt = end;
        // The end of a cycle cuts its last tick short. Without cycles the end is 0 and sets no
        // limit.
        timer.NextTickAt = end > 0 ? Math.Min(next, end) : next;
        timer.LastUpdate = now;
        return (hasTicked, cycles);
    }

    private static long CycleAt(Rule rule, long local) => rule switch
    {
        Rule.Weekly => WeekOf(local / Day),
        Rule.DayOfMonth => DateTimeOffset.FromUnixTimeSeconds(local) is var date ? date.Year * 12 + date.Month - 1 : 0,
        _ => local / Day,
    };

    /// <summary>
    /// Undoes CycleAt: March 2024 is 2024 * 12 + 2 = 24290, and 24290 / 12 = 2024 with a remainder
    /// of 2 gives month 3 again.
    /// </summary>
    private static long StartOf(Rule rule, long cycle) => rule switch
    {
        Rule.Weekly => FirstDayOf(cycle) * Day,
        Rule.DayOfMonth => new DateTimeOffset((int)(cycle / 12), (int)(cycle % 12) + 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds(),
        _ => cycle * Day,
    };
}
