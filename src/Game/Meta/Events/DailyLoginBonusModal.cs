using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// A gift for every day on which the player looks in.
[Dialog("Bonus/DailyLoginBonusModal")]
public sealed class DailyLoginBonusModal : Modal
{
    private readonly List<DailyLoginBonusBox> _dailyLoginBoxes = [];
    private List<GiftBox> _days = [];
    private ScrollView _window = null!;
    private bool _isAtToday;
    private LocalizedTextLabel _info = null!;
    private ClockTimer _nextRewardTimer = null!;      // in its place
    private CollectOrClose _button = null!;

    private static Player? Player => Rozaru.Player.Get();
    private static long Left => (Player?.Inventory.Rewards?.DailyBonusCanCollectAt ?? 0) - (Player?.ServerTimeRaw ?? 0);

    public static DailyLoginBonusModal? Open() => UIModalService.Open<DailyLoginBonusModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Body.Spacing = new Vector2(0, 14);
        frame.Title.SetLocalizationReference(LocalizationEntries.EVENTS_GIFT_TITLE);
        var line = frame.AddRoom("Line", 46);
        _info = GameKit.Print(line, 28, LocalizationEntries.UI_NEW_BONUS_INFO);
        _info.Rect.Fill();
        _nextRewardTimer = ClockTimer.Print(line, new Vector2(0.5f, 0.5f));
        _nextRewardTimer.SetInfoText(LocalizationEntries.UI_TOMORROW);
        (_window, _days) = GiftBox.AddDays(frame, Player?.MetaGameSetup.DailyLoginBonus?.Bonus.Count ?? 0);
        _button = new CollectOrClose(frame, this, CollectToday);
    }

    private void CollectToday()
    {
        int today = Player?.Inventory.Rewards?.DailyBonusCollectIndex ?? 0;
        if (today < _dailyLoginBoxes.Count) _dailyLoginBoxes[today].Collect();
    }

    public void Setup()
    {
        var days = Player!.MetaGameSetup.DailyLoginBonus?.Bonus ?? [];      // another setup may have come meanwhile
        GiftBox.AddMissing(_window, _days, days.Count);
        _dailyLoginBoxes.AddRange(_days.Skip(_dailyLoginBoxes.Count).Select(DailyLoginBonusBox.Create).ToList());
        int next = Player.Inventory.Rewards?.DailyBonusCollectIndex ?? 0;
        bool isReady = Left <= 0;
        for (int i = 0; i < days.Count; i++)
            _dailyLoginBoxes[i].Setup(i + 1, i < next, isReady && i == next, !isReady && i == next, days[i].Prize, days[i].Box);
        (_info.Object.ActiveSelf, _nextRewardTimer.Object.ActiveSelf) = (isReady, !isReady);
        _button.Show(isReady && next < days.Count);
    }

    protected override void Update()
    {
        base.Update();
        if (!_isAtToday && _window.Content!.Height > _window.Rect.Height)
        {
            _isAtToday = true;
            _window.Offset = new Vector2(0, MathF.Min(GiftBox.TopOf(Player?.Inventory.Rewards?.DailyBonusCollectIndex ?? 0), _window.Range.Y));
        }
        long left = Left;
        if (left > 0 != _nextRewardTimer.Object.ActiveSelf) Setup();
        if (left > 0) _nextRewardTimer.UpdateTimer(left);
    }
}
