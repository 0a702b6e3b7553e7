namespace Core;

/// Holds at most one thing until somebody deals with it. Nothing and 0 count as none.
public sealed class PendingDataItem<T>
{
    private T? _item;

    public bool Has() => !EqualityComparer<T>.Default.Equals(_item, default);
    public T? Peek() => _item;
    public void Set(T item) => _item = item;

    public T? Consume()
    {
        var item = _item;
        _item = default;
        return item;
    }
}
