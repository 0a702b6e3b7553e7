/*
 * Lets callers read the collected segments through a read-only interface.
 */
namespace Core;

public sealed partial class DebugLines
{
    public IReadOnlyList<Segment> Segments => _segments;
}
