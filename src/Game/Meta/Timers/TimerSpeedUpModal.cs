using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;
using Proto.DurationTimer;
using Proto.Vantor;

namespace Game.Meta;

/// Offers to end a wait now. The less is left, the less it costs.
[Dialog("Misc/TimerSpeedUpModal", TapOutsideToClose = true)]
public sealed partial class TimerSpeedUpModal : Modal
{
    /// What is waited for.
    public sealed class Info
    {
        public SpriteRef? SpriteRef { get; init; }
        public LocalizedKey? ObjectName { get; init; }
        public LocalizedKey? ActionText { get; init; }
    }

    private Progress? _durationTimerProgress;
    private Action? _onSpeedUpSuccess;

    private static Player? Player => Rozaru.Player.Get();

    public static TimerSpeedUpModal Open() => UIModalService.Open<TimerSpeedUpModal>();

    public void Setup(ProgressRef? timerRef, Info? info, Action? onSpeedUpSuccess)
    {
        if (timerRef is null || Player?.Inventory.DurationTimers?.Timers_.GetValueOrDefault(timerRef.Uid) is not { } running)
        {
            Close();
            return;
        }
        (_durationTimerProgress, _onSpeedUpSuccess) = (running, onSpeedUpSuccess);
        if (Rozaru.GameData.Get()?.TimersSettings?.Wrapper?.Data?.SkipWaitingTime is { } option) _speedUpTemplate.Setup(option, OnSpeedUpPaid);
        ShowInfo(info);
        ShowTimeLeft();
    }

    private long TimeLeft => (_durationTimerProgress?.FinishAt ?? 0) - (Player?.ServerTimeRaw ?? 0);

    private void ShowTimeLeft()
    {
        _clock.UpdateTimer(TimeLeft);
        _speedUpTemplate.TimeLeftRefresh(TimeLeft);
    }

    protected override void Update()
    {
        base.Update();
        if (_durationTimerProgress is null) return;
        ShowTimeLeft();
        if (TimeLeft < 1 && !IsClosing) Close();
    }

    private void OnSpeedUpPaid()
    {
        if (Shell.Instance!.GameActions.IsRunning) return;      // paid already
        var request = new TimerSpeedUpRequest { TimerUid = _durationTimerProgress!.Uid, SpeedUpType = TimerSpeedUpRequest.Types.SpeedUpType.ForCurrency };
        Ask.Backend(Player!.APIClient.Queue(Operations.TimerSpeedUp, request), _ =>
        {
            _onSpeedUpSuccess?.Invoke();
            if (this.Exists()) Close();
        });
    }
}
