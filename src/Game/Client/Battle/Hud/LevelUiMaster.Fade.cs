/*
 * Fades the screen through one overlay image. BeginFade sets the course, and UpdateFadeOverlay
 * must then be called regularly to move it and finally switch the overlay off.
 */
namespace Game.Client;

/// The level's own fade: 0 is black, 1 is clear, 2 is white.
public sealed partial class LevelUiMaster
{
    private const float SmallestAlpha = 0.001f;

    public void BeginFade(float targetFadeValue, float time)
    {
        float alpha = _fadeOverlay.Alpha;
        // The colour is chosen only from clear, so a fade back from white stays white.
        if (alpha == 0) _fadeOverlay.Color = (targetFadeValue < 1 ? Color.Black : Color.White).WithAlpha(0);

        _fadeInterpolator.SetPosition(alpha);
        // The distance from 1 is the alpha: 0 and 2 both cover fully, 1 uncovers.
        _fadeInterpolator.SetDestination(MathF.Abs(targetFadeValue - 1), time);
        _fadeOverlay.Alpha = _fadeInterpolator.GetCurrentValue();
        _fadeOverlay.Object.ActiveSelf = true;
    }

    public void UpdateFadeOverlay()
    {
        if (!_fadeInterpolator.Arrived())
        {
            // Unscaled time keeps the fade independent of the game's speed.
            _fadeInterpolator.Update(Clock.UnscaledDelta);
            _fadeOverlay.Alpha = _fadeInterpolator.GetCurrentValue();
        }
        else if (_fadeOverlay.Alpha <= SmallestAlpha) _fadeOverlay.Object.ActiveSelf = false;
    }
}
