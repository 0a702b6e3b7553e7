using Game.Backend;
using Game.Floor;
using Proto.DurationTimer;

namespace Game.Meta;

/// The player's own timers, as far as the city waits for them.
internal static class HomeBaseTimers
{
    private static Player? Player => Rozaru.Player.Get();

    private static Progress? Find(ProgressRef? timer) => timer is null ? null : Player?.Inventory?.DurationTimers?.Timers_.GetValueOrDefault(timer.Uid);

    /// Until it ends.
    public static long SecondsLeft(ProgressRef? timer) => Find(timer) is { } running ? Math.Max(0, running.FinishAt - Player!.ServerTimeRaw) : 0;

    /// How much of the wait is over, from 0 to 1.
    public static float ShareDone(ProgressRef? timer) =>
        Find(timer) is { } running && running.FinishAt > running.StartTime
            ? Maths.Clamp01((Player!.ServerTimeRaw - running.StartTime) / (float)(running.FinishAt - running.StartTime)) : 1;
}
