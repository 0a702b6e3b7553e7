/*
 * Holds a pooled object until Return or Dispose gives it back, after which V is null.
 */
using Engine;

namespace Core;

/// An object on loan from a pool.
public struct LazyWrapper<T>(LazyPool<T> owner, T? value) : IDisposable where T : class, new()
{
    private readonly LazyPool<T>? _owner = owner;
    private T? _value = value;
    /// <summary>
    /// Each copy of the struct has its own flag, so a return through one copy is unknown to the
    /// others.
    /// </summary>
    private bool _returned;

    /// None once returned.
    public readonly T? V => _value;

    public void Return()
    {
        if (_returned)
        {
            EngineConsole.Warning("Returning pooled object multiple times");
            return;
        }
        _returned = true;
        if (_value is { } value) _owner?.ReturnWrapperless(value);
        _value = null;
    }

    public void Dispose() => Return();
}
