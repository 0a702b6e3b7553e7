namespace Core;

/// What all services that are plain objects share.
public abstract partial class ServiceImpl : IServiceBase
{
    private IServiceRef? _self;
    protected StdChannel? _logger;

    /// The own reference, from the installation until the destruction.
    protected IServiceRef? Self => _self;

    public abstract void OnDestroyService();
    public abstract void SetDependencyInternal(IServiceRef? serviceRef, bool newReady);
    public virtual void OnAllDependenciesReady() { }

    public void SetSelfRef(IServiceRef? self, StdChannel? logger) => (_self, _logger) = (self, logger);
    public bool IsServiceReady() => _self is not null && _self.IsReady();

    /// To be called by an installed service as soon as it can serve.
    protected void SignalReady() => _self!.SignalReady();
}

/// A service that depends on no other.
public abstract class Service : ServiceImpl, IService
{
    public abstract void OnInitService();
    public sealed override void SetDependencyInternal(IServiceRef? serviceRef, bool newReady) { }
}
