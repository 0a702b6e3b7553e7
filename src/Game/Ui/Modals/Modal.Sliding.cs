/*
 * Moves the dialog in from the left and out to the right, and fades the backdrop with it.
 * StartSliding sets direction and progress, and MoveSlide advances them on each Update until
 * progress reaches 1. Input is off from the start of a slide and comes back only after sliding in;
 * sliding out ends in FinishClosing.
 */
namespace Game.Ui;

public abstract partial class Modal
{
    private const float FadeInDuration = 0.25f, FadeOutDuration = 0.25f;      // seconds
    private const float SlideWay = 768;                                       // logical units

    private bool SlidesItself => _useDefaultFade && _root.Exists();

    private void StartSlidingIn()
    {
        if (SlidesItself) StartSliding(1);
        else if (_root is { } root) root.AnchoredPosition = new Vector2(0, root.AnchoredPosition.Y);
    }

    private void StartSlidingOut() => StartSliding(-1);

    private void StartSliding(int direction)
    {
        InputEnabled = false;
        (_fadeDirection, _fadeProgress) = (direction, 0);
        if (direction > 0) Slide(0);
    }

    private void MoveSlide()
    {
        if (_fadeDirection == 0 || !SlidesItself) return;
        float length = _fadeDirection > 0 ? FadeInDuration : FadeOutDuration;
        // Unscaled time keeps it moving when game time is slowed; the cap at 1 makes the last step
        // land exactly.
        _fadeProgress = MathF.Min(_fadeProgress + Clock.UnscaledDelta / length, 1);
        if (_fadeDirection > 0)
        {
            Slide(Easing.CubicEaseOut(_fadeProgress));
            // The backdrop is done at half time: at progress 0.5 its share is 1, while the content
            // is still 96 units short.
            Dim(Easing.CubicEaseOut(MathF.Min(1, 2 * _fadeProgress)));
            if (_fadeProgress < 1) return;
            _fadeDirection = 0;
            InputEnabled = true;
        }
        else
        {
            Slide(1 + Easing.CubicEaseIn(_fadeProgress));
            Dim(1 - Easing.CubicEaseIn(Maths.Clamp01(2 * _fadeProgress - 1)));
            if (_fadeProgress < 1) return;
            _fadeDirection = 0;
            FinishClosing();
        }
    }

    /// 0 beyond the left edge, 1 in its place, 2 beyond the right edge.
    private void Slide(float way) => _root!.AnchoredPosition = new Vector2(SlideWay * (Math.Clamp(way, 0, 2) - 1), _root.AnchoredPosition.Y);
}
