namespace Core;

/// Counts events until the screen that deals with them takes the count.
public sealed class PendingDataCounter
{
    private int _counter;

    public bool Has() => _counter > 0;
    public int Peek() => _counter;
    public void Add(int count) => _counter += count;

    public int Consume()
    {
        int count = _counter;
        _counter = 0;
        return count;
    }
}

/// Remembers that something happened until somebody deals with it.
public sealed class PendingDataFlag
{
    private bool _flag;

    public bool Peek() => _flag;
    public void Set() => _flag = true;
    public void Set(bool v) => _flag = v;

    public bool Consume()
    {
        bool flag = _flag;
        _flag = false;
        return flag;
    }
}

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

/// Holds things in the order they came until somebody deals with them.
public sealed class PendingDataQueue<T>
{
    private readonly Queue<T> _queue = [];

    public bool Has() => _queue.Count > 0;
    public T? Peek() => _queue.TryPeek(out var oldest) ? oldest : default;
    public T? Consume() => _queue.TryDequeue(out var oldest) ? oldest : default;
    public void Add(T data) => _queue.Enqueue(data);
    public void Clear() => _queue.Clear();

    public void Add(IEnumerable<T>? data)
    {
        foreach (var item in data ?? []) _queue.Enqueue(item);
    }
}
