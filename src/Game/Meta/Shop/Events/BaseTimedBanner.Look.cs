using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

public abstract partial class BaseTimedBanner
{
    private static readonly Vector2 _size = new(720, 230);

    private float _infoWidth;

    private void BuildLook()
    {
        Rect.SizeDelta = _size;
        var panel = Kit.Frame(Transform, "panel");
        panel.Rect.Fill();
        var picture = panel.Transform.AddRect("Picture").Fill(18, 28, 18, 20)
            .Object.Add<Image>(image => (image.CornerRadius, image.TakesHits) = (22, false));
        _imageLoader = picture.Object.Add<AsyncImageLoader>();
        _infoContainer = panel.Transform.AddRect("Info").Fill(40, 36, 200, 26);
        modeNameText = GameKit.Text(_infoContainer, 44);
        modeNameText.Rect.Top(60);
        _descriptionText = GameKit.Text(_infoContainer, 28);
        _descriptionText.Rect.Top(70, 62);
        foreach (var text in new[] { modeNameText, _descriptionText }) (text.Align, text.SmallestSize) = (TextAlign.Left, 20);
        _clockTimer = ClockTimer.Paint(panel.Transform.AddRect("Time").Bottom(44, 34, 40), showsInfo: true);
        _comingSoonText = GameKit.Text(panel.Transform, 34, LocalizationEntries.MSG_COMING_SOON);
        var over = GameKit.Text(panel.Transform, 34, LocalizationEntries.UI_DEAL_ENDED);
        _onEndedElements = over.Object;
        _infoButton = GameKit.Icon(panel.Transform, "info");
        _infoButton.Rect.Center(Vector2.One, new Vector2(-54, -54), _infoButton.Rect.SizeDelta);
        _button = panel.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (panel.Object, 0.97f));
        _notificationBadge = TolvenarkBadge.Create(panel.Transform, showsCount: false);
    }

    private void Place(BannerOffsets offsets)
    {
        _infoWidth = 0;
        if (_infoContainer is { } container)
        {
            container.SetWidth(offsets.InfoWidth);
            _infoWidth = offsets.InfoWidth;
        }
        Place(modeNameText, offsets.TitleOffsetX, offsets.TitleOffsetY, offsets.TitleWidthPinch, offsets.TitleDisableWrapping);
        Place(_descriptionText, offsets.DescriptionOffsetX, offsets.DescriptionOffsetY, offsets.DescriptionWidthPinch, offsets.DescriptionDisableWrapping);
        Move(_comingSoonText?.Rect, offsets.ComingSoonOffsetX, offsets.ComingSoonOffsetY);
        Move(_newEventSoonText?.Rect, offsets.NewEventSoonOffsetX, offsets.NewEventSoonOffsetY);
        Move(_onEndedElements?.Transform as UiRect, offsets.EndedTextOffsetX, offsets.EndedTextOffsetY);
        Move(_clockTimer?.Rect, offsets.TimerOffsetX, offsets.TimerOffsetY);
    }

    private void Place(Label? text, float x, float y, float pinch, bool isOneLine)
    {
        if (text is null) return;
        Move(text.Rect, x, y);
        if (_infoWidth > 0) text.Rect.SetWidth(_infoWidth - 2 * pinch);
        if (isOneLine) text.Wraps = false;
    }

    private static void Move(UiRect? rect, float x, float y)
    {
        if (rect is not null) rect.AnchoredPosition = new Vector2(x, y);
    }
}
