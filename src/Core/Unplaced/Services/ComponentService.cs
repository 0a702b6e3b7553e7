/*
 * Base classes for scene components that act as services with one, two or three dependencies.
 * OnInitService hands the subclass typed references to them. A change in readiness comes to
 * SetDependencyInternal as an untyped reference, whose type picks the OnDependencyReady or
 * OnDependencyUnready to call. These hooks do nothing unless overridden.
 */
namespace Core;

/// A scene component that is a service and depends on one other.
public abstract class ComponentService<T1> : ComponentServiceImpl, IService<T1>
    where T1 : class, IServiceBase
{
    public abstract void OnInitService(ServiceRef<T1> t1);

    /// <summary>
    /// Empty rather than abstract, so a service that need not react can leave it out.
    /// </summary>
    protected virtual void OnDependencyReady(ServiceRef<T1> t1) { }

    protected virtual void OnDependencyUnready(ServiceRef<T1> t1) { }

    /// <summary>
    /// A null reference, or one to another kind of service, matches no case and is ignored.
    /// </summary>
    public sealed override void SetDependencyInternal(IServiceRef? serviceRef, bool newReady)
    {
        switch (serviceRef)
        {
            case ServiceRef<T1> t1: if (newReady) OnDependencyReady(t1); else OnDependencyUnready(t1); break;
        }
    }
}

/// A scene component that is a service and depends on two others.
public abstract class ComponentService<T1, T2> : ComponentServiceImpl, IService<T1, T2>
    where T1 : class, IServiceBase where T2 : class, IServiceBase
{
    public abstract void OnInitService(ServiceRef<T1> t1, ServiceRef<T2> t2);

    protected virtual void OnDependencyReady(ServiceRef<T1> t1) { }
    /// <summary>
    /// The overloads differ in their parameter type alone, so the typed variable of each case below
    /// selects the right one.
    /// </summary>
    protected virtual void OnDependencyReady(ServiceRef<T2> t2) { }

    protected virtual void OnDependencyUnready(ServiceRef<T1> t1) { }
    protected virtual void OnDependencyUnready(ServiceRef<T2> t2) { }

    public sealed override void SetDependencyInternal(IServiceRef? serviceRef, bool newReady)
    {
        // Cases are tried from the top, so T1 and T2 must be different types for each to reach its
        // own hooks.
        switch (serviceRef)
        {
            case ServiceRef<T1> t1: if (newReady) OnDependencyReady(t1); else OnDependencyUnready(t1); break;
            case ServiceRef<T2> t2: if (newReady) OnDependencyReady(t2); else OnDependencyUnready(t2); break;
        }
    }
}

/// A scene component that is a service and depends on three others.
public abstract class ComponentService<T1, T2, T3> : ComponentServiceImpl, IService<T1, T2, T3>
    where T1 : class, IServiceBase where T2 : class, IServiceBase where T3 : class, IServiceBase
{
    /// <summary>
    /// The references come in the order of the type parameters.
    /// </summary>
    public abstract void OnInitService(ServiceRef<T1> t1, ServiceRef<T2> t2, ServiceRef<T3> t3);

    protected virtual void OnDependencyReady(ServiceRef<T1> t1) { }
    protected virtual void OnDependencyReady(ServiceRef<T2> t2) { }
    protected virtual void OnDependencyReady(ServiceRef<T3> t3) { }

    protected virtual void OnDependencyUnready(ServiceRef<T1> t1) { }
    protected virtual void OnDependencyUnready(ServiceRef<T2> t2) { }
    protected virtual void OnDependencyUnready(ServiceRef<T3> t3) { }

    /// <summary>
    /// Sealed, so a subclass reacts through the hooks and cannot drop the dispatch for one of its
    /// dependencies. A further dependency needs its own case here and its own pair of hooks.
    /// </summary>
    public sealed override void SetDependencyInternal(IServiceRef? serviceRef, bool newReady)
    {
        switch (serviceRef)
        {
            case ServiceRef<T1> t1: if (newReady) OnDependencyReady(t1); else OnDependencyUnready(t1); break;
            case ServiceRef<T2> t2: if (newReady) OnDependencyReady(t2); else OnDependencyUnready(t2); break;
            case ServiceRef<T3> t3: if (newReady) OnDependencyReady(t3); else OnDependencyUnready(t3); break;
        }
    }
}
