/*
 * Gives other code read access to the current point count.
 */
namespace Game.Meta;

public sealed partial class UITotalizer
{
    public long CurrentPointCount => _currentPointCount;
}
