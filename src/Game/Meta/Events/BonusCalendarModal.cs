using Engine.Ui;

namespace Game.Meta;

/// The welcome gifts of a new player's first days.
public sealed class BonusCalendarModal : Modal
{
    private const float MostRows = 3.3f;

    private readonly List<BonusCalendarItem> _items = [];
    private UiRect _contentRoot = null!;

    private static IEnumerable<Proto.Config.DailyBonusCalendar.Types.DailyBonus> Days =>
        Rozaru.Player.Get()?.GameConfiguration.World?.DailyBonusCalendar?.Bonuses.Where(day => day.Collectable is not null) ?? [];

    public static BonusCalendarModal? Open()
    {
        var opened = UIModalService.Open<BonusCalendarModal>("Bonus/BonusCalendarModal");
        opened?.Setup();
        return opened;
    }

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Body.Spacing = new Vector2(0, 14);
        frame.Title.SetLocalizationReference(EventTexts.CalendarTitle);
        frame.AddText(28).SetLocalizationReference(LocalizationEntries.UI_NEW_BONUS_INFO);
        _contentRoot = GiftBox.AddGrid(frame, Days.Count(), MostRows);
        var collect = frame.AddButton<ScalingButton>("reward", key: LocalizationEntries.UI_COLLECT);
        collect.OnClick.AddListener(() => _items.Find(item => item.IsInState(BonusCalendarItem.EItemState.WaitingToCollect))?.Collect());
    }

    public void Setup()
    {
        foreach (var day in Days)
        {
            var item = BonusCalendarItem.Create(_contentRoot);
            item.Setup(day);
            _items.Add(item);
        }
    }
}
