using Engine;

namespace Core;

public sealed partial class LazyPool<T>
{
    /// Disposing the wrapper returns the object. Keep one copy of it.
    public LazyWrapper<T> Take() => new(this, TakeWrapperless());
}

/// An object on loan from a pool.
public struct LazyWrapper<T>(LazyPool<T> owner, T? value) : IDisposable where T : class, new()
{
    private readonly LazyPool<T>? _owner = owner;
    private T? _value = value;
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

/// A pool, whatever it lends.
public interface ILazyPool;

/// An object that clears itself when it comes back to its pool.
public interface ILazyPoolMember<T>
{
    void LazyPoolReset();
}
