/*
 * Adds to a count that grows until it is consumed; a negative amount lowers it.
 */
namespace Core;

public sealed partial class PendingDataCounter
{
    public void Add(int count) => _counter += count;
}
