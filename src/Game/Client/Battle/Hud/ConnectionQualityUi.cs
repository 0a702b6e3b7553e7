using Engine.Ui;
using Game.Floor;

namespace Game.Client;

/// Warns the player when the server answers late.
public sealed class ConnectionQualityUi : LevelUiBase
{
    public enum QualityDisplayLevel { Fair, Poor, VeryPoor }

    public const float DebounceOnThreshold = 0.2f, DebounceOffThreshold = 0.5f;      // seconds
    public const int RoundTripTimeSampleNum = 30, TimeSinceNetworkUpdateSampleNum = 1;
    public const float FadeInTime = 0.025f, FadeOutTime = 0.025f, MaxAlpha = 0.6f;

    public static readonly Color[] IconColors = [Color.White, new(1, 0.992f, 0.345f), new(0.678f, 0.122f, 0.031f)];

    [Authored] private Image _badConnectionImage = null!;

    private Debounce<QualityDisplayLevel> _displayedQuality = null!;
    private MovingAverage _averageRoundTripMs = null!, _averageSecondsSinceNetworkUpdate = null!;
    private float _fadeValue;
    private bool _initialized;
    private Color _currentIconColor = Color.White;
    private bool _override;
    private QualityDisplayLevel _overrideValue;

    // What the backend sets; a threshold of 0 never counts
    private bool _masterSwitch;
    private float _roundTripMsPoor, _roundTripMsVeryPoor, _secondsSinceNetworkUpdatePoor, _secondsSinceNetworkUpdateVeryPoor;

    public override void PropagateVisibilityFromMaster(bool visible) => Object.ActiveSelf = visible;

    protected override void OnFirstFrame()
    {
        _badConnectionImage.Enabled = false;
        _displayedQuality = new Debounce<QualityDisplayLevel>(_override ? _overrideValue : QualityDisplayLevel.Fair, DebounceOnThreshold)
            .SetAlternateTimeThreshold(QualityDisplayLevel.Fair, DebounceOffThreshold);
        (_averageRoundTripMs, _averageSecondsSinceNetworkUpdate) =
            (new MovingAverage(RoundTripTimeSampleNum), new MovingAverage(TimeSinceNetworkUpdateSampleNum));
        (_masterSwitch, _roundTripMsPoor, _roundTripMsVeryPoor, _secondsSinceNetworkUpdatePoor, _secondsSinceNetworkUpdateVeryPoor) =
            Rozaru.Player.Get()?.AppConfiguration?.Client?.PoorConnectionIcon is { } rules
                ? (rules.MasterSwitch, rules.MsRoundTripTimePoor, rules.MsRoundTripTimeVeryPoor, rules.SecondsSinceNetworkUpdatePoor,
                    rules.SecondsSinceNetworkUpdateVeryPoor)
                : (true, 300, 500, 0.5f, 1);
        _initialized = true;
    }

    public void SetConnectionStats(float roundTripMs, float secondsSinceNetworkUpdate)
    {
        if (!_initialized) return;
        _averageRoundTripMs.SubmitSample(roundTripMs);
        _averageSecondsSinceNetworkUpdate.SubmitSample(secondsSinceNetworkUpdate);
        _displayedQuality.Input = CalculateQualityLevel();
    }

    public QualityDisplayLevel CalculateQualityLevel() =>
        _override ? _overrideValue
        : !_masterSwitch ? QualityDisplayLevel.Fair
        : Reaches(_averageRoundTripMs, _roundTripMsVeryPoor) || Reaches(_averageSecondsSinceNetworkUpdate, _secondsSinceNetworkUpdateVeryPoor)
            ? QualityDisplayLevel.VeryPoor
        : Reaches(_averageRoundTripMs, _roundTripMsPoor) || Reaches(_averageSecondsSinceNetworkUpdate, _secondsSinceNetworkUpdatePoor)
            ? QualityDisplayLevel.Poor
        : QualityDisplayLevel.Fair;

    private static bool Reaches(MovingAverage average, float threshold) => threshold > 0 && average.CalculatedAverage && average.Value >= threshold;

    public void EnableValueOverride(QualityDisplayLevel overrideValue)
    {
        (_override, _overrideValue) = (true, overrideValue);
        if (_initialized) _displayedQuality.Reset(overrideValue);
    }

    public void DisableValueOverride() => _override = false;

    protected override void Update()
    {
        _displayedQuality.Advance(Clock.UnscaledDelta);
        var level = _displayedQuality.Output;
        _fadeValue = Maths.Clamp01(_fadeValue + (level == QualityDisplayLevel.Fair ? -Clock.UnscaledDelta / FadeOutTime : Clock.UnscaledDelta / FadeInTime));
        _badConnectionImage.Enabled = _fadeValue > 0;
        if (_fadeValue <= 0) return;
        if (level != QualityDisplayLevel.Fair) _currentIconColor = IconColors[(int)level];
        _badConnectionImage.Color = _currentIconColor.WithAlpha(_fadeValue * MaxAlpha);
    }
}
