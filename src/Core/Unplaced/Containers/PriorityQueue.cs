namespace Core.Structures;

/// Hands out the element of the highest priority first. Missing elements come last, whatever their priority.
public sealed class PriorityQueue<TElement, TPriority>
{
    private const int DefaultCapacity = 1;
    private readonly System.Collections.Generic.PriorityQueue<TElement, (bool IsThere, TPriority Priority)> _heap;
    private static readonly Comparer<(bool IsThere, TPriority Priority)> HighestFirst = Comparer<(bool IsThere, TPriority Priority)>.Create(
        static (a, b) => a.IsThere != b.IsThere ? b.IsThere.CompareTo(a.IsThere) : Comparer<TPriority>.Default.Compare(b.Priority, a.Priority));

    public PriorityQueue(int size = DefaultCapacity) => _heap = new(size, HighestFirst);

    /// A copy that shares the elements.
    public PriorityQueue(PriorityQueue<TElement, TPriority> other) => _heap = new(other._heap.UnorderedItems, HighestFirst);

    public int Count => _heap.Count;

    public void Enqueue(TElement value, TPriority priority) => _heap.Enqueue(value, (value is not null, priority));

    /// Nothing when the queue is empty.
    public TElement? Dequeue() => _heap.TryDequeue(out var element, out _) ? element : default;

    public List<TElement> EmptyToList()
    {
        var list = new List<TElement>(Count);
        while (_heap.TryDequeue(out var element, out _)) list.Add(element);
        return list;
    }
}
