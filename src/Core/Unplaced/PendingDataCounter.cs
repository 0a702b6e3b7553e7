/*
 * Reads a count, and Consume also sets it back to zero so that nothing is counted twice.
 */
namespace Core;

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
