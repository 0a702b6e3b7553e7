/*
 * Converts between positions in the world and places on the path. FindClosestPoint makes a Trolley
 * from a position, AdvanceTrolleyOnSegment moves it along the segments, and
 * CalcWorldPosFromTrolley turns it back into a position. These methods read the nodes that the
 * constructor measured and change none of them, so the caller keeps the progress in its own
 * Trolley. Its Segment has to be a real index into the nodes.
 */
namespace Game.Battle;

public sealed partial class PathSequence
{
    /// A place on a path: so far along a segment, and so far to its left. It may lie before the first and beyond the last.
    public readonly partial record struct Trolley(bool IsNone, bool Valid, int Segment, float Progress, float Distance)
    {
        public static readonly Trolley None = new(true, false, 0, 0, 0);

        public Trolley(int segment, float progress, float distance) : this(false, true, segment, progress, distance) { }
        public Trolley(bool valid, int segment, float progress, float distance) : this(false, valid, segment, progress, distance) { }

        public Trolley CopyWithDistance(float distance) => new(Valid, Segment, Progress, distance);
    }

    public Trolley CreateStartTrolley() => new(0, 0, 0);
    public bool IsAtEnd(Trolley trolley) => trolley.Segment >= LastSegmentIdx && trolley.Progress >= LastSegment.Length;

    public void FindClosestPoint(Vector2 pos, float searchRadius, float maxStrayDist, out Trolley point) =>
        FindClosestPoint(pos, 0, LastSegmentIdx, searchRadius, maxStrayDist, out point);

    /// Each segment serves what lies between both of its joints. The first goes on backwards and the last forwards.
    public void FindClosestPoint(Vector2 pos, int firstSegment, int lastSegment, float searchRadius, float maxStrayDist, out Trolley point)
    {
        // This shrinks with every hit, so a segment must be strictly nearer than the radius and
        // than earlier hits. On a tie the earlier segment stays.
        float best = searchRadius;
        var (found, segment, progress, distance) = (false, firstSegment, 0f, 0f);
        for (int i = firstSegment; i <= Math.Min(lastSegment, LastSegmentIdx); i++)
        {
            ref readonly var node = ref _pathNodes[i];
            // Two equal points make a segment without a real direction, so nothing can be
            // projected on it.
            if (node.Length <= 0) continue;

            var fromStart = pos - node.Position;
            float along = Vector2.Dot(fromStart, node.Direction);
            if (i > 0)
            {
                // A position exactly on the dividing line of a joint goes to the later segment: 0
                // passes here, while IsBeyond rejects it for the earlier one.
                if (Vector2.Dot(fromStart, node.SharedDirection) < 0) continue;
                along = Math.Max(along, 0);
            }
            if (i < LastSegmentIdx)
            {
                if (IsBeyond(i + 1, pos)) continue;
                along = Math.Min(along, node.Length);
            }
            float away = (node.Position + node.Direction * along - pos).Length;
            if (away >= best) continue;
            (best, found, segment, progress, distance) = (away, true, i, along, Vector2.Dot(fromStart, node.Normal));
        }
        // If nothing was found, segment is still firstSegment, so that must be a real index. A
        // negative maxStrayDist makes Math.Clamp throw.
        float most = Math.Min(maxStrayDist, _pathNodes[segment].Width / 2);
        point = new Trolley(found, segment, progress, Math.Clamp(distance, -most, most));
    }

    private bool IsBeyond(int joint, Vector2 pos) => Vector2.Dot(pos - _pathNodes[joint].Position, _pathNodes[joint].SharedDirection) >= 0;

    private float WithinWidth(int segment, float distance) => Math.Clamp(distance, -_pathNodes[segment].Width / 2, _pathNodes[segment].Width / 2);

    /// <summary>
    /// Carries what is left over into the neighbouring segment. With lengths 10 and 5, progress 8
    /// on segment 0 plus 4 gives 12, which becomes 2 on segment 1. Going back 5 from 3 on segment 1
    /// gives -2, which becomes 8 on segment 0.
    /// </summary>
    public void AdvanceTrolleyOnSegment(Trolley point, float dist, bool clampAtEnds, out Trolley endPoint)
    {
        int segment = point.Segment;
        float progress = point.Progress + dist;
        if (dist >= 0)
            while (progress >= 0 && !(segment <= LastSegmentIdx && _pathNodes[segment].Length > 0 && progress <= _pathNodes[segment].Length))
            {
                if (segment >= LastSegmentIdx)
                {
                    // Past the end the surplus stays in progress, unless clampAtEnds cuts it to
                    // the segment's length.
                    segment = LastSegmentIdx;
                    break;
                }
                progress -= _pathNodes[segment++].Length;
            }
        else if (progress <= 0)
            while (segment > 0)
            {
                progress += _pathNodes[--segment].Length;
                // Segments without length are stepped over. If the path runs out, segment 0 keeps
                // a negative progress.
                if (progress >= 0 && _pathNodes[segment].Length > 0) break;
            }

        if (clampAtEnds && segment == LastSegmentIdx) progress = Math.Min(progress, LastSegment.Length);
        if (clampAtEnds && segment == 0) progress = Math.Max(progress, 0);
        endPoint = new Trolley(segment, progress, point.Distance);
    }

    public void CalcWorldPosFromTrolley(Trolley point, out Vector2 pos, out Vector2 direction)
    {
        ref readonly var node = ref _pathNodes[point.Segment];
        direction = node.Direction;
        // Progress is used unclamped, so the position can lie before or beyond the path, but the
        // sideways distance is held to half the width.
        pos = node.Position + (node.Length > 0 ? node.Direction * point.Progress : Vector2.Zero) + node.Normal * WithinWidth(point.Segment, point.Distance);
    }
}
