using Game.Backend;
using Game.Floor;
using Proto.Api.Game;
using Proto.DurationTimer;

namespace Game.Meta;

/// Bound to one of the player's own timers, it counts by itself and offers to end the wait.
public sealed partial class ClockTimer
{
    public void SetupWithDurationTimerRef(ProgressRef? timerRef, TimerSpeedUpModal.Info? info, Action? onSpeedUpSuccess)
    {
        Setup(null);
        if (timerRef is null || Rozaru.Player.Get()?.Inventory?.DurationTimers?.Timers_.GetValueOrDefault(timerRef.Uid) is not { } running)
        {
            Hide(false, false);
            return;
        }
        (_durationTimerProgress, _timerRef, _onSpeedUpSuccess, _timerSpeedUpInfo) = (running, timerRef, onSpeedUpSuccess, info);
        SetMargins(-35, 50);
        ShowSpeedUp(true, running.CanSkipForFree);
    }

    private void ShowSpeedUp(bool isOffered, bool isFree)
    {
        if (_speedUpIcon is not null) _speedUpIcon.Object.ActiveSelf = isOffered;
        if (_speedUpButton is not null) _speedUpButton.Enabled = isOffered;
        if (_freeBubble is not null) _freeBubble.ActiveSelf = isFree;
    }

    protected override void Update()
    {
        if (_durationTimerProgress is { } running) UpdateTimer(running.FinishAt - (Rozaru.Player.Get()?.ServerTimeRaw ?? 0));
    }

    public void OpenTimerSpeedUpModal() => SpeedUp(_timerRef, _timerSpeedUpInfo, _onSpeedUpSuccess);

    /// Ends a wait before its time: the last of it is free.
    public static void SpeedUp(ProgressRef? timerRef, TimerSpeedUpModal.Info? info, Action? onSuccess)
    {
        if (timerRef is null || Rozaru.Player.Get()?.Inventory?.DurationTimers?.Timers_.GetValueOrDefault(timerRef.Uid) is not { } running) return;
        if (running.CanSkipForFree) OnSpeedUpWithFreeTicket(running, onSuccess);
        else TimerSpeedUpModal.Open().Setup(timerRef, info, onSuccess);
    }

    private static void OnSpeedUpWithFreeTicket(Progress running, Action? onSuccess)
    {
        if (Shell.Instance!.GameActions.IsRunning) return;
        var request = new TimerSpeedUpRequest { TimerUid = running.Uid, SpeedUpType = TimerSpeedUpRequest.Types.SpeedUpType.FreeTicket };
        Ask.Backend(Rozaru.Player.Get()!.APIClient.Queue(Operations.TimerSpeedUp, request), _ => onSuccess?.Invoke());
    }
}
