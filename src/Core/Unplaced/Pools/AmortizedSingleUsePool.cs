/*
 * Adds up the pre-created objects of all typed pools, and gives the stats of one type, falling
 * back to Empty for an unknown one.
 */
namespace Core;

public abstract partial class AmortizedSingleUsePool<T, TU>
{
    /// Of a kind that was never configured.
    public static readonly PoolStats Empty;

    public int GetTotalPreCreatedCount()
    {
        int count = 0;
        foreach (var pool in _typedPool.Values) count += pool.PreCreatedObjects.Count;
        return count;
    }

    public PoolStats GetPoolStats(T type) => _typedPool.TryGetValue(type, out var pool) ? pool.PoolStats : Empty;
}
