using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class TimerSpeedUpModal
{
    private const float PictureSize = 190, PulseTime = 0.7f, PulseAlpha = 0.7f;

    private LocalizedTextLabel _timerSourceName = null!, _timerActionText = null!;
    private AsyncImageLoader _timerSourceImage = null!;
    private ClockTimer _clock = null!;
    private TimerSpeedUpOption _speedUpTemplate = null!;

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Body.Spacing = new Vector2(0, 14);
        var picture = frame.AddRoom("Picture", PictureSize);
        var glow = Kit.Picture(picture, "glow", 1.6f);
        glow.Color = Palette.Critical.WithAlpha(0.6f);
        var place = picture.AddRect("Place").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(PictureSize, PictureSize));
        place.Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        _timerSourceImage = place.Object.Add<AsyncImageLoader>();
        _timerSourceName = frame.AddText(38);
        _timerActionText = frame.AddText(28, isSecond: true);
        _clock = ClockTimer.Create(frame.AddRoom("Clock", 64), 56);
        _clock.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(260, 56));
        _clock.AutoHideAfterFinnish = false;
        var description = frame.AddText(28, isSecond: true);
        var pay = CurrencyPaymentButton.Create(frame.Buttons.Transform, "go", 44);
        pay.ButtonText.SetLocalizationReference(LocalizationEntries.MENU_FINISH_NOW);
        pay.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, -1), new Vector2(1, 0)));
        _speedUpTemplate = TimerSpeedUpOption.Create(frame.Title, description, pay);
        _timerActionText.FadeTo(PulseAlpha, PulseTime).SetLoops(-1, TweenLoop.BackAndForth);
    }

    private void ShowInfo(Info? info)
    {
        bool hasPicture = !(info?.SpriteRef).IsEmpty();
        _timerSourceImage.Transform.Parent!.Object.ActiveSelf = hasPicture;
        if (hasPicture) _timerSourceImage.LoadSpriteFromAddress(info!.SpriteRef, true);
        _timerSourceName.Object.ActiveSelf = info?.ObjectName is not null;
        _timerSourceName.SetLocalizationReference(info?.ObjectName, null);
        _timerActionText.Object.ActiveSelf = info?.ActionText is not null;
        _timerActionText.SetLocalizationReference(info?.ActionText, null);
        _clock.Show(false, null);
    }
}
