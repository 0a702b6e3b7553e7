using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// A new card lies on its face: its back spins, glows, and turns over with a flash.
public sealed class NewCardSequence : Component
{
    public static readonly float FlippingCardDuration = 3;      // seconds

    private const float Turns = 3330;                           // degrees

    [Authored] private SceneObject _cardImage = null!;
    [Authored] private ImageHost _backCardImage = null!;        // a back for each rarity
    [Authored] private Image? _backGlowCardImage, _cardGlowFrontImage, _sparkle1Image, _sparkle2Image;
    [Authored] private Confetti? _newCardFoundVfx;

    private Sequence? _seq;

    public void Setup(bool showAsNewCard, CardSetup cardModel)
    {
        if (cardModel.Rarity != Proto.Rarity.Invalid)
            _backCardImage.SelectSpriteByIndex(Math.Min((int)cardModel.Rarity, _backCardImage.Sprites.Count) - 1, false, false);
        _cardImage.ActiveSelf = !showAsNewCard;
        _backCardImage.Object.ActiveSelf = showAsNewCard;
        foreach (var light in Lights) light.Object.ActiveSelf = showAsNewCard;
    }

    private IEnumerable<Image> Lights => new[] { _backGlowCardImage, _cardGlowFrontImage, _sparkle1Image, _sparkle2Image }.OfType<Image>();

    public void Reset(bool visible)
    {
        _seq?.Kill();
        _cardImage.ActiveSelf = false;
        _backCardImage.Object.ActiveSelf = true;
        _backCardImage.Transform.LocalRotation = Quaternion.Identity;
        foreach (var light in Lights) light.Alpha = visible && light != _cardGlowFrontImage ? 1 : 0;
    }

    public void PlaySequence()
    {
        Transform.LocalScale = Vector3.One;
        Reset(false);
        if (_sparkle1Image is { } sparkle) sparkle.Alpha = 0.2f;
        AudioWrapper.Instance?.PostEvent("play_ui_progress_card_unlock");

        var back = _backCardImage.Transform;
        // A flat card narrows and widens as it turns. It gets slower, and ends edge on.
        _seq = Tweens.Sequence()
            .Append(Tweens.Value(0, Turns, FlippingCardDuration, degrees => back.LocalScale = new Vector3(MathF.Cos(degrees * Maths.Deg2Rad), 1, 1))
                .SetEase(Ease.InOutCubic));
        foreach (var light in Lights) _seq.Insert(0.65f, light.FadeTo(1, 2.2f));
        _seq.Insert(2.25f, Transform.PunchScale(0.25f, 0.7f, 2)).InsertCall(2.8f, () => _newCardFoundVfx?.Rain()).InsertCall(2.85f, TurnOver)
            .InsertCall(2.9f, CameraShake);
        _seq.SetTarget(this);
    }

    private void TurnOver()
    {
        _backCardImage.Object.ActiveSelf = false;
        _cardImage.ActiveSelf = true;
        _cardGlowFrontImage?.FadeTo(0, 0.9f);
    }

    public static void CameraShake() => Rozaru.Modals.Get()?.GetTopModal(true)?.CameraShake();

    protected override void Update()
    {
        Turn(_sparkle1Image, 12, 0.4f);
        Turn(_sparkle2Image, -18, 0.3f);
    }

    internal static void Turn(Image? image, float degreesPerSecond, float beats)
    {
        if (image is null) return;
        double time = Clock.UnscaledTime;
        image.Transform.LocalRotation = Quaternion.Euler(0, 0, (float)(degreesPerSecond * time % 360));
        image.Transform.LocalScale = Vector3.One * (0.95f + 0.1f * Easing.Sine01(time, beats));
    }

    protected override void OnDestroyed() => _seq?.Kill();
}
