/*
 * Draws one grade mark whose fill is off, steady or pulsing: Setup picks the state, SetAlpha the
 * overall strength, and Update joins both into the fill's alpha.
 */
using Engine.Ui;

namespace Game.Client;

/// One grade of a boost. The one that is being earned pulses.
public sealed class BoostLevelMarkUi : Component
{
    public enum State { Empty, Filled, Filling }

    private const float PULSE_MIN_ALPHA = 0.15f, PULSE_MAX_ALPHA = 1;

    [Authored] private Image _background = null!, _fill = null!;
    [Authored] private float _flashPeriod = 1.2f;      // seconds

    private float _flashTimeOffset, _alpha = 1;
    private State _state;

    public void Setup(State state)
    {
        _state = state;
        _fill.Enabled = state != State.Empty;
        // A random phase lets the marks of several cards pulse out of step.
        if (state == State.Filling) _flashTimeOffset = Rng.Range(0, _flashPeriod);
        if (state == State.Filled) _fill.Alpha = 1;
    }

    public void SetAlpha(float alpha) => _alpha = _background.Alpha = alpha;

    protected override void Update()
    {
        if (_state == State.Empty) return;
        float wave = Maths.Clamp01(0.5f + 0.5f * (float)Math.Sin(MathF.Tau * (Clock.RealTime + _flashTimeOffset) / _flashPeriod));
        // With _alpha at 1, a wave of 0.5 gives 0.15 + 0.85 * 0.5 = 0.575.
        _fill.Alpha = _state == State.Filling ? _alpha * (PULSE_MIN_ALPHA + (PULSE_MAX_ALPHA - PULSE_MIN_ALPHA) * wave) : _alpha;
    }
}
