/*
 * Adds a flash layer that starts at the value before a loss and shrinks to the present one within
 * TimeToFlash. UpdateProgress starts the flash and Update runs it, taking over the present value
 * as the previous one when it ends. Until then `_previousValue` stands still, so further losses
 * join the running flash without restarting it.
 */
namespace Game.Client;

/// A bar on which what was just lost lights up and dwindles.
public sealed class HealthProgressFlashBar : HealthProgressBar
{
    public const float TimeToFlash = 0.25f;      // seconds

    [Authored] private SpriteRenderer? _flashRenderer;

    private float _flashTimer = TimeToFlash;      // that: not flashing
    /// <summary>
    /// Differs from any share shown, so the first SetFlashBar(0) still makes the sprite
    /// transparent.
    /// </summary>
    private float _shownFlash = -1;

    private bool IsFlashing => _flashTimer < TimeToFlash;

    public override void Setup(HealthProgressBarConfig progressBarConfig, HealthBarConfig config)
    {
        base.Setup(progressBarConfig, config);
        (_flashTimer, _shownFlash) = (TimeToFlash, -1);
    }

    public override void UpdateProgress(float currentValue, float maxValue)
    {
        base.UpdateProgress(currentValue, maxValue);
        if (_visibleFlag && !IsFlashing && currentValue < maxValue && maxValue > 0 && CurrentFraction < PreviousFraction) _flashTimer = 0;
    }

    protected override void Update()
    {
        if (IsFlashing)
        {
            _flashTimer += Clock.Delta;
            float share = Maths.Clamp01(1 - _flashTimer / TimeToFlash);
            // Slides from the previous value to the present one: after a fall from 100 to 60 of
            // 100, halfway through, it is 60 + 40 * 0.5, or 0.8 of the bar.
            SetFlashBar(_maxValue <= 0 ? 0 : (_currentValue + (_previousValue - _currentValue) * share) / _maxValue);
            // Healing above the previous value ends the flash early, as no loss is left to show.
            if (IsFlashing && CurrentFraction <= PreviousFraction) return;
        }
        (_flashTimer, _previousValue) = (TimeToFlash, _currentValue);
        SetFlashBar(0);
    }

    public void SetFlashBar(float percent)
    {
        if (percent == _shownFlash || _flashRenderer is not { } flash) return;
        _shownFlash = percent;
        flash.Color = Color.White.WithAlpha(percent <= 0 ? 0 : 1);
        if (percent > 0) Show(flash, percent);
    }

    public override void ResetProgress()
    {
        base.ResetProgress();
        _flashTimer = TimeToFlash;
    }

    public override void PropagateVisibility(bool visible)
    {
        base.PropagateVisibility(visible);
        if (_flashRenderer is { } flash) flash.Enabled = _progressBarConfig.enableFlash && _visibleFlag;
    }
}
