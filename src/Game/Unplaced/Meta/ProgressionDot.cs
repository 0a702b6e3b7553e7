/*
 * Plays the unlock effect of a progression dot, swapping its sprites and then shrinking it while
 * the glow fades.
 */
namespace Game.Meta;

public sealed partial class ProgressionDot
{
    [Authored, ReadElsewhere] private Sprite? _fullGlowDotSprite, _halfGlowDotSprite;

    /// Flashes, and calms down.
    public void UnlockAnimation(float shineDuration)
    {
        _dotImage1.Color = Color.White;
        // With a shineDuration of 0.5, the full glow lasts 0.5 seconds, the dot shrinks from 1.6
        // to 1 until 2.5, and the glow fades from 2 to 4.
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
