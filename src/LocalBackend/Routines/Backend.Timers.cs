using Proto.DurationTimer;

namespace LocalBackend;

/// Timers of the city: each has a number, by which the work refers to it and the player can hurry it.
public sealed partial class Backend
{
    private const int FreeToSkip = 60;      // seconds

    private ProgressRef? StartTimer(long duration, long? from = null)
    {
        if (duration <= 0) return null;
        var timers = Inventory.DurationTimers;
        ulong uid = ++timers.TimersUidCounter;
        long start = from ?? Now;
        timers.Timers_[uid] = new Progress { Uid = uid, StartTime = start, LastUpdate = start, FinishAt = start + duration, CanSkipForFree = duration <= FreeToSkip };
        return new ProgressRef { Uid = uid };
    }

    private Progress? FindTimer(ProgressRef? reference) => reference is not null && Inventory.DurationTimers.Timers_.TryGetValue(reference.Uid, out var timer) ? timer : null;
    private bool IsRunning(ProgressRef? reference) => FindTimer(reference) is { PausedAt: 0 } timer && timer.FinishAt > Now;

    private void Remove(ProgressRef? reference)
    {
        if (reference is not null) Inventory.DurationTimers.Timers_.Remove(reference.Uid);
    }
}
