using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Client;

/// Shows one emote for a while. The next one takes its place at once.
public sealed class EmoteBubble : Component
{
    private const float FadeSpeed = 5;      // a second

    [Authored] private Image _emoteImage = null!, _bubbleImage = null!;
    [Authored] private LocalizedTextLabel _emoteText = null!;
    [Authored] private TweenTarget? _anim;
    [Authored] private float _imageWith = 150, _extraTextWidth = 50;      // logical units

    private UiRect _bubbleImageTransform = null!;
    private CanvasGroup _canvasGroup = null!;
    private double _startFadeAt;      // 0: not at all

    protected override void OnCreated()
    {
        _canvasGroup = Object.GetOrAdd<CanvasGroup>();
        _anim ??= Object.GetInChildren<TweenTarget>();
        _bubbleImageTransform = _bubbleImage.Rect;
    }

    protected override void OnEnabled() => _anim?.Restart();

    public void SetEmote(EmoteIcons.Emote emote)
    {
        if (emote.Icon is { } icon) SetSprite(icon);
        else if (emote.LocalizedText is { } text && text.IsValid()) SetText(text);
    }

    public void SetSprite(Sprite sprite)
    {
        Appear(showsText: false);
        _emoteImage.Sprite = sprite;
        _bubbleImageTransform.SetWidth(_imageWith);
    }

    public void SetText(LocalizedKey text)
    {
        Appear(showsText: true);
        _emoteText.SetLocalizationReference(text, null);
        _bubbleImageTransform.SetWidth(_emoteText.MeasureFor(float.PositiveInfinity).X + _extraTextWidth);
    }

    private void Appear(bool showsText)
    {
        Object.ActiveSelf = true;
        _emoteImage.Object.ActiveSelf = !showsText;
        _emoteText.Object.ActiveSelf = showsText;
        _startFadeAt = Clock.Time + VisibleDuration;
        _canvasGroup.Alpha = 1;
    }

    /// In seconds.
    public static float VisibleDuration => Rozaru.Player.Get()?.MetaGameSetup?.ClientFeatures?.MultiplayerEmoteVisibleDuration ?? 0;

    protected override void Update()
    {
        if (_startFadeAt <= 0 || Clock.Time < _startFadeAt) return;
        _canvasGroup.Alpha = MathF.Max(1 - FadeSpeed * (float)(Clock.Time - _startFadeAt), 0);
        if (_canvasGroup.Alpha > 0) return;
        _startFadeAt = 0;
        Object.ActiveSelf = false;
    }
}
