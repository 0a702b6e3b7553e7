/*
 * Lets references of different service types list, question and notify one another without knowing
 * the type argument. The internal members carry the wiring and stay within the assembly.
 */
namespace Core;

/// The untyped face of every service reference.
public interface IServiceRef
{
    bool IsRefValid();
    bool IsInitialized();
    bool IsReady();
    void DestroyService();
    IServiceBase? GetService();

    internal Type ServiceType { get; }
    internal void AddUpstreamDep(IServiceRef service);
    internal void SignalReady();
    internal void OnDependencyReady(IServiceRef dependency);
    internal IReadOnlyList<(IServiceRef? Service, bool IsReady)> Dependencies { get; }
}
