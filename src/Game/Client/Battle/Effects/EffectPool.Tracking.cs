/*
 * Keeps lists of running effects by category so that a whole group can be stopped at once. Effects
 * leave the lists in three ways: ReturnEffect when they go back to the pool, TrimTrackedEffects
 * when they are found to have stopped, and StopTrackedEffects when their category is stopped. The
 * two removal lists are shared scratch space, cleared before and after use.
 */
using Game.Floor;

namespace Game.Client;

/// Running effects by category, until they have stopped.
public sealed partial class EffectPool
{
    public void TrackEffect(RootVfx vfx, TrackingCategory category)
    {
        if (!_trackedVfx.TryGetValue(category, out var tracked)) _trackedVfx.Add(category, tracked = []);
        tracked.Add(vfx);
    }

    public void RegisterRunningToEnd(RootVfx vfx) => TrackEffect(vfx, TrackingCategory.RunningToEnd);

    /// Called by an effect that has stopped.
    public void ReturnEffect(RootVfx vfx)
    {
        vfx.Bind(null);
        // A pooled object is lent again, so it must leave its old lists, or stopping that category
        // would stop its next use.
        foreach (var tracked in _trackedVfx.Values) tracked.Remove(vfx);
        vfx.Object.ActiveSelf = false;
        PoolManager.Release(vfx.Object);
    }

    public void TrimTrackedEffects()
    {
        _trackedVfxCategoryRemovals.Clear();
        foreach (var (category, tracked) in _trackedVfx)
        {
            tracked.RemoveAll(HasStopped);
            if (tracked.Count == 0) _trackedVfxCategoryRemovals.Add(category);
        }
        foreach (var category in _trackedVfxCategoryRemovals) _trackedVfx.Remove(category);
        _trackedVfxCategoryRemovals.Clear();
    }

    private static readonly Predicate<RootVfx> HasStopped = vfx => !vfx.Exists() || !vfx.IsPlaying();

    /// Answers how many were listed.
    public int StopTrackedEffects(TrackingCategory mask)
    {
        _trackedVfxCategoryRemovals.Clear();
        _trackedVfxRemovals.Clear();
        foreach (var (category, tracked) in _trackedVfx)
        {
            // Any shared bit is enough: a mask of 6 takes Projectiles (2) and Passives (4) but
            // leaves Magic (16).
            if ((category & mask) == 0) continue;
            _trackedVfxCategoryRemovals.Add(category);
            // Copied first, because an effect that stops may call ReturnEffect, which changes the
            // tracked lists.
            _trackedVfxRemovals.AddRange(tracked);
        }
        int found = _trackedVfxRemovals.Count;
        foreach (var vfx in _trackedVfxRemovals)
            if (!HasStopped(vfx)) vfx.Stop(true);
        foreach (var category in _trackedVfxCategoryRemovals) _trackedVfx.Remove(category);
        _trackedVfxCategoryRemovals.Clear();
        _trackedVfxRemovals.Clear();
        Log.EffectPool?.Log($"Stopping all '{mask}' VFX - found {found}");
        return found;
    }
}
