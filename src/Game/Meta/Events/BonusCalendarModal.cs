using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// The welcome gifts of a new player's first days.
[Dialog("Bonus/BonusCalendarModal")]
public sealed class BonusCalendarModal : Modal
{
    private readonly List<BonusCalendarItem> _items = [];
    private List<GiftBox> _boxes = [];
    private CollectOrClose _button = null!;
    private long _today;

    private static IEnumerable<Proto.Config.DailyBonusCalendar.Types.DailyBonus> Days =>
        Rozaru.Player.Get()?.GameConfiguration.World?.DailyBonusCalendar?.Bonuses.Where(day => day.Collectable is not null) ?? [];

    public static BonusCalendarModal? Open()
    {
        var opened = UIModalService.Open<BonusCalendarModal>();
        opened?.Setup();
        return opened;
    }

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Body.Spacing = new Vector2(0, 14);
        frame.Title.SetLocalizationReference(LocalizationEntries.EVENTS_CALENDAR_TITLE);
        frame.AddText(28).SetLocalizationReference(LocalizationEntries.UI_NEW_BONUS_INFO);
        _boxes = GiftBox.AddDays(frame, Days.Count()).Days;
        _button = new CollectOrClose(frame, this, () => Waiting?.Collect());
    }

    /// Today's comes first, then what was missed.
    private BonusCalendarItem? Waiting => _items.FindLast(item => item.IsInState(BonusCalendarItem.EItemState.WaitingToCollect));

    private static long Today => Rozaru.Player.Get()?.MetaGame?.GetPlayerEpochDays() ?? 0;

    public void Setup()
    {
        _today = Today;
        foreach (var (day, box) in Days.Zip(_boxes))
        {
            var item = BonusCalendarItem.Create(box);
            item.Setup(day);
            _items.Add(item);
        }
    }

    protected override void Update()
    {
        base.Update();
        if (_today != Today)
        {
            _today = Today;
            foreach (var item in _items) item.Renew();
        }
        _button.Show(Waiting is not null);
    }
}
