using Proto.DurationTimer;

namespace Game.Meta;

/// Ends waits in the city before their time.
internal static class HomeBaseTimers
{
    public static void SpeedUp(ProgressRef? timer, TimerSpeedUpModal.Info info, Action? done = null)
    {
        if (timer is null || Rozaru.Player.Get() is not { } player || player.Inventory.DurationTimers?.Timers_.GetValueOrDefault(timer.Uid) is not { } running) return;
        if (!running.CanSkipForFree)
        {
            TimerSpeedUpModal.Open().Setup(timer, info, done);
            return;
        }
        var actions = Init.Instance!.GameActions;
        if (actions.IsRunning) return;
        var call = player.APIClient.TimerSpeedUp(new() { TimerUid = timer.Uid, SpeedUpType = Proto.Api.Game.TimerSpeedUpRequest.Types.SpeedUpType.FreeTicket });
        actions.Queue(GameActionWaitForServer.New(call, action =>
        {
            if (call.Response!.Error is { Error: not Proto.Error.Ok } error)
            {
                action.QueueFront(new GameActionWaitForModal(ErrorBroker.ReportServerError(error, call)));
                return;
            }
            player.ClientStateSnapshotUpdate(call.Response.SnapshotUpdate, "timer_speed_up");
            done?.Invoke();
        }));
        actions.Start(false);
    }

    /// Seconds until one of the player's own timers ends.
    public static long SecondsLeft(ProgressRef? timer) =>
        timer is not null && Rozaru.Player.Get() is { } player && player.Inventory.DurationTimers?.Timers_.GetValueOrDefault(timer.Uid) is { } running ? Math.Max(0, running.FinishAt - player.ServerTimeRaw) : 0;
}
