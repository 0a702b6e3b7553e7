/*
 * Shows the oldest queued entry without removing it, or default when the queue is empty.
 */
namespace Core;

public sealed partial class PendingDataQueue<T>
{
    public T? Peek() => _queue.TryPeek(out var oldest) ? oldest : default;
}
