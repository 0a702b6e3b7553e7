using Proto.TickTimer;

namespace LocalBackend;

/// Midnights go along with the player: what belongs to a date still does.
internal sealed class TimeZones : Chapter
{
    private readonly LuckyWheel _wheel;
    private readonly GameModes _modes;

    public TimeZones(Session session, LuckyWheel wheel, GameModes modes) : base(session) => (_wheel, _modes) = (wheel, modes);

    /// Answers whether the clocks differ.
    public bool Travel(int utcOffset)
    {
        long later = Local.UtcOffset - utcOffset;
        if (later == 0) return false;
        Local.UtcOffset = utcOffset;

        foreach (var held in Inventory.GameCurrencies) Move(held.TickTimerProgress, Records.RecordOf(held.CurrencyEnumId)?.TimedRefillRules?.TickTimer);
        foreach (var element in State.HomeBase.Cities.SelectMany(city => city.CityElements))
            Move(element.TotalizerTimer, Records.ObjectOf(element)?.TotalizerTiming);
        Move(_wheel.Held.TickTimer, _wheel.Rules?.Timing);
        foreach (var (slot, mode) in Records.Modes)
        {
            var progress = _modes.ProgressOf(slot);
            var boards = (Progress.LeaderBoardProgress?.Boards
                ?? []).Select(board => (Board: board,
                    Counted: mode?.Leaderboards.FirstOrDefault(counted => board.LeaderboardId == GameModes.BoardOf(counted, progress))))
                    .Where(found => found.Counted is not null).ToList();
            Move(progress.TickTimer, mode?.Timing);
            foreach (var (board, counted) in boards) board.LeaderboardId = GameModes.BoardOf(counted!, progress);
        }
        foreach (var group in Inventory.QuestGroupProgress.Where(group => group.TimeValidity?.To?.Seconds > 0))
        {
            group.TimeValidity.From.Seconds += later;
            group.TimeValidity.To.Seconds += later;
        }
        var gifts = Inventory.Rewards;
        if (gifts.DailyBonusCanCollectAt > 0) gifts.DailyBonusCanCollectAt += later;
        if (gifts.ScratchBonusLastCollectTime > 0) gifts.ScratchBonusLastCollectTime += later;
        return true;

        void Move(Progress? timer, Config? config)
        {
            if (timer is not { NextCycleAt: > 0 } || config?.Clock != Clock.PlayerClock) return;
            timer.StartTime += later;
            timer.LastUpdate += later;
            timer.NextTickAt += later;
            timer.NextCycleAt += later;
        }
    }
}
