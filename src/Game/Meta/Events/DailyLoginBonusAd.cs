using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using AdConfig = Proto.DynamicMetaGameSetup.Types.DailyLoginBonus.Types.DailyLoginBonusAd;

namespace Game.Meta;

/// In the battle page: what tomorrow's login brings.
public sealed class DailyLoginBonusAd : Component
{
    [Authored] private AsyncImageLoader? _speakerImage;
    [Authored] private LocalizedTextLabel? _bodyText;
    [Authored] private ButtonBase? _button;

    /// A bubble whose tail points left, at the gift's button.
    public static DailyLoginBonusAd Create(Transform parent)
    {
        var bubble = Kit.Frame(parent, "chat-other");
        bubble.TakesHits = true;
        var ad = bubble.Object.Add<DailyLoginBonusAd>();
        // Head and shoulders of whoever speaks.
        var window = bubble.Transform.AddRect("Window").Place(Vector2.Zero, new Vector2(20, 9), new Vector2(96, 74));
        window.Object.Add<ClipArea>();
        var speaker = window.AddRect("Speaker").Place(new Vector2(0.5f, 1), new Vector2(0, 18), new Vector2(130, 130));
        speaker.Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        ad._speakerImage = speaker.Object.Add<AsyncImageLoader>();
        ad._bodyText = GameKit.Print(bubble.Transform, 28);
        ad._bodyText.Rect.Fill(122, 6, 16, 6);
        (ad._bodyText.Align, ad._bodyText.SmallestSize) = (TextAlign.Left, 20);
        ad._button = bubble.Object.Add<ScalingButton>();
        bubble.Object.ActiveSelf = false;
        return ad;
    }

    public void Setup(AdConfig? ad)
    {
        ResetUI();
        if (ad is null) return;
        ShowSpeaker(ad);
        if (ad.BodyText is { } text) _bodyText?.SetLocalizationReference(new LocalizedKey(text));
        _button?.OnClick.AddListener(() => DailyLoginBonusModal.Open()?.Setup());
    }

    public void ResetUI()
    {
        _speakerImage?.SetStaticSprite(null);
        _bodyText?.SetNonLocalizedText("");
        _button?.OnClick.RemoveAllListeners();
    }

    private void ShowSpeaker(AdConfig ad)
    {
        if (_speakerImage is not { } image) return;
        if (ad.SpeakerCase == AdConfig.SpeakerOneofCase.CustomImageFile) image.LoadSpriteFromAddress(ad.CustomImageFile, true);
        else if (ad.SpeakerCase != AdConfig.SpeakerOneofCase.HeroSpeaker) return;
        else if (ad.HeroSpeaker != 0) image.LoadSpriteFromAddress(ad.HeroSpeaker.GetHeroCharacterAsset()?.GetInspectorSpriteAddress("") ?? "", true);
        if (ad.ImageRectTransform is { } layout) SetupRectTransform((UiRect)image.Transform, layout);
    }

    /// Only what is given.
    public static void SetupRectTransform(UiRect target, Proto.Math.RectTransform layout)
    {
        if (layout.Pivot is { } pivot) target.Pivot = new Vector2(pivot.X, pivot.Y);
        if (layout.AnchorMin is { } min) target.AnchorMin = new Vector2(min.X, min.Y);
        if (layout.AnchorMax is { } max) target.AnchorMax = new Vector2(max.X, max.Y);
        if (layout.Pos is { } place) target.AnchoredPosition = new Vector2(place.X, place.Y);
        if (layout.Size is { X: > 0, Y: > 0 } size) target.SizeDelta = new Vector2(size.X, size.Y);
    }
}
