/*
 * Counts the player's calendar days and derives from them the state of the daily bonus calendar:
 * banner, badge, and the rewards of today and tomorrow. Day indexes start at 0 on the day of
 * creation. The separate daily login bonus depends on a server timestamp instead of the day count.
 */
using Game.Floor;
using Proto.GameData.Features;
using DailyBonus = Proto.Config.DailyBonusCalendar.Types.DailyBonus;

namespace Game.Client;

/// The player's days since the account was made, and what waits on them. A day begins at the player's own midnight.
public sealed partial class MetaGameTools
{
    private const long Day = 24 * 60 * 60;      // seconds

    /// <summary>
    /// Filled by the first banner check that finds progress, and kept from then on.
    /// </summary>
    private int _collectableDailyBonusCount = -1;      // -1: not counted yet

    private IList<DailyBonus> Calendar => WorldConfiguration.DailyBonusCalendar?.Bonuses ?? (IList<DailyBonus>)[];
    private IList<uint>? CollectedDays => _player.GameProgress.DailyBonusProgress?.ConsumedRewardDayIndex;

    /// <summary>
    /// Counts midnights passed, not spans of 24 hours. An account made at 23:00 is at day 1 two
    /// hours later.
    /// </summary>
    public int GetPlayerEpochDays() => (int)(Floor(_player.ServerPlayerTimeRaw) - Floor(_player.CreateTimeUtc + _player.UtcOffset));

    /// <summary>
    /// Plain division rounds towards zero, so negative times need a correction: -1 has quotient 0
    /// and rest -1, which gives day -1.
    /// </summary>
    private static long Floor(long seconds) => Math.DivRem(seconds, Day) is var (days, rest) && rest < 0 ? days - 1 : seconds / Day;

    public bool IsDailyBonusCollected(uint dayIndex) => CollectedDays?.Contains(dayIndex) == true;

    /// Until every reward of the calendar is collected.
    public bool ShowBonusCalendarBanner()
    {
        if (CollectedDays is not { } collected) return false;
        if (_collectableDailyBonusCount < 0) _collectableDailyBonusCount = Calendar.Count(bonus => bonus.Collectable is not null);
        return collected.Count != _collectableDailyBonusCount;
    }

    /// <summary>
    /// By day n, n + 1 rewards have come up. On day 3, three collected ones show the badge and four
    /// do not.
    /// </summary>
    public bool ShowBonusCalendarBadge() => CollectedDays is { } collected && collected.Count < GetPlayerEpochDays() + 1 && ShowBonusCalendarBanner();

    /// After the calendar's end, today is its last reward.
    public void GetTodayBonusCalendar(out DailyBonus? today, out DailyBonus? tomorrow)
    {
        (today, tomorrow) = (null, null);
        DailyBonus? last = null;
        long now = GetPlayerEpochDays();
        foreach (var bonus in Calendar)
        {
            if (bonus.Collectable is null) continue;
            last = bonus;
            if (bonus.DayIndex == now) today = bonus;
            else if (bonus.DayIndex == now + 1) tomorrow = bonus;
        }
        // With indexes 0 to 6, day 9 gives reward 6 as today and null as tomorrow. The fallback is
        // the last collectable entry in list order, and null if there is none.
        today ??= last;
    }

    /// <summary>
    /// A missing features service means no; a missing reward record means a collect time of 0,
    /// which has passed.
    /// </summary>
    public bool IsDailyLoginBonusAvailable() =>
        Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabled(FeatureId.DailyBonus) == true
            && _player.ServerTimeRaw >= (Inventory.Rewards?.DailyBonusCanCollectAt ?? 0);
}
