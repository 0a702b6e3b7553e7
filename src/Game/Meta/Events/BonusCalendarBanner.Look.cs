using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class BonusCalendarBanner
{
    private const float Height = 214, ArtMiddle = 112, ArtWidth = 190, TomorrowWidth = 210;

    private ScalingButton _button = null!;
    private AsyncImageLoader _backgroundImageLoader = null!;
    private TolvenarkBadge _badge = null!;
    private SceneObject _todaysCheckMark = null!, _todayRoot = null!;
    private UiRect _tomorrow = null!;
    private LocalizedTextLabel _infoText = null!, _todayTitleText = null!, _todayInfoText = null!, _tomorrowText = null!, _tomorrowTitleText = null!,
        _tomorrowInfoText = null!;

    public static BonusCalendarBanner Create(Transform parent) => SceneObject.Build("Welcome gifts", parent, made =>
    {
        made.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, Height));
        made.Add<BonusCalendarBanner>().BuildLook();
    }, isRect: true).Get<BonusCalendarBanner>()!;

    private void BuildLook()
    {
        var ground = Transform.AddRect("Ground").Fill();
        ground.Object.Add<Image>();
        _backgroundImageLoader = ground.Object.Add<AsyncImageLoader>();
        var check = Kit.Picture(ground, "check", 1.3f);
        check.Rect.Center(new Vector2(0, 0.5f), new Vector2(ArtMiddle, 4), check.Rect.Size);
        _todaysCheckMark = check.Object;

        var today = ground.AddRect("Today").Fill(ArtWidth, 66, TomorrowWidth + 28, 20);
        _todayRoot = today.Object;
        GameKit.Text(today, 26, LocalizationEntries.UI_TODAY).Rect.Top(32);
        (_todayTitleText, _todayInfoText) = (GameKit.Text(today, 40), GameKit.Text(today, 26));
        _todayTitleText.Rect.Top(50, 32);
        _todayInfoText.Rect.Top(34, 84);

        var tomorrow = _tomorrow = ground.AddRect("Tomorrow");
        tomorrow.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.Ink.WithAlpha(0.4f), 20, false));
        (_tomorrowText, _tomorrowTitleText, _tomorrowInfoText) = (GameKit.Text(tomorrow, 26), GameKit.Text(tomorrow, 36), GameKit.Text(tomorrow, 24));
        _tomorrowText.Rect.Top(32, 22, 8);
        _tomorrowTitleText.Rect.Top(46, 58, 8);
        _tomorrowInfoText.Rect.Top(56, 106, 8);

        _infoText = GameKit.Text(ground, 30);
        foreach (var text in new[] { _todayTitleText, _todayInfoText, _tomorrowTitleText, _infoText }) (text.Wraps, text.SmallestSize) = (false, 18);
        _badge = TolvenarkBadge.Create(ground);
        _badge.Rect.AnchoredPosition += new Vector2(-22, -18);      // the list cuts what stands out
        _badge.AddNewGetter(() => Rules?.ShowBonusCalendarBadge() == true ? 1 : 0);
        _button = ground.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (ground.Object, 0.97f));
        _button.OnClick.AddListener(() => BonusCalendarModal.Open());
    }

    /// The last gift has the whole room, for none comes after it.
    private void MakeRoom(bool isLast)
    {
        (_tomorrow.AnchorMin, _tomorrow.AnchorMax) = (new Vector2(isLast ? 0 : 1, 0), Vector2.One);
        (_tomorrow.OffsetMin, _tomorrow.OffsetMax) =
            (isLast ? new Vector2(ArtWidth + 18, 66) : new Vector2(-TomorrowWidth - 18, 26), new Vector2(isLast ? -70 : -18, -18));
        _infoText.Rect.Fill(ArtWidth, 20, isLast ? 52 : TomorrowWidth + 28, Height - 64);
    }
}
