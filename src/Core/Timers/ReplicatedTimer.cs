using Engine;

namespace Core;

/// A client's copy of a timer that runs on the server. It runs a little faster or slower until it agrees with what the
/// server last said, and jumps only when it is far off.
public sealed partial class ReplicatedTimer(float threshold, float startValue, float targetValue)
{
    private const float SlowestRate = 0.6f, FastestRate = 1.4f;
    private const float RateChange = 0.4f, RateRecovery = 0.2f;      // a second

    public float Value = startValue;

    private float _startValue = startValue;
    private float _targetValue = targetValue;
    private float _rabbitValue = startValue;
    private float _integral = 1;
    private readonly float _threshold = threshold;

    /// The latest word of the server, which `Value` chases.
    public float RabbitValue => _rabbitValue;
    public bool IsDone => Progress >= 1;

    public void Reset(float startValue) => Reset(startValue, _targetValue);

    public void Reset(float startValue, float targetValue)
    {
        Value = _startValue = _rabbitValue = startValue;
        _targetValue = targetValue;
        _integral = 1;
    }

    public void Update() => Tick(Clock.Delta);

    public void Tick(float delta)
    {
        float lead = _startValue <= _targetValue ? Value - _rabbitValue : _rabbitValue - Value;
        if (lead > _threshold)
        {
            if (_integral > SlowestRate) _integral -= RateChange * delta;
        }
        else if (lead < -_threshold)
        {
            if (_integral < FastestRate) _integral += RateChange * delta;
        }
        else _integral = _integral < 1 ? MathF.Min(1, _integral + RateRecovery * delta) : MathF.Max(1, _integral - RateRecovery * delta);

        bool isUpward = _startValue < _targetValue;
        Value += isUpward ? _integral * delta : -_integral * delta;
        if (isUpward ? Value > _targetValue : Value < _targetValue) (Value, _integral) = (_targetValue, 1);
    }

    public void SetRabbitValue(float val)
    {
        _rabbitValue = val;
        if (MathF.Abs(val - Value) <= 100 * _threshold) return;
        EngineConsole.Warning("Skipping in replicated timer");
        (Value, _integral) = (val, 1);
    }

    public void SkipTo(float val)
    {
        _rabbitValue = Value = val;
        _integral = 1;
    }

    public void AddTime(float val) => Value += val;

    /// 0 to 1 from the start to the target; 0 towards an open end.
    public float Progress
    {
        get
        {
            if (float.IsInfinity(_targetValue)) return 0;
            if (_startValue == _targetValue) return 1;
            return Math.Clamp((Value - _startValue) / (_targetValue - _startValue), 0, 1);
        }
    }
}
