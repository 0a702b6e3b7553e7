/*
 * Collects wishes for the speed of time in a gate and writes the winning one to Clock.Scale.
 * SetTimeScale, CancelTimeScale and Clear change the gate and then call Apply, which sets the new
 * scale at once or starts a fade. Update moves the fade along and has to run every frame, or a
 * fade never ends. Both also maintain the smoothed frame time.
 */
using System.Globalization;

namespace Game.Floor;

/// Applies one time scale out of many wishes: that of the highest requester, or 1.
public sealed partial class GameTimeService : Service
{
    public enum Requester
    {
        GameSpeed, GameSpeedOverride, SlingshotAim, UiUseSlowdown, PlaybackSpeed, FastForward, TutorialMove, GamePaused, InspectMode,
        ExceptionHandlerWindow, IoErrorModal,
    }

    private readonly OperatorPriorityGate<Requester, float> _gate = new(1);
    private double _fadeStartTime, _fadeEndTime;      // real time; 0: no fade
    private float _fadeStartValue = 1, _fadeEndValue = 1, _smoothedDeltaTime;

    public GameTimeService()
    {
        // A new service starts at normal speed, whatever scale was left behind.
        Clock.Scale = 1;
        _smoothedDeltaTime = Clock.Delta;
    }

    /// <summary>
    /// The target, not the momentary scale: in a fade from 1 to 0.2 this is 0.2 from the start.
    /// </summary>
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

    public bool HasRequester(Requester id) => _gate.IsOpenByOperator(id);
    public string GetCurrentIds() => string.Join(", ", _gate.GetOperators());

    private void Apply(float duration)
    {
        float scale = _gate.Value;
        // Compared with the target, so repeating a wish during its fade neither restarts nor
        // shortens it.
        if (MathF.Abs(scale - _fadeEndValue) > 0.001f)
        {
            _logger?.Log($"Global time scale is now {scale.ToString(CultureInfo.InvariantCulture)}");
            // Without a duration a running fade is dropped. With one, the new fade starts from the
            // present Clock.Scale, so a fade that is interrupted goes on without a jump.
            if (duration <= 0)
            {
                (_fadeStartTime, _fadeEndTime, _fadeStartValue, _fadeEndValue) = (0, 0, scale, scale);
                Clock.Scale = scale;
            }
            else (_fadeStartTime, _fadeEndTime, _fadeStartValue, _fadeEndValue) = (Clock.RealTime, Clock.RealTime + duration, Clock.Scale, scale);
        }
        // Set outright rather than averaged, so it follows the new scale at once: 0.016 at scale
        // 0.5 gives 0.008.
        _smoothedDeltaTime = Clock.UnscaledDelta * Clock.Scale;
    }

    public void Update()
    {
        if (_fadeStartTime <= 0)
        {
            // A single long frame hardly shows: from 0.016, a frame of 0.116 leads to just 0.017.
            _smoothedDeltaTime = 0.99f * _smoothedDeltaTime + 0.01f * Clock.Delta;
            return;
        }
        // Real time keeps a fade moving even at scale 0. From 1 to 0.5 over 2 seconds, the scale
        // after half a second is 0.875.
        double now = Clock.RealTime;
        if (now >= _fadeEndTime)
        {
            Clock.Scale = _fadeEndValue;
            (_fadeStartTime, _fadeEndTime, _fadeStartValue) = (0, 0, _fadeEndValue);
        }
        else Clock.Scale = _fadeStartValue + (_fadeEndValue - _fadeStartValue) * (float)((now - _fadeStartTime) / (_fadeEndTime - _fadeStartTime));
        _smoothedDeltaTime = Clock.UnscaledDelta * Clock.Scale;
    }
}
