using Proto.ClientStateSnapshot;
using Proto.Player.PlayerHomeBase;

namespace LocalBackend;

/// What time has changed since the last operation, and when it changes the next thing.
public sealed partial class Backend
{
    /// Each by a moment of its own that the documents hold: settling twice at the same moment changes nothing.
    private void Settle()
    {
        SettleDate();
        SettleSeason();
        SettleClan();
        SettleBalances();
        SettleCity();
        SettleModes();
        SettleModeBoards();
        SettleArenaKeys();
        SettleDay();
        SettleModifiers();
        SettleWheel();
        SettleQuests();
        SettleShop();
        SettleInbox();
        Finish();
    }

    /// What follows from changes, by operations or by time. Asked before replies are made, more than once.
    private void Finish()
    {
        OpenFeatures();
        MarkReadyAbilities();
        SettlePacks();
        Progress.AdBanners = DescribeBannerShops();
        SettleThemedWeek();
        SettleLines();
        MeasureQuests();
        SettleLetters();
    }

    /// When clients should ask again. A subsystem without such a moment is left out.
    private IEnumerable<SnapshotSubsystemRefreshTime> RefreshTimes()
    {
        return
        [
            .. At(Subsystem.ActiveGameModes, Progress.SlotProgress.Select(entry => entry.Progress?.TickTimer?.NextTickAt ?? 0)),
            .. At(Subsystem.ActiveDailySpin, [Progress.DailySpinProgress?.TickTimer?.NextTickAt ?? 0]),
            .. At(Subsystem.Shop, [NextMidnight]),
            .. At(Subsystem.HomeBaseMetaData, CityMoments()),
            .. At(Subsystem.Quests, Inventory.QuestGroupProgress.Select(group => group.TimeValidity?.To?.Seconds ?? 0).Concat(Inventory.QuestLineProgress.Select(line => line.StartAt))),
            .. At(Subsystem.Currencies, Inventory.GameCurrencies.Select(held => held.TickTimerProgress?.NextCycleAt ?? 0)),
            .. At(Subsystem.Inventory, [NextMidnight]),
        ];

        IEnumerable<SnapshotSubsystemRefreshTime> At(Subsystem subsystem, IEnumerable<long> moments)
        {
            long next = moments.Where(moment => moment > Now).DefaultIfEmpty().Min();
            if (next > 0) yield return new SnapshotSubsystemRefreshTime { Subsystem = subsystem, RefreshTimestamp = next };
        }
    }

    private IEnumerable<long> CityMoments()
    {
        foreach (var element in State.HomeBase.Cities.SelectMany(city => city.CityElements))
        {
            yield return FindTimer(element.Timer)?.FinishAt ?? 0;
            yield return FindTimer(element.ProducingTimer)?.FinishAt ?? 0;
            if (LevelOf(element)?.Mine is { } mine && FindTimer(element.ProducingTimer) is { PausedAt: 0 } work)
                foreach (long period in mine.Yields.Select(yield => (long)yield.Duration).Where(period => period > 0)) yield return work.StartTime + ((Now - work.StartTime) / period + 1) * period;
            foreach (var entry in element.Queue) yield return FindTimer(entry.Timer)?.FinishAt ?? 0;
            foreach (var request in element.Requests) yield return FindTimer(request.Timer)?.FinishAt ?? 0;
            yield return element.TotalizerTimer?.NextCycleAt ?? 0;
        }
    }
}
