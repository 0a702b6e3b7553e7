using Game.Client;
using Game.Floor;
using Game.Ui;
using DailyBonus = Proto.Config.DailyBonusCalendar.Types.DailyBonus;

namespace Game.Meta;

/// Today's welcome gift and tomorrow's. A tap shows them all.
public sealed partial class BonusCalendarBanner : Component
{
    private DailyBonus? _todayBonus, _tomorrowBonus;

    public TolvenarkBadge Badge => _badge;

    private static MetaGameTools? Rules => Rozaru.Player.Get()?.MetaGame;

    public void Setup()
    {
        if (Rules is not { } rules) return;
        rules.GetTodayBonusCalendar(out _todayBonus, out _tomorrowBonus);
        if (_todayBonus is not { } today) return;
        _backgroundImageLoader.LoadSpriteFromAddress(Globals.GetBonusCalendarBannerImageAddress($"new_player_bonus_0{today.DayIndex + 1}"), true);
        _todaysCheckMark.ActiveSelf = rules.IsDailyBonusCollected(today.DayIndex);
        _todayRoot.ActiveSelf = _tomorrowBonus is not null;
        if (_tomorrowBonus is not null) Write(today, _todayTitleText, _todayInfoText);
        MakeRoom(isLast: _tomorrowBonus is null);
        _tomorrowText.SetLocalizationReference(_tomorrowBonus is null ? LocalizationEntries.UI_TODAY : LocalizationEntries.UI_TOMORROW);
        Write(_tomorrowBonus ?? today, _tomorrowTitleText, _tomorrowInfoText);
        _infoText.SetLocalizationReference(rules.ShowBonusCalendarBadge() ? LocalizationEntries.UI_TAP_TO_COLLECT : LocalizationEntries.UI_TAP_FOR_DETAILS);
        _badge.ForceCheckConditions();
    }

    private static void Write(DailyBonus bonus, LocalizedTextLabel title, LocalizedTextLabel info)
    {
        var texts = bonus.Collectable.Presentation;
        title.SetLocalizationReference(LocalizationGlobals.General(texts?.TitleText ?? ""));
        info.SetLocalizationReference(texts is { InfoText.Length: > 0 } ? LocalizationGlobals.General(texts.InfoText) : LocalizationEntries.EMPTY);
    }
}
