using Proto.DurationTimer;

namespace LocalBackend;

/// Timers of the city: each has a number, by which the work refers to it and the player can hurry it.
internal sealed class Timers(Session session) : Chapter(session)
{
    private const int FreeToSkip = 60;      // seconds, where `auto_free_skip_timer` names no price

    public ProgressRef? Start(long duration, long? from = null)
    {
        if (duration <= 0) return null;
        var timers = Inventory.DurationTimers;
        ulong uid = ++timers.TimersUidCounter;
        long start = from ?? Now;
        timers.Timers_[uid] = new Progress { Uid = uid, StartTime = start, LastUpdate = start, FinishAt = start + duration,
            CanSkipForFree = IsFreeToSkip(duration) };
        return new ProgressRef { Uid = uid };
    }

    /// What would cost no more to hurry than `auto_free_skip_timer` gives away.
    private bool IsFreeToSkip(long duration) =>
        Records.World.TimersSettings.FirstOrDefault() is { AutoFreeSkipTimer: { } free, SkipWaitingTime.SkipWaitingTime: { SkipTime: > 0 } option }
            ? Prizes.SumOf(option.Cost * ((float)duration / option.SkipTime)).All(cost =>
                Prizes.SumOf(free).Any(given => given.Currency == cost.Currency && given.Count >= cost.Count))
            : duration <= FreeToSkip;

    public Progress? Find(ProgressRef? reference) =>
        reference is not null && Inventory.DurationTimers.Timers_.TryGetValue(reference.Uid, out var timer) ? timer : null;
    public bool IsRunning(ProgressRef? reference) => Find(reference) is { PausedAt: 0 } timer && timer.FinishAt > Now;

    public void Remove(ProgressRef? reference)
    {
        if (reference is not null) Inventory.DurationTimers.Timers_.Remove(reference.Uid);
    }
}
