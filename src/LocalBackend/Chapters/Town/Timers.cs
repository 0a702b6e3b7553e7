using Proto.DurationTimer;

namespace LocalBackend;

/// Timers of the city: each has a number, by which the work refers to it and the player can hurry it.
internal sealed class Timers(Session session) : Chapter(session)
{
    private const int FreeToSkip = 60;      // seconds

    public ProgressRef? Start(long duration, long? from = null)
    {
        if (duration <= 0) return null;
        var timers = Inventory.DurationTimers;
        ulong uid = ++timers.TimersUidCounter;
        long start = from ?? Now;
        timers.Timers_[uid] = new Progress { Uid = uid, StartTime = start, LastUpdate = start, FinishAt = start + duration,
            CanSkipForFree = duration <= FreeToSkip };
        return new ProgressRef { Uid = uid };
    }

    public Progress? Find(ProgressRef? reference) =>
        reference is not null && Inventory.DurationTimers.Timers_.TryGetValue(reference.Uid, out var timer) ? timer : null;
    public bool IsRunning(ProgressRef? reference) => Find(reference) is { PausedAt: 0 } timer && timer.FinishAt > Now;

    public void Remove(ProgressRef? reference)
    {
        if (reference is not null) Inventory.DurationTimers.Timers_.Remove(reference.Uid);
    }
}
