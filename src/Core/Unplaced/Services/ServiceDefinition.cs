/*
 * Ties a service to the references it depends on. The short overloads call the long ones with null
 * for the logger. With four dependencies, the long one does the base setup, hands the references
 * to the service and then finishes.
 */
namespace Core;

public partial class ServiceDefinition<T, TD1, TD2>
{
    public void SetService(T service, ServiceRef<TD1> a, ServiceRef<TD2> b) => SetService(service, null, a, b);
}

public class ServiceDefinition<T, TD1, TD2, TD3, TD4> : ServiceRef<T>
    where T : class, IService<TD1, TD2, TD3, TD4>
    where TD1 : class, IServiceBase where TD2 : class, IServiceBase where TD3 : class, IServiceBase where TD4 : class, IServiceBase
{
    public void SetService(T service, ServiceRef<TD1> a, ServiceRef<TD2> b, ServiceRef<TD3> c, ServiceRef<TD4> d) => SetService(service, null, a, b, c, d);

    public void SetService(T service, StdChannel? logger, ServiceRef<TD1> a, ServiceRef<TD2> b, ServiceRef<TD3> c, ServiceRef<TD4> d)
    {
        BaseInitService(service, logger, a, b, c, d);
        // Runs between the two base steps; if it throws, BasePostInitService is not reached.
        service.OnInitService(a, b, c, d);
        BasePostInitService();
    }
}

public partial class ServiceDefinition<T, TD1, TD2, TD3, TD4, TD5>
{
    public void SetService(T service, ServiceRef<TD1> a, ServiceRef<TD2> b, ServiceRef<TD3> c, ServiceRef<TD4> d, ServiceRef<TD5> e) =>
        SetService(service, null, a, b, c, d, e);
}
