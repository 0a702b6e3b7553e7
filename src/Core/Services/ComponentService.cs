using Engine;

namespace Core;

/// What all services that are scene components share: whoever destroys the component destroys the service.
public abstract partial class ComponentServiceImpl : Component, IServiceBase
{
    private IServiceRef? _self;
    protected StdChannel? _logger;

    /// The own reference, from the installation until the destruction.
    protected IServiceRef? Self => _self;

    public abstract void OnDestroyService();
    public abstract void SetDependencyInternal(IServiceRef? serviceRef, bool newReady);
    public virtual void OnAllDependenciesReady() { }

    public void SetSelfRef(IServiceRef? self, StdChannel? logger) => (_self, _logger) = (self, logger);
    public bool IsServiceReady() => !IsDestroyed && _self is not null && _self.IsReady();

    /// To be called by an installed service as soon as it can serve.
    protected void SignalReady() => _self!.SignalReady();

    protected sealed override void OnDestroyed()
    {
        if (_self is { } self && self.IsInitialized()) self.DestroyService();
    }
}

/// A scene component that is a service and depends on no other.
public abstract class ComponentService : ComponentServiceImpl, IService
{
    public abstract void OnInitService();
    public sealed override void SetDependencyInternal(IServiceRef? serviceRef, bool newReady) { }
}
