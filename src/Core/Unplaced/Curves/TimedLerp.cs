using Engine;

namespace Core;

/// A value on its straight way from a start to an end, by the game's clock.
public readonly struct TimedLerp
{
    private readonly float _startValue, _deltaValue, _duration;
    private readonly double _startTime;

    public TimedLerp(float constant) => _startValue = constant;

    public TimedLerp(float start, float end, float duration)
    {
        (_startValue, _deltaValue) = (start, end - start);
        (_startTime, _duration) = (Clock.Time, duration);
    }

    /// Without a duration it stays at its start.
    public float Value => _duration > 0 ? _startValue + _deltaValue * (float)Math.Min((Clock.Time - _startTime) / _duration, 1) : _startValue;
    public float Target => _startValue + _deltaValue;
    public bool Done => Clock.Time >= _startTime + _duration;
}
