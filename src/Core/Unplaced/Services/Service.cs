/*
 * Base class and contract for a service with four dependencies. A ServiceDefinition passes all
 * four references to OnInitService, and SetDependencyInternal turns later news about one of them
 * into a call of the hook for its type.
 */
namespace Core;

/// A service that depends on four others.
public abstract class Service<T1, T2, T3, T4> : ServiceImpl, IService<T1, T2, T3, T4>
    where T1 : class, IServiceBase where T2 : class, IServiceBase where T3 : class, IServiceBase where T4 : class, IServiceBase
{
    public abstract void OnInitService(ServiceRef<T1> t1, ServiceRef<T2> t2, ServiceRef<T3> t3, ServiceRef<T4> t4);

    /// <summary>
    /// One hook per dependency, told apart by parameter type; an override for one leaves the others
    /// doing nothing.
    /// </summary>
    protected virtual void OnDependencyReady(ServiceRef<T1> t1) { }
    protected virtual void OnDependencyReady(ServiceRef<T2> t2) { }
    protected virtual void OnDependencyReady(ServiceRef<T3> t3) { }
    protected virtual void OnDependencyReady(ServiceRef<T4> t4) { }

    protected virtual void OnDependencyUnready(ServiceRef<T1> t1) { }
    protected virtual void OnDependencyUnready(ServiceRef<T2> t2) { }
    protected virtual void OnDependencyUnready(ServiceRef<T3> t3) { }
    protected virtual void OnDependencyUnready(ServiceRef<T4> t4) { }

    public sealed override void SetDependencyInternal(IServiceRef? serviceRef, bool newReady)
    {
        // The reference's type picks the case and newReady the direction: a ServiceRef of T3 with
        // false calls OnDependencyUnready(t3). Null and unknown types fall through.
        switch (serviceRef)
        {
            case ServiceRef<T1> t1: if (newReady) OnDependencyReady(t1); else OnDependencyUnready(t1); break;
            case ServiceRef<T2> t2: if (newReady) OnDependencyReady(t2); else OnDependencyUnready(t2); break;
            case ServiceRef<T3> t3: if (newReady) OnDependencyReady(t3); else OnDependencyUnready(t3); break;
            case ServiceRef<T4> t4: if (newReady) OnDependencyReady(t4); else OnDependencyUnready(t4); break;
        }
    }
}

/// <summary>
/// ServiceDefinition asks for this interface and not for the base class, so a class with another
/// base can serve as well.
/// </summary>
public interface IService<T1, T2, T3, T4> : IServiceBase
    where T1 : class, IServiceBase where T2 : class, IServiceBase where T3 : class, IServiceBase where T4 : class, IServiceBase
{
    void OnInitService(ServiceRef<T1> t1, ServiceRef<T2> t2, ServiceRef<T3> t3, ServiceRef<T4> t4);
}
