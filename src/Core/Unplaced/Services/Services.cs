/*
 * Declares the readiness checks; a component service also makes sure that _self is not null before
 * asking it.
 */
namespace Core;

public partial interface IServiceBase
{
    bool IsServiceReady();
    bool IsNonNullServiceReady();
}

public abstract partial class ServiceImpl
{
    public bool IsNonNullServiceReady() => IsServiceReady();
}

public abstract partial class ComponentServiceImpl
{
    public bool IsNonNullServiceReady() => _self is not null && _self.IsReady();
}
