/*
 * Hands out objects made in advance, with one stack per kind, and never takes them back.
 * `ConfigurePoolType` sets up a kind and fills its stack. From then on `Get` pops from it, while
 * repeated calls of `Update` top the stacks up to their runtime target. Both fill through
 * `AddOne`, which keeps the counters in step with the stack. Subclasses decide how an object is
 * made and what is done to it just before it is handed out.
 */
using System.Text;

namespace Core;

/// Makes objects ahead of time, at most one a frame, so that handing one out costs nothing. Nothing comes back.
public abstract partial class AmortizedSingleUsePool<T, TU> where T : notnull
{
    public struct PoolStats
    {
        public int TotalUsed, TotalCreated, TotalStarved, CurrentPoolSize;
    }

    protected sealed class Pool(T type, TU prototype, int initialPoolSize, int runtimePoolSizeTarget)
    {
        public readonly Stack<TU> PreCreatedObjects = new(Math.Max(initialPoolSize, runtimePoolSizeTarget));
        public readonly TU Prototype = prototype;
        public readonly T Type = type;
        public PoolStats PoolStats;
        public readonly int RuntimePoolSizeTarget = runtimePoolSizeTarget;
    }

    private readonly Dictionary<T, Pool> _typedPool = new(10);

    /// For a kind that was never configured.
    protected abstract TU CreateOneOutOfPool(T type);
    protected abstract TU CreateOneFromPool(Pool pool);
    protected abstract void PreparePooledObject(TU obj);

    /// <summary>
    /// The first configuration of a kind wins: a second call returns false and changes neither the
    /// prototype nor the sizes.
    /// </summary>
    public bool ConfigurePoolType(T type, TU prototype, int initialPoolSize, int runtimePoolSizeTarget)
    {
        if (_typedPool.ContainsKey(type)) return false;
        _typedPool.Add(type, new Pool(type, prototype, initialPoolSize, runtimePoolSizeTarget));
        // Only works after the `Add` above, since `EnsurePoolSize` looks the kind up and does
        // nothing for one it can't find.
        EnsurePoolSize(type, initialPoolSize);
        return true;
    }

    public void EnsurePoolSize(T type, int num)
    {
        if (!_typedPool.TryGetValue(type, out var pool)) return;
        while (pool.PreCreatedObjects.Count < num) AddOne(pool);
    }

    public TU Get(T type)
    {
        if (!_typedPool.TryGetValue(type, out var pool)) return CreateOneOutOfPool(type);
        if (pool.PreCreatedObjects.Count == 0)
        {
            // A dry stack is filled on the spot, so the `Pop` below finds an object. With nothing
            // made ahead, the first `Get` leaves one created, one starved, one used and a current
            // size of 0.
            pool.PoolStats.TotalStarved++;
            AddOne(pool);
        }
        pool.PoolStats.TotalUsed++;
        var taken = pool.PreCreatedObjects.Pop();
        pool.PoolStats.CurrentPoolSize = pool.PreCreatedObjects.Count;
        PreparePooledObject(taken);
        return taken;
    }

    /// Makes at most one object over all kinds.
    public void Update()
    {
        // Kinds are served in the dictionary's order: if the first lacks three objects and the
        // second one, the second waits for the fourth call.
        foreach (var pool in _typedPool.Values)
        {
            if (pool.PreCreatedObjects.Count >= pool.RuntimePoolSizeTarget) continue;
            AddOne(pool);
            return;
        }
    }

    private void AddOne(Pool pool)
    {
        pool.PoolStats.TotalCreated++;
        pool.PreCreatedObjects.Push(CreateOneFromPool(pool));
        pool.PoolStats.CurrentPoolSize = pool.PreCreatedObjects.Count;
    }

    public string GetDebugStats(T type)
    {
        if (!_typedPool.TryGetValue(type, out var pool)) return "";
        var stats = pool.PoolStats;
        return $"Synced object pool {type}: [Used: {stats.TotalUsed}] [Created: {stats.TotalCreated}] " +
            $"[Starved: {stats.TotalStarved}] [Buffer: {pool.RuntimePoolSizeTarget}]";
    }

    public string GetDebugStats()
    {
        var lines = new StringBuilder(512);
        foreach (var type in _typedPool.Keys) lines.AppendLine(GetDebugStats(type));
        return lines.ToString();
    }
}
