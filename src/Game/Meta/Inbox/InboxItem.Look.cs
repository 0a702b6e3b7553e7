using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

public sealed partial class InboxItem
{
    private const float Height = 264, PictureWidth = 138, ButtonWidth = 190;

    private LocalizedTextLabel _titleText = null!, _bodyText = null!, _openText = null!, _expiredText = null!;
    private ScalingButton _openButton = null!;
    private ClockTimer _expireTimer = null!;
    private Image _rewardIcon = null!;
    private ProductContentArea _rewardVisual = null!;

    public static InboxItem Create(UiRect list)
    {
        var row = Kit.Frame(list, "row");
        row.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, Height));
        var made = row.Object.Add<InboxItem>();
        made.Build(row.Rect);
        return made;
    }

    private void Build(UiRect row)
    {
        var picture = row.AddRect("Picture").Place(new Vector2(0, 0.5f), new Vector2(14, 4), new Vector2(PictureWidth - 20, 140));
        _rewardVisual = ProductContentArea.Create(picture.AddRect("Prize").Fill());
        _rewardIcon = picture.AddRect("Icon").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(104, 104))
            .Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        _rewardIcon.Object.Add<AsyncImageLoader>();

        _titleText = Print(row, 30);
        _titleText.Rect.Fill(PictureWidth + 6, Height - 58, 20, 14);
        _titleText.Wraps = false;
        _bodyText = Print(row, 25, isSecond: true);
        _bodyText.Anchor = TextAnchor.Top;
        _bodyText.Rect.Fill(PictureWidth + 6, 111, 20, 58);

        _expireTimer = ClockTimer.Paint(row.AddRect("Until").Place(Vector2.Zero, new Vector2(PictureWidth + 6, 44), new Vector2(240, 34)));
        _expireTimer.ApplyStyle(new ClockTimerStyle { TimerTextColor = Palette.Ink, BackgroundImageColor = Color.White.WithAlpha(0) });

        _openButton = ShopLook.PriceButton(row, "reward", new Vector2(ButtonWidth, 92), 46);
        _openButton.Rect.Center(new Vector2(1, 0), new Vector2(-ButtonWidth / 2 - 12, 64), _openButton.Rect.SizeDelta);
        _openText = _openButton.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true)!;
        _expiredText = GameKit.Print(row, 28, LocalizationEntries.UI_EXPIRED, isSecond: true);
        _expiredText.Rect.Place(new Vector2(1, 0), new Vector2(-12, 20), new Vector2(ButtonWidth, 80));
    }

    private static LocalizedTextLabel Print(UiRect row, float size, bool isSecond = false)
    {
        var label = GameKit.Print(row, size, isSecond: isSecond);
        (label.Align, label.SmallestSize) = (TextAlign.Left, 22);
        return label;
    }

    /// There is room for one: the rest is a surprise.
    private void ShowFirstCard(Prize prize)
    {
        int count = _rewardVisual.Fill(prize, CardCollection.CardSettings);
        for (int i = 1; i < count; i++) _rewardVisual.GetCardAtIndex(i)!.Object.ActiveSelf = false;
    }
}
