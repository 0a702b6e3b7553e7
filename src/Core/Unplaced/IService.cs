/*
 * Declares a service that receives references to four others through a single call.
 */
namespace Core;

public interface IService<T1, T2, T3, T4> : IServiceBase
    where T1 : class, IServiceBase where T2 : class, IServiceBase where T3 : class, IServiceBase where T4 : class, IServiceBase
{
    void OnInitService(ServiceRef<T1> t1, ServiceRef<T2> t2, ServiceRef<T3> t3, ServiceRef<T4> t4);
}
