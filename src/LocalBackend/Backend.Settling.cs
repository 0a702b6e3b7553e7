using Proto.ClientStateSnapshot;

namespace LocalBackend;

/// What time has changed since the last operation, and when it changes the next thing. The order counts: chapters draw from the same luck.
public sealed partial class Backend
{
    /// Each by a moment of its own that the documents hold: settling twice at the same moment changes nothing.
    private void Settle()
    {
        _session.Calendar.Settle();
        _seasons.Settle();
        _clans.Settle();
        _session.SettleBalances();
        _town.Settle();
        _modes.Settle();
        _boards.Settle();
        _arenaResults.SettleKeys();
        _gifts.Settle();
        _session.SettleModifiers();
        _wheel.Settle();
        _quests.Settle();
        _window.Settle();
        _mailbox.Settle();
        _vouchers.Settle();
        Finish();
    }

    /// What follows from changes, by operations or by time. Asked before replies are made, more than once.
    private void Finish()
    {
        _session.OpenFeatures();
        _training.EndLoans();
        _training.MarkReadyAbilities();
        _packs.Settle();
        _session.Progress.AdBanners = _banners.DescribeShops();
        _lines.BeginWeek();
        _lines.Settle();
        _quests.Measure();
        _clans.TellOfChest();
        _mailbox.Send();
    }

    /// All parts as clients see them; some are stored, the rest is made from them.
    private SnapshotUpdate Describe()
    {
        Finish();
        return new()
        {
            Inventory = _session.Inventory, Progress = _session.Progress, PlayerClanInfo = _clans.DescribeOwn(), LoadoutInfo = _session.State.LoadoutInfo,
            ModifierInfo = _session.State.ModifierInfo, HomeBase = _session.State.HomeBase,
            AppConfiguration = _session.Records.AppConfiguration, ActiveGameModes = _modes.Describe(), HomeBaseMetadata = _buildingPlans.Describe(),
            ActiveDailySpin = _wheel.Describe(), ShopInventory = _window.Describe(),
            AdBanners = new() { AdBanners_ = { _banners.Current() } }, SubsystemRefreshTimes = { RefreshTimes() },
        };
    }

    /// When clients should ask again. A subsystem without such a moment is left out.
    private IEnumerable<SnapshotSubsystemRefreshTime> RefreshTimes()
    {
        var (inventory, progress, midnight) = (_session.Inventory, _session.Progress, _session.Calendar.NextMidnight);
        return
        [
            .. At(Subsystem.ActiveGameModes, progress.SlotProgress.Select(entry => entry.Progress?.TickTimer?.NextTickAt ?? 0)),
            .. At(Subsystem.ActiveDailySpin, [progress.DailySpinProgress?.TickTimer?.NextTickAt ?? 0]),
            .. At(Subsystem.Shop, _window.Moments().Append(midnight)),
            .. At(Subsystem.HomeBaseMetaData, _town.Moments()),
            .. At(Subsystem.Quests, inventory.QuestGroupProgress.Select(group => group.TimeValidity?.To?.Seconds ?? 0)
                .Concat(inventory.QuestLineProgress.Select(line => line.StartAt))),
            .. At(Subsystem.Currencies, inventory.GameCurrencies.Select(held => held.TickTimerProgress?.NextCycleAt ?? 0)),
            .. At(Subsystem.Inventory, [midnight]),
        ];

        IEnumerable<SnapshotSubsystemRefreshTime> At(Subsystem subsystem, IEnumerable<long> moments)
        {
            long next = moments.Where(moment => moment > _session.Now).DefaultIfEmpty().Min();
            if (next > 0) yield return new SnapshotSubsystemRefreshTime { Subsystem = subsystem, RefreshTimestamp = next };
        }
    }
}
