/*
 * Holds one service and tracks the readiness of its dependencies. Readiness travels upwards: a
 * service signals its own slot, which calls `OnDependencyReady` on each slot that registered with
 * it, and that slot tells its service. `BasePostInitService` covers dependencies that were ready
 * earlier. `DestroyService` warns the dependents, shuts the service down and empties the slot, so
 * that another can be installed.
 */
using Engine;

namespace Core;

/// The registry slot of one service type: holds the installed service and the wiring to those it depends on and those that depend on it.
public partial class ServiceRef<T> : IServiceRef where T : class, IServiceBase
{
    private T? _service;
    /// <summary>
    /// Null until the first installation. Destruction blanks the entries but keeps the array, which
    /// serves again if the count is the same.
    /// </summary>
    private (IServiceRef? Service, bool IsReady)[]? _dependencies;
    /// <summary>
    /// Entries stay until this slot's own service is destroyed, even if the dependent's service
    /// goes earlier.
    /// </summary>
    private readonly List<IServiceRef> _upstreamDependents = new(4);
    private bool _isReady;
    private bool _initialized;
    private bool _haveReportedAllDependenciesReady;

    /// The service from its installation on, ready or not.
    public T? Get() => _initialized ? _service : null;

    public static implicit operator T?(ServiceRef<T> reference) => reference.Get();

    public IServiceBase? GetService() => Get();
    public bool IsRefValid() => _service is not null;
    public bool IsInitialized() => _service is not null && _initialized;
    public bool IsReady() => _service is not null && _initialized && _isReady;

    Type IServiceRef.ServiceType => typeof(T);
    IReadOnlyList<(IServiceRef? Service, bool IsReady)> IServiceRef.Dependencies => _dependencies ?? [];
    void IServiceRef.AddUpstreamDep(IServiceRef service) => _upstreamDependents.Add(service);

    protected void BaseInitService(T service, StdChannel? logger, params ReadOnlySpan<IServiceRef> dependencies)
    {
        EngineConsole.Info("Init service " + typeof(T).FullName);
        _service = service;
        service.SetSelfRef(this, logger);
        // On the first installation the left side is null, which differs even from 0, so the array
        // is created for services without dependencies too.
        if (_dependencies?.Length != dependencies.Length) _dependencies = new (IServiceRef?, bool)[dependencies.Length];
        for (int i = 0; i < dependencies.Length; i++)
        {
            dependencies[i].AddUpstreamDep(this);
            // Noted as not ready whatever the truth, so that `BasePostInitService` sees a
            // difference and tells the service.
            _dependencies[i] = (dependencies[i], false);
        }
        _initialized = true;
        // Needs the entries filled in above, since the search follows them.
        FindCycle();
    }

    protected void BasePostInitService()
    {
        bool allReady = true;
        foreach (ref var dependency in _dependencies.AsSpan())
        {
            bool isReady = dependency.Service!.IsReady();
            allReady &= isReady;
            // Equal if the dependency signalled during `OnInitService`, for then
            // `OnDependencyReady` has told the service already.
            if (isReady == dependency.IsReady) continue;
            dependency.IsReady = isReady;
            _service!.SetDependencyInternal(dependency.Service, isReady);
        }
        if (allReady) ReportAllReady();
    }

    void IServiceRef.SignalReady()
    {
        EngineConsole.Info("Service " + typeof(T).FullName + " reporting ready");
        // Must be set before the loop, because each dependent asks `IsReady` again.
        _isReady = true;
        // Whoever registers meanwhile is told too.
        for (int i = 0; i < _upstreamDependents.Count; i++) _upstreamDependents[i].OnDependencyReady(this);
    }

    void IServiceRef.OnDependencyReady(IServiceRef dependency)
    {
        if (!_initialized) return;      // destroyed before its dependency, which still lists it

        bool found = false, allReady = true;
        foreach (ref var entry in _dependencies.AsSpan())
        {
            if (entry.Service == dependency)
            {
                found = true;
                // A repeated signal is not passed on a second time.
                if (!entry.IsReady)
                {
                    entry.IsReady = true;
                    _service!.SetDependencyInternal(dependency, true);
                }
            }
            allReady &= entry.Service is { } service && service.IsReady();
        }
        if (!found) throw new InvalidServiceDependencyChain(typeof(T), dependency.ServiceType);
        if (allReady) ReportAllReady();
    }

    private void ReportAllReady()
    {
        // Both the installation and a later signal can find everything ready; the flag lets only
        // the first through.
        if (_haveReportedAllDependenciesReady) return;
        _haveReportedAllDependenciesReady = true;
        _service!.OnAllDependenciesReady();
    }

    public void DestroyService()
    {
        // Makes a second call harmless, such as one from a component that is destroyed after its
        // service.
        if (!_initialized) return;

        // Dependents are told while the service is still installed, so they can reach it for a
        // last time.
        for (int i = 0; i < _upstreamDependents.Count; i++)
            if (_upstreamDependents[i].IsRefValid())
                _upstreamDependents[i].GetService()?.SetDependencyInternal(this, false);
        _upstreamDependents.Clear();

        try { _service?.OnDestroyService(); }
        finally
        {
            // Also when it fails: the next one is installed here.
            _service?.SetSelfRef(null, null);
            _service = null;
            _isReady = _initialized = _haveReportedAllDependenciesReady = false;
            // `AsSpan` on a null array yields an empty span, so no check is needed.
            _dependencies.AsSpan().Clear();
        }
    }
}
