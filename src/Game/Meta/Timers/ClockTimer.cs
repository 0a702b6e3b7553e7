using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Counts down beside a small ticking clock, wherever something ends or comes back. Whoever shows it feeds it the seconds that are left.
public sealed partial class ClockTimer : Component
{
    private const long Unknown = -1;
    private const float TextSize = 22.5f, TextMargin = 15;      // logical units
    private const float TickTime = 0.5f;                        // seconds of a quarter turn, and of the rest after it

    // Look
    [Authored] private LocalizedTextLabel _timerText = null!;
    [Authored] private UiRect _timerBar = null!;
    [Authored] private Image _timerBarImage = null!;
    [Authored] private UiRect? _clock, _clockHand;
    [Authored] private LocalizedTextLabel? _infoText;
    [Authored] private UIGenericButton? _speedUpButton, _skipForFreeButton;
    [Authored] private Image? _speedUpIcon;
    [Authored] private SceneObject? _freeBubble;
    [Authored] private ClockTimerStyle? _style;

    private long _lastTimeLeft = Unknown;
    private LocalizedKey? _previousText;
    private object[]? _previousTextArguments;
    private int _previousHours;
    private bool _visible = true;
    private RectTransformData? _originalPlacement;
    private TimelineAnim? _clockHandAnim;

    // Duration timer
    private Proto.DurationTimer.Progress? _durationTimerProgress;
    private Proto.DurationTimer.ProgressRef? _timerRef;
    private Action? _onSpeedUpSuccess;
    private TimerSpeedUpModal.Info? _timerSpeedUpInfo;

    [NotAuthored] public bool AutoHideAfterFinnish { get; set; }
    [NotAuthored] public bool AutoReturnToPool { get; set; }

    /// Seconds; -1 once the time is up.
    public long TimeLeft { get; private set; }

    protected override void OnCreated()
    {
        _originalPlacement = new RectTransformData(Rect);
        _speedUpButton?.OnClick.AddListener(OpenTimerSpeedUpModal);
        _skipForFreeButton?.OnClick.AddListener(OpenTimerSpeedUpModal);
        if (_clockHand is null) return;
        _clockHandAnim = new TimelineAnim(loop: true);
        _clockHandAnim.AddKey(0, 0, 0);
        for (int quarter = 1; quarter <= 4; quarter++)
        {
            _clockHandAnim.AddKey(0, (2 * quarter - 1) * TickTime, quarter * 90, t => Ease.OutBounce.At(t));
            _clockHandAnim.AddKey(0, 2 * quarter * TickTime, quarter * 90);
        }
        _clockHandAnim.Start();
    }

    /// An animated farewell has shrunk it.
    protected override void OnDisabled()
    {
        if (_clockHand is not null) Tweens.Kill(_clockHand, completes: true);
        _originalPlacement?.SetData(Rect);
    }

    public void Setup(ClockTimerStyle? style)
    {
        (_durationTimerProgress, _timerRef, _onSpeedUpSuccess, _timerSpeedUpInfo) = (null, null, null, null);
        _style = style ?? _style ?? new ClockTimerStyle();
        ApplyStyle(_style);
        (_timerText.Align, _timerText.Anchor) = (TextAlign.Center, _style.ShowInfoText ? TextAnchor.Bottom : TextAnchor.Middle);
        _timerText.Size = TextSize;
        SetMargins(0, TextMargin);
        ShowSpeedUp(false, false);
    }

    public void ApplyStyle(ClockTimerStyle? style)
    {
        if ((_style = style) is null) return;
        _timerText.Color = _style.TimerTextColor;
        if (_infoText is not null) (_infoText.Enabled, _infoText.Color) = (_style.ShowInfoText, _style.InfoTextColor);
        _timerBarImage.Color = _style.BackgroundImageColor;
    }

    private void SetMargins(float bar, float text)
    {
        _timerBar.OffsetMax = _timerBar.OffsetMax.WithX(-bar);
        _timerText.Rect.OffsetMax = _timerText.Rect.OffsetMax.WithX(-text);
    }

    public void SetInfoText(LocalizedKey infoText) => _infoText?.SetLocalizationReference(infoText, null);

    /// Every frame.
    public void UpdateTimer(long timeLeft)
    {
        TimeLeft = timeLeft;
        if (timeLeft <= 0)
        {
            TimeLeft = Unknown;
            HideWhenDone();
            return;
        }
        if (!Object.IsActive) return;
        if (_clockHand is not null && _clockHandAnim is not null)
        {
            _clockHandAnim.Update();
            _clockHand.LocalRotation = Quaternion.Euler(0, 0, -_clockHandAnim.GetValue(0));
        }
        if (_lastTimeLeft >= 1 && _lastTimeLeft == timeLeft) return;
        WriteTime(timeLeft);
        bool isLastSecond = _lastTimeLeft >= 1 && timeLeft <= 1;
        _lastTimeLeft = timeLeft;
        if (isLastSecond) HideWhenDone();
    }

    private void HideWhenDone()
    {
        if (_visible && AutoHideAfterFinnish) Hide(true, AutoReturnToPool);
    }

    private void WriteTime(long seconds)
    {
        if (_style?.TimeUnits == ClockTimerStyle.ETimeStyle.HOURS)
        {
            int hours = (int)(seconds / 3600);
            if (hours == _previousHours) return;
            _timerText.SetLocalizationReference(LocalizationEntries.TIME_HOURS, hours);
            _previousHours = hours;
            return;
        }
        var key = _style?.TimeUnits == ClockTimerStyle.ETimeStyle.THREE_TIME_UNITS
            ? LocalizationGlobals.ToLocalizedTimeFormat3(seconds, out var arguments) : LocalizationGlobals.ToLocalizedTimeFormat(seconds, out arguments);
        if (_previousText == key && _previousTextArguments?.SequenceEqual(arguments) == true) return;
        _timerText.SetLocalizationReference(key, arguments);
        (_previousText, _previousTextArguments) = (key, arguments);
    }
}
