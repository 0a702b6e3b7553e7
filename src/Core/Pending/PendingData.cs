namespace Core;

/// Counts events until the screen that deals with them takes the count.
public sealed partial class PendingDataCounter
{
    private int _counter;

    public bool Has() => _counter > 0;
}

/// Remembers that something happened until somebody deals with it.
public sealed partial class PendingDataFlag
{
    private bool _flag;

    public bool Peek() => _flag;
    public void Set(bool v) => _flag = v;
}

/// Holds things in the order they came until somebody deals with them.
public sealed partial class PendingDataQueue<T>
{
    private readonly Queue<T> _queue = [];

    public bool Has() => _queue.Count > 0;
    public T? Consume() => _queue.TryDequeue(out var oldest) ? oldest : default;
    public void Add(T data) => _queue.Enqueue(data);
    public void Clear() => _queue.Clear();

    public void Add(IEnumerable<T>? data)
    {
        foreach (var item in data ?? []) _queue.Enqueue(item);
    }
}
