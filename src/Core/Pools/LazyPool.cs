using Engine;

namespace Core;

/// Lends objects that are taken and returned many times, and makes more in batches when it runs dry.
public sealed class LazyPool<T> where T : class, new()
{
    private readonly Stack<T> _members = [];
    private readonly int _growBy;
    private readonly Action<T>? _resetFn;

    /// `growBy` 0: never more than the initial ones. `resetFn` clears what comes back.
    public LazyPool(Action<T>? resetFn, int initialSize, int growBy)
    {
        _growBy = growBy;
        _resetFn = resetFn;
        Fill(initialSize);
    }

    /// Disposing the wrapper returns the object. Keep one copy of it.
    public LazyWrapper<T> Take() => new(this, TakeWrapperless());

    public T? TakeWrapperless()
    {
        if (_members.TryPop(out var member)) return member;
        if (_growBy == 0)
        {
            EngineConsole.Error($"Pool of {typeof(T).Name} is empty");
            return null;
        }
        Fill(_growBy);
        if (_members.TryPop(out member)) return member;
        EngineConsole.Error($"Unable to grow pool of {typeof(T).Name}");
        return null;
    }

    public void ReturnWrapperless(T v)
    {
        _resetFn?.Invoke(v);
        _members.Push(v);
    }

    private void Fill(int inc)
    {
        for (int i = 0; i < inc; i++) _members.Push(new T());
    }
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
