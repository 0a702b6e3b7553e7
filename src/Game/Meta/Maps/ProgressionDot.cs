using Engine.Ui;

namespace Game.Meta;

/// One step of the way between two places of the map.
public sealed class ProgressionDot : Component
{
    [Authored] private UiRect _rectTransform = null!;
    [Authored] private Image _dotImage = null!, _dotImage1 = null!;      // the second one glows over the first
    [Authored] private Sprite? _lockedDotSprite, _unlockedDotSprite;
    [Authored, ReadElsewhere] private Sprite? _fullGlowDotSprite, _halfGlowDotSprite;

    protected override void OnCreated() => _dotImage1.Enabled = false;

    public void Setup(UiRect root, Vector2 position)
    {
        _rectTransform.SetParent(root, keepWorld: false);
        _rectTransform.AnchoredPosition = position - root.Area.Center;
    }

    public void SetUnlocked(bool unlocked) => _dotImage.Sprite = unlocked ? _unlockedDotSprite : _lockedDotSprite;

    /// Flashes, and calms down.
    public void UnlockAnimation(float shineDuration)
    {
        _dotImage1.Color = Color.White;
        Tweens.Sequence().AppendCall(() =>
        {
            (_dotImage1.Sprite, _dotImage1.Color, _dotImage1.Enabled) = (_fullGlowDotSprite, Color.White, true);
            _dotImage.Sprite = _unlockedDotSprite;
            _dotImage.Transform.LocalScale = Vector3.One * 1.9f;
        }).AppendPause(shineDuration).AppendCall(() =>
        {
            _dotImage1.Sprite = _halfGlowDotSprite;
            _dotImage.Transform.LocalScale = Vector3.One * 1.6f;
        }).Append(_dotImage.Transform.ScaleTo(1, 4 * shineDuration)).Insert(4 * shineDuration, _dotImage1.FadeTo(0, 4 * shineDuration)).SetTarget(Transform);
    }
}
