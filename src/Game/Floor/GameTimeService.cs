using System.Globalization;

namespace Game.Floor;

/// Applies one time scale out of many wishes: that of the highest requester, or 1.
public sealed class GameTimeService : Service
{
    public enum Requester
    {
        GameSpeed, GameSpeedOverride, SlingshotAim, UiUseSlowdown, PlaybackSpeed, FastForward, TutorialMove, GamePaused, InspectMode,
        ExceptionHandlerWindow, IoErrorModal,
    }

    public static readonly float[] TIME_SCALES = [0.01f, 0.1f, 0.3f, 0.5f, 0.7f, 1, 1.2f, 1.5f, 2, 2.5f, 3, 5, 8, 10, 20];
    public const int TIME_SCALE_CENTER_IDX = 5;
    public const float TIME_SCALE_LOW = 0.1f, TIME_SCALE_HIGH = 5;

    private readonly OperatorPriorityGate<Requester, float> _gate = new(1);
    private float _fadeStartTime, _fadeEndTime, _fadeStartValue = 1, _fadeEndValue = 1, _smoothedDeltaTime;

    public GameTimeService()
    {
        Clock.Scale = 1;
        _smoothedDeltaTime = Clock.Delta;
    }

    public float Current => _fadeEndValue;
    public float Smoothed => _smoothedDeltaTime;

    public override void OnInitService() => SignalReady();
    public override void OnDestroyService() { }

    public void SetTimeScale(Requester id, float timeScale, float interpolateDuration)
    {
        _gate.Open(id, timeScale);
        Apply(interpolateDuration);
    }

    public void CancelTimeScale(Requester id, float interpolateDuration)
    {
        _gate.Close(id);
        Apply(interpolateDuration);
    }

    public void Clear()
    {
        _gate.Clear();
        Apply(0);
    }

    public float GetTimeScale(Requester id) => _gate.GetValueOfOperator(id, out float wish) ? wish : 1;
    public bool HasRequester(Requester id) => _gate.IsOpenByOperator(id);
    public string GetCurrentIds() => string.Join(", ", _gate.GetOperators());
    public string GetDebugString() =>
        string.Join('\n', _gate.GetOperatorsAndValues().Select(wish => string.Create(CultureInfo.InvariantCulture, $"{wish.Key} = {wish.Value}")));

    private void Apply(float duration)
    {
        float scale = _gate.Value;
        if (MathF.Abs(scale - _fadeEndValue) > 0.001f)
        {
            _logger?.Log($"Global time scale is now {scale.ToString(CultureInfo.InvariantCulture)}");
            if (duration <= 0)
            {
                (_fadeStartTime, _fadeEndTime, _fadeStartValue, _fadeEndValue) = (0, 0, scale, scale);
                Clock.Scale = scale;
            }
            else (_fadeStartTime, _fadeEndTime, _fadeStartValue, _fadeEndValue) = (Clock.RealTime, Clock.RealTime + duration, Clock.Scale, scale);
        }
        _smoothedDeltaTime = Clock.UnscaledDelta * Clock.Scale;
    }

    public void Update()
    {
        if (_fadeStartTime <= 0)
        {
            _smoothedDeltaTime = 0.99f * _smoothedDeltaTime + 0.01f * Clock.Delta;
            return;
        }
        float now = Clock.RealTime;
        if (now >= _fadeEndTime)
        {
            Clock.Scale = _fadeEndValue;
            (_fadeStartTime, _fadeEndTime, _fadeStartValue) = (0, 0, _fadeEndValue);
        }
        else Clock.Scale = _fadeStartValue + (_fadeEndValue - _fadeStartValue) * (now - _fadeStartTime) / (_fadeEndTime - _fadeStartTime);
        _smoothedDeltaTime = Clock.UnscaledDelta * Clock.Scale;
    }
}
