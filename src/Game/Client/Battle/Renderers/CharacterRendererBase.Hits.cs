/*
 * Runs two flashes with clocks of their own. The outline pulses between two colours, moved on by
 * FlashOutline in Update, until it is disabled. A hit starts a flash of the whole body, which
 * UpdateFlashColor fades out, and on a client also shakes the scaffold stack.
 */
namespace Game.Client;

/// Flashes of the whole character, and of its outline.
public abstract partial class CharacterRendererBase
{
    public virtual void EnableOutlineFlash(Color c1, Color c2, float freq)
    {
        // The phase restarts only if nothing was flashing, so new colours or a new frequency don't
        // make a running pulse jump.
        if (_flashFrequency == 0) _flashPhase = 0;
        (_flashColor1, _flashColor2, _flashFrequency) = (c1, c2, freq);
    }

    public virtual void DisableOutlineFlash()
    {
        _flashFrequency = 0;
        OutlineColor = default;
    }

    private void FlashOutline()
    {
        if (_flashFrequency <= 0) return;
        _flashPhase += _flashFrequency * Clock.Delta;
        // The sine is brought from -1..1 to 0..1: phase 0 shows the middle of both colours, 0.25
        // the second and 0.75 the first.
        OutlineColor = _flashColor1 + (_flashColor2 - _flashColor1) * (MathF.Sin(_flashPhase * MathF.Tau) * 0.5f + 0.5f);
    }

    public virtual void TriggerHitImpact(Vector3 fromPosition, float impactStrength, float normalizedHealth)
    {
        (_flashTimer, _flashColor) = (_tweaks.hitFlashTime, _tweaks.hitImpactFlashColor);
        if (_character.IsClient) SetScaffoldStackHitSway(((Vector2)(_character.Position3D - fromPosition)).Normalized);
    }

    /// Once a frame.
    protected Color UpdateFlashColor()
    {
        if (_flashTimer <= 0) return default;
        _flashTimer = MathF.Max(_flashTimer - Clock.Delta, 0);
        // The curve is read by the share of time gone: with 0.75 of 1.5 seconds left, at 0.5.
        return _flashColor with { A = _flashColor.A * _tweaks.hitImpactFlashIntensity.Evaluate(1 - _flashTimer / _tweaks.hitFlashTime) };
    }
}
