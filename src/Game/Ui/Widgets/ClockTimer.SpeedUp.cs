using Proto;
using Proto.Api.Game;
using Proto.DurationTimer;
using SpeedUp = Game.Backend.ApiCall<Proto.Api.Game.TimerSpeedUpRequest, Proto.Api.Game.TimerSpeedUpResponse>;

namespace Game.Ui;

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

    public void OpenTimerSpeedUpModal()
    {
        if (_durationTimerProgress is not { } running) return;
        if (running.CanSkipForFree) OnSpeedUpWithFreeTicket(running);
        else TimerSpeedUpModal.Open().Setup(_timerRef, _timerSpeedUpInfo, _onSpeedUpSuccess);
    }

    private void OnSpeedUpWithFreeTicket(Progress running)
    {
        var request = new TimerSpeedUpRequest { TimerUid = running.Uid, SpeedUpType = TimerSpeedUpRequest.Types.SpeedUpType.FreeTicket };
        var actions = Init.Instance!.GameActions;
        actions.Queue(new GameActionWaitForServer<SpeedUp>(Rozaru.Player.Get()!.APIClient.TimerSpeedUp(request), OnSpedUp, null));
        actions.Start(false);
    }

    private void OnSpedUp(SpeedUp call, GameActionBase action)
    {
        if (call.Response!.Error is { Error: not Error.Ok } error)
        {
            action.QueueFront(new GameActionWaitForModal(ErrorBroker.ReportServerError(error, call)));
            return;
        }
        Rozaru.Player.Get()!.ClientStateSnapshotUpdate(call.Response.SnapshotUpdate, "timer_speed_up");
        _onSpeedUpSuccess?.Invoke();
    }
}
