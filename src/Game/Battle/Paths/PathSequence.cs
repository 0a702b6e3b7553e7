/*
 * Holds a path as an array of nodes, one per point, and measures it once on construction. Measure
 * derives lengths, directions and normals from the positions; searching, moving and drawing then
 * read these results. The last node starts no segment, but it carries a direction and normals so
 * that the end can be read like any other joint.
 */
namespace Game.Battle;

/// A way through the battle's plane: straight segments between points, and a corridor of a width around them.
public sealed partial class PathSequence
{
    public struct Node
    {
        public Vector2 Position;
        public Vector2 Direction;           // of the segment that starts here
        public Vector2 Normal;              // a quarter turn counter-clockwise of it
        /// <summary>
        /// SharedDirection is a plain average and can be shorter than 1, which is enough for
        /// testing the side of a joint. SharedNormal is brought to length 1 because widths are
        /// multiplied by it.
        /// </summary>
        public Vector2 SharedNormal, SharedDirection;       // in the middle between both segments
        public float Length, DistanceFromStart, Width;
    }

    private static readonly Color[] PathDebugColors = [Color.White, new(1, 0.8f, 0.2f), new(0.3f, 0.8f, 1), new(0.5f, 1, 0.4f)];

    private readonly Node[] _pathNodes;
    private readonly float _width;

    public PathSequence(IReadOnlyList<Vector2> points, float width)
    {
        _width = width;
        _pathNodes = new Node[points.Count];
        for (int i = 0; i < points.Count; i++) _pathNodes[i].Position = points[i];
        Measure();
    }

    public Vector2 Start => _pathNodes[0].Position;
    public Vector2 End => _pathNodes[^1].Position;
    public int NumSegments => _pathNodes.Length - 1;
    /// <summary>
    /// A path of one point gives -1 here, and LastSegment then throws.
    /// </summary>
    public int LastSegmentIdx => _pathNodes.Length - 2;
    public ref readonly Node LastSegment => ref _pathNodes[LastSegmentIdx];

    /// <summary>
    /// For the points (0,0), (3,4) and (3,10) the lengths are 5 and 6, and DistanceFromStart is 0,
    /// 5 and 11. The joint's SharedDirection is the average of (0.6,0.8) and (0,1), so (0.3,0.9).
    /// </summary>
    private void Measure()
    {
        float fromStart = 0;
        for (int i = 0; i < _pathNodes.Length - 1; i++)
        {
            ref var node = ref _pathNodes[i];
            var way = _pathNodes[i + 1].Position - node.Position;
            node.Length = way.Length;
            // Equal points would divide by zero, so they get a placeholder direction that isn't of
            // length 1. Check Length before using it to move along.
            node.Direction = node.Length == 0 ? Vector2.One : way / node.Length;
            node.Normal = MathTools.PerpCcw(node.Direction);
            (node.DistanceFromStart, node.Width) = (fromStart, _width);
            fromStart += node.Length;

            // The loop has to run forwards, because this reads the direction that the pass before
            // has just set.
            var previous = i == 0 ? node.Direction : _pathNodes[i - 1].Direction;
            node.SharedDirection = (previous + node.Direction) / 2;
            node.SharedNormal = i == 0 ? node.Normal : MathTools.PerpCcw(node.SharedDirection).Normalized;
        }
        if (_pathNodes.Length < 2) return;

        // Length stays 0 here, and DistanceFromStart becomes the length of the whole path.
        ref var last = ref _pathNodes[^1];
        last.Direction = last.SharedDirection = _pathNodes[^2].Direction;
        last.Normal = last.SharedNormal = MathTools.PerpCcw(last.Direction);
        (last.DistanceFromStart, last.Width) = (fromStart, _width);
    }

    public void DebugDrawPath(float offset, bool drawWidth)
    {
        for (int i = 0; i < NumSegments; i++)
        {
            var (from, to, color) = (_pathNodes[i], _pathNodes[i + 1], PathDebugColors[i % PathDebugColors.Length]);
            DebugTools.DrawLineOffset(from.Position, to.Position, offset, color);
            if (!drawWidth) continue;
            // The shared normals make the borders of neighbouring segments meet at the joint.
            DebugTools.DrawLine(from.Position + from.SharedNormal * (_width / 2), to.Position + to.SharedNormal * (_width / 2), color);
            DebugTools.DrawLine(from.Position - from.SharedNormal * (_width / 2), to.Position - to.SharedNormal * (_width / 2), color);
        }
    }

    public void DebugDrawTrolley(Trolley point, Color color)
    {
        CalcWorldPosFromTrolley(point.CopyWithDistance(0), out var onPath, out _);
        CalcWorldPosFromTrolley(point, out var pos, out _);
        DebugTools.DrawLine(onPath, pos, color);
        DebugTools.DrawCircle(pos, 10, color);
    }
}
