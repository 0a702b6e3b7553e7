namespace Core;

public sealed partial class LazyPool<T>
{
    /// Disposing the wrapper returns the object. Keep one copy of it.
    public LazyWrapper<T> Take() => new(this, TakeWrapperless());
}
