/*
 * Eases a value towards a target that is clamped to a range. Setting the target moves nothing yet:
 * Update, or Tick with a time step of the caller's, closes part of the gap, and SnapToTarget
 * closes it at once.
 */
using Engine;

namespace Core;

/// A value that follows its target, the faster the further it is away.
public sealed partial class LerpedRange
{
    private float _minValue, _maxValue, _value, _targetValue, _errorThreshold;

    public LerpedRange(float minValue, float maxValue)
    {
        ResetRange(minValue, maxValue);
        _value = _targetValue = MathF.Min(minValue, maxValue);
    }

    public float Value => _value;
    public float Target => _targetValue;

    /// Leaves value and target where they are.
    public void ResetRange(float minValue, float maxValue)
    {
        (_minValue, _maxValue) = (minValue, maxValue);
        _errorThreshold = (maxValue - minValue) * 0.01f;
    }

    public void SetTargetValue(float newTargetValue) => _targetValue = MathTools.Clamp(newTargetValue, _minValue, _maxValue);
    public void SnapToTarget() => _value = _targetValue;
    public void Update(float animSpeed) => Tick(Clock.Delta, animSpeed);

    public void Tick(float dt, float animSpeed)
    {
        // A share of the remaining gap: dt 0.1 at speed 5 covers half. The clamp keeps a long
        // frame from overshooting.
        _value += Maths.Clamp01(dt * animSpeed) * (_targetValue - _value);
        // Shrinking steps would only creep nearer, so the last hundredth of the range is skipped.
        if (MathF.Abs(_value - _targetValue) < _errorThreshold) _value = _targetValue;
    }
}
