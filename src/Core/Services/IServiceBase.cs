/*
 * The contract between a service and the reference that holds it. On installation the reference
 * calls `SetSelfRef`, then `OnInitService` runs, and after that come the reports on dependencies.
 * The generic variants differ only in how many references `OnInitService` receives.
 */
namespace Core;

/// What a service's reference calls on it, whatever its dependencies are.
public partial interface IServiceBase
{
    /// <summary>
    /// Runs while the service still has its own reference, which is taken away right afterwards.
    /// </summary>
    void OnDestroyService();

    /// A dependency became ready, or was destroyed.
    void SetDependencyInternal(IServiceRef? serviceRef, bool newReady);
    /// <summary>
    /// Comes at most once per installation, and also for a service without dependencies.
    /// </summary>
    void OnAllDependenciesReady();
    void SetSelfRef(IServiceRef? self, StdChannel? logger);
}

public interface IService : IServiceBase
{
    void OnInitService();
}

public interface IService<T1> : IServiceBase
    where T1 : class, IServiceBase
{
    /// <summary>
    /// The reference may still be empty or not ready at this point.
    /// </summary>
    void OnInitService(ServiceRef<T1> t1);
}

public interface IService<T1, T2> : IServiceBase
    where T1 : class, IServiceBase where T2 : class, IServiceBase
{
    void OnInitService(ServiceRef<T1> t1, ServiceRef<T2> t2);
}

public interface IService<T1, T2, T3> : IServiceBase
    where T1 : class, IServiceBase where T2 : class, IServiceBase where T3 : class, IServiceBase
{
    void OnInitService(ServiceRef<T1> t1, ServiceRef<T2> t2, ServiceRef<T3> t3);
}

public interface IService<T1, T2, T3, T4, T5> : IServiceBase
    where T1 : class, IServiceBase where T2 : class, IServiceBase where T3 : class, IServiceBase where T4 : class, IServiceBase
    where T5 : class, IServiceBase
{
    void OnInitService(ServiceRef<T1> t1, ServiceRef<T2> t2, ServiceRef<T3> t3, ServiceRef<T4> t4, ServiceRef<T5> t5);
}
