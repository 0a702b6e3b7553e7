/*
 * Looks up components with a cache by type, and resets the effect by clearing its emitter meshes.
 */
namespace Game.Client;

public partial class RootVfx
{
    private readonly Dictionary<Type, object?> _cachedComponents = [];

    public T? GetComponentCached<T>() where T : class
    {
        // A missing component is cached as null too, so it is searched for once and not found if
        // it is added later.
        if (!_cachedComponents.TryGetValue(typeof(T), out var known)) _cachedComponents.Add(typeof(T), known = Object.Get<T>());
        return (T?)known;
    }

    public void ResetEffect() => ClearEmitterMeshes();
}
