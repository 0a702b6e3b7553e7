/*
 * Walks breadth first through everything this slot depends on, directly or not, and throws when
 * the walk leads back to it.
 */
namespace Core;

public partial class ServiceRef<T>
{
    /// <summary>
    /// Shared by all slots of the same `T`, so two searches must not overlap.
    /// </summary>
    private static readonly Queue<IServiceRef> DependencyVisitorCache = new(32);
    private static readonly List<IServiceRef> CycleDetectionCache = new(32);

    /// Services that depend on each other in a circle would wait for ever. Whoever closes the circle fails instead.
    private void FindCycle()
    {
        try
        {
            DependencyVisitorCache.Enqueue(this);
            while (DependencyVisitorCache.TryDequeue(out var visited))
            {
                // Skips what was reached by another path, and ends the walk on circles that don't
                // include this slot.
                if (CycleDetectionCache.Contains(visited)) continue;
                CycleDetectionCache.Add(visited);
                foreach (var (dependency, _) in visited.Dependencies)
                {
                    // With A on B, B on C and C on A, the walk from A throws at C.
                    if (dependency == this) throw new CyclicServiceDependencyException(typeof(T), visited.ServiceType);
                    if (dependency is not null) DependencyVisitorCache.Enqueue(dependency);
                }
            }
        }
        finally
        {
            DependencyVisitorCache.Clear();
            CycleDetectionCache.Clear();
        }
    }
}
