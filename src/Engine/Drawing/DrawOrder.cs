/*
 * Collects what a camera is to draw, then sorts and draws it in one go. `Add` fills an array that
 * is reused, and `Draw` empties it again. A sorting group takes one place in the order and draws
 * its own members there, through a `DrawOrder` of its own.
 */
namespace Engine;

/// Renderers and groups of them in the order in which they are drawn.
internal sealed class DrawOrder
{
    private Entry[] _entries = new Entry[16];
    private int _count;

    public int Count => _count;

    public void Clear() => _count = 0;

    /// `distance` from the camera along its view.
    public void Add(Component drawn, int layer, int order, float distance)
    {
        if (_count == _entries.Length) Array.Resize(ref _entries, _count * 2);
        // The layer outweighs any order, even a negative one: layer 1 with order -1 gives
        // 4294967295, still above layer 0 with the highest order, 2147483647.
        _entries[_count++] = new Entry(((long)layer << 32) + order, distance, drawn);
    }

    public void Draw(Painter painter, Camera camera)
    {
        var entries = _entries.AsSpan(0, _count);
        if (!IsSorted(entries)) entries.Sort();
        foreach (ref readonly var entry in entries)
            if (entry.Drawn is SortingGroup group)
            {
                group.Members.Draw(painter, camera);
                group.Members.Clear();
            }
            else ((Renderer)entry.Drawn).TryDraw(painter, camera);
        // Drops the references, so that the array does not keep destroyed components alive.
        entries.Clear();
        _count = 0;
    }

    private static bool IsSorted(ReadOnlySpan<Entry> entries)
    {
        for (int i = 1; i < entries.Length; i++)
            if (entries[i].CompareTo(entries[i - 1]) < 0) return false;
        return true;
    }

    private readonly record struct Entry(long Rank, float Distance, Component Drawn) : IComparable<Entry>
    {
        /// What is older comes first where all else is equal: nothing flickers.
        public int CompareTo(Entry other)
        {
            if (Rank != other.Rank) return Rank < other.Rank ? -1 : 1;
            // The farther one is drawn first, so that nearer ones cover it.
            if (Distance != other.Distance) return Distance > other.Distance ? -1 : 1;
            return Drawn.InstanceId.CompareTo(other.Drawn.InstanceId);
        }
    }
}
