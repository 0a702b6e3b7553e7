/*
 * Turns world positions into places on a path of nodes and back. A Trolley names a place by
 * segment, progress along it and sideways distance. UpdateTrolleyProgress moves a trolley forward
 * to fit a position, and the other methods shift it, compare it or convert it to a world position
 * or a distance from the start.
 */
namespace Game.Battle;

public sealed partial class PathSequence
{
    /// Never goes back to an earlier segment.
    public void UpdateTrolleyProgress(Vector2 pos, float idealDistToSegment, Trolley point, out Trolley newPoint)
    {
        for (int i = point.Segment; i < LastSegmentIdx; i++)
        {
            ref readonly var node = ref _pathNodes[i];
            if (node.Length <= 0 || IsBeyond(i + 1, pos)) continue;
            // Length of the position's projection on the segment. On a segment of length 100, a
            // value of 120 moves the search on to the next one; a negative value is accepted and
            // kept.
            float along = Vector2.Dot(pos - node.Position, node.Direction);
            if (along > node.Length) continue;
            newPoint = new Trolley(i, along, WithinWidth(i, idealDistToSegment));
            return;
        }
        // The last segment takes whatever no earlier one did, and its progress isn't limited to
        // its length.
        int last = LastSegmentIdx;
        newPoint = new Trolley(last, Vector2.Dot(pos - _pathNodes[last].Position, _pathNodes[last].Direction), WithinWidth(last, idealDistToSegment));
    }

    /// Cuts the corners.
    public void CalcSmoothedPoint(Trolley trolley, float distance, float breadth, out Vector2 position, out Vector2 direction)
    {
        // Takes two points breadth apart around the wanted distance and returns the middle of the
        // line between them. Distance 100 with breadth 40 uses the shifts 80 and 120, which on a
        // straight stretch gives 100 again, but in a bend lies inside the corner.
        AdvanceTrolleyOnSegment(trolley, distance - breadth / 2, false, out var back);
        CalcWorldPosFromTrolley(back, out var p1, out _);
        CalcWorldPosFromTrolley(back, breadth, out var p2, out _);
        position = p1 + (p2 - p1) / 2;
        direction = (p2 - p1).Normalized;
    }

    public ref readonly Node FirstPoint => ref _pathNodes[0];

    public ref readonly Node LastPoint => ref _pathNodes[^1];

    public partial record struct Trolley
    {
        public Trolley CopyWithProgress(float progress) => new(Valid, Segment, progress, Distance);

        private bool IsBefore(Trolley other) => Segment < other.Segment || Segment == other.Segment && Progress < other.Progress;

        /// <summary>
        /// A valid trolley wins over an invalid one, and a is returned if neither is valid. At
        /// equal places Min returns b and Max returns a.
        /// </summary>
        public static Trolley Min(Trolley a, Trolley b) => !b.Valid || a.Valid && a.IsBefore(b) ? a : b;

        public static Trolley Max(Trolley a, Trolley b) => !b.Valid || a.Valid && !a.IsBefore(b) ? a : b;
    }

    /// <summary>
    /// A segment outside the range falls back to the nearest node. A node that starts at 250 with
    /// progress 30 gives 280.
    /// </summary>
    public float DistanceFromStart(Trolley trolley) => _pathNodes[Math.Clamp(trolley.Segment, 0, _pathNodes.Length - 1)].DistanceFromStart + trolley.Progress;

    public void CalcWorldPosFromTrolley(Trolley point, float distOffset, out Vector2 pos, out Vector2 direction)
    {
        AdvanceTrolleyOnSegment(point, distOffset, false, out var moved);
        CalcWorldPosFromTrolley(moved, out pos, out direction);
    }

    public int NumPoints => _pathNodes.Length;
    public ref readonly Node FirstSegment => ref _pathNodes[0];
}
