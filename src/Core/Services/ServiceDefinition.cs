/*
 * Installs a service into its slot, with one class for each number of dependencies. Each full
 * `SetService` takes the same three steps: `BaseInitService` stores the service and registers it
 * with its dependencies, `OnInitService` hands it their references, and `BasePostInitService`
 * reports which of them are ready. The order matters, because each step relies on the one before.
 */
namespace Core;

/// The slot of a service type that depends on no other; it installs the service.
public class ServiceDefinition<T> : ServiceRef<T> where T : class, IService
{
    public void SetService(T service, StdChannel? logger = null)
    {
        // Comes first so that the service has its own reference during `OnInitService` and can
        // already call `SignalReady` there.
        BaseInitService(service, logger);
        service.OnInitService();
        // With no dependencies to wait for, this leads straight to `OnAllDependenciesReady`.
        BasePostInitService();
    }
}

public class ServiceDefinition<T, TD1> : ServiceRef<T>
    where T : class, IService<TD1>
    where TD1 : class, IServiceBase
{
    public void SetService(T service, ServiceRef<TD1> a) => SetService(service, null, a);

    public void SetService(T service, StdChannel? logger, ServiceRef<TD1> a)
    {
        // Throws if the new dependency closes a circle, in which case `OnInitService` is not
        // reached.
        BaseInitService(service, logger, a);
        service.OnInitService(a);
        // A dependency that signalled before this installation was not heard by this slot; its
        // state is picked up here.
        BasePostInitService();
    }
}

public partial class ServiceDefinition<T, TD1, TD2> : ServiceRef<T>
    where T : class, IService<TD1, TD2>
    where TD1 : class, IServiceBase where TD2 : class, IServiceBase
{
    public void SetService(T service, StdChannel? logger, ServiceRef<TD1> a, ServiceRef<TD2> b)
    {
        BaseInitService(service, logger, a, b);
        service.OnInitService(a, b);
        BasePostInitService();
    }
}

public class ServiceDefinition<T, TD1, TD2, TD3> : ServiceRef<T>
    where T : class, IService<TD1, TD2, TD3>
    where TD1 : class, IServiceBase where TD2 : class, IServiceBase where TD3 : class, IServiceBase
{
    public void SetService(T service, ServiceRef<TD1> a, ServiceRef<TD2> b, ServiceRef<TD3> c) => SetService(service, null, a, b, c);

    public void SetService(T service, StdChannel? logger, ServiceRef<TD1> a, ServiceRef<TD2> b, ServiceRef<TD3> c)
    {
        BaseInitService(service, logger, a, b, c);
        service.OnInitService(a, b, c);
        BasePostInitService();
    }
}

public partial class ServiceDefinition<T, TD1, TD2, TD3, TD4, TD5> : ServiceRef<T>
    where T : class, IService<TD1, TD2, TD3, TD4, TD5>
    where TD1 : class, IServiceBase where TD2 : class, IServiceBase where TD3 : class, IServiceBase where TD4 : class, IServiceBase
    where TD5 : class, IServiceBase
{
    public void SetService(T service, StdChannel? logger, ServiceRef<TD1> a, ServiceRef<TD2> b, ServiceRef<TD3> c, ServiceRef<TD4> d, ServiceRef<TD5> e)
    {
        BaseInitService(service, logger, a, b, c, d, e);
        service.OnInitService(a, b, c, d, e);
        BasePostInitService();
    }
}
