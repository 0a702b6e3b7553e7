using Engine;

namespace Core;

/// Lends objects that are taken and returned many times, and makes more in batches when it runs dry.
public sealed partial class LazyPool<T> where T : class, new()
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

