/*
 * Holds news that waits for a reader: one value, a flag, a count or the head of a queue. Setting
 * an item again before it is read replaces it, while a flag set twice is still reported once. Peek
 * leaves the state alone; Consume hands it over and clears it.
 */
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

public sealed partial class PendingDataFlag
{
    public void Set() => _flag = true;

    public bool Consume()
    {
        bool flag = _flag;
        _flag = false;
        return flag;
    }
}

public sealed partial class PendingDataCounter
{
    public int Peek() => _counter;

    public int Consume()
    {
        int count = _counter;
        _counter = 0;
        return count;
    }
}

public sealed partial class PendingDataQueue<T>
{
    /// <summary>
    /// An empty queue gives default, which for a number looks the same as a queued 0.
    /// </summary>
    public T? Peek() => _queue.TryPeek(out var oldest) ? oldest : default;
}
