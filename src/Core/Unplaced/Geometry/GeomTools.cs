/*
 * Cuts polygons to rectangles, splits them into triangles, and answers questions about points,
 * lines and cones in the plane. Orientation ties these together: Area is positive for clockwise
 * corners with Y pointing up, MakeCW goes by that sign, and Triangulate and PointInTriangle expect
 * clockwise input. Clip sends the polygon through Cut once for each edge of the rectangle.
 * Triangulate leaves the work to EarClipper, which cuts off one corner at a time.
 */
using System.Runtime.InteropServices;
using Engine;

namespace Core;

public static partial class GeomTools
{
    // Reused by every call; a thread has its own.
    [ThreadStatic] private static List<Vector2>? ClipTemp1, ClipTemp2;

    /// The point at x on the line through both.
    public static Vector2 ClipX(Vector2 left, Vector2 right, float x) =>
        new(x, left.Y + (right.Y - left.Y) * ((left.X - x) / (left.X - right.X)));

    /// The point at y on the line through both.
    public static Vector2 ClipY(Vector2 below, Vector2 above, float y) =>
        new(below.X + (above.X - below.X) * ((below.Y - y) / (below.Y - above.Y)), y);

    /// Writes the part of the polygon within the rectangle and returns how many corners it has.
    public static int Clip(Rect clipper, ReadOnlySpan<Vector2> poly, int polyVertices, Span<Vector2> clippedPoly)
    {
        if (polyVertices < 2) return 0;

        List<Vector2> one = ClipTemp1 ??= new(32), other = ClipTemp2 ??= new(32);
        // The lists take turns as source and target, because Cut clears its target before reading;
        // the fourth cut ends in `other`. The chain stops at the first empty result, since Cut
        // needs a last corner to start from.
        bool isLeft = Cut(poly, one, 0, 1, clipper.XMin)
            && Cut(CollectionsMarshal.AsSpan(one), other, 0, -1, clipper.XMax)
            && Cut(CollectionsMarshal.AsSpan(other), one, 1, 1, clipper.YMin)
            && Cut(CollectionsMarshal.AsSpan(one), other, 1, -1, clipper.YMax);
        if (!isLeft) return 0;

        // Throws if the target is too short. A convex polygon gains at most one corner at each
        // edge, so room for four more is enough.
        other.CopyTo(clippedPoly);
        return other.Count;
    }

    /// Keeps what lies beyond the limit on that axis, in the direction of `sign`, and returns whether there is any.
    private static bool Cut(ReadOnlySpan<Vector2> from, List<Vector2> to, int axis, int sign, float limit)
    {
        to.Clear();
        // Starting from the last corner includes the edge that closes the polygon.
        var previous = from[^1];
        foreach (var current in from)
        {
            // Negative means outside, whichever side is kept. With limit 10 and sign -1, a corner
            // at 12 gives -2 and is dropped, one at 7 gives 3 and stays.
            float before = (previous[axis] - limit) * sign, now = (current[axis] - limit) * sign;
            // A corner right on the limit is kept below, so an edge that leaves from it (before is
            // 0) adds no crossing.
            if ((now >= 0 && before < 0) || (now < 0 && before > 0))
                to.Add(axis == 0 ? ClipX(previous, current, limit) : ClipY(previous, current, limit));
            if (now >= 0) to.Add(current);
            previous = current;
        }
        return to.Count > 0;
    }

    public static bool PointInCone(Vector2 pos, Vector2 coneOrigin, Vector2 coneDir, float coneAngle, float coneBaseWidth, float coneLength)
    {
        // The four corners are tested as two triangles that share the diagonal from corner 1 to
        // corner 3.
        Span<Vector2> corners = stackalloc Vector2[4];
        ConeCorners(corners, coneOrigin, coneDir, coneAngle, coneBaseWidth, coneLength);
        return PointInTriangle(pos, corners[0], corners[1], corners[3]) || PointInTriangle(pos, corners[1], corners[2], corners[3]);
    }

    /// <summary>
    /// Each direction is added to its position to get the line's second point.
    /// </summary>
    public static bool LineLineIntersection(Vector2 aPos, Vector2 aDir, Vector2 bPos, Vector2 bDir, out Vector2 intersection) =>
        LineSegmentLineSegmentIntersectionInternal(aPos, aPos + aDir, true, bPos, bPos + bDir, true, out intersection);

    /// Three indices for each triangle of a simple clockwise polygon.
    public static int[] Triangulate(ReadOnlySpan<Vector2> vertices)
    {
        if (vertices.Length < 3) throw new ArgumentException($"A polygon has three corners or more, not {vertices.Length}.", nameof(vertices));
        return new EarClipper(vertices).Run();
    }

    private struct Vertex
    {
        /// <summary>
        /// Index in the caller's polygon; it stays right when entries move up in _vertices.
        /// </summary>
        public int originalIndex;
        public Vector2 pos;
        public bool earCandidate;      // the corner is convex or straight
        public bool ear;               // and can be cut off
    }

    /// <summary>
    /// Works on its own copy of the corners. Each cut yields one triangle and leaves one corner
    /// fewer, so n corners give n - 2 triangles: five give three, or nine indices.
    /// </summary>
    private struct EarClipper
    {
        private readonly Vertex[] _vertices;
        private readonly int[] _triangles;
        private int _vertexCount, _triangleCount;

        public EarClipper(ReadOnlySpan<Vector2> vertices)
        {
            _vertexCount = vertices.Length;
            _vertices = new Vertex[_vertexCount];
            _triangles = new int[3 * (_vertexCount - 2)];
            for (int i = 0; i < _vertexCount; i++) _vertices[i] = new Vertex { originalIndex = i, pos = vertices[i] };
            // This loop must finish before the next: the test for an ear reads the candidate flags
            // of the other corners.
            for (int i = 0; i < _vertexCount; i++) UpdateCandidate(i);
            for (int i = 0; i < _vertexCount; i++) UpdateEar(i);
        }

        public int[] Run()
        {
            while (_vertexCount > 3) CutOff(FindLastEar());
            Add(0, 1, 2);
            return _triangles;
        }

        /// <summary>
        /// Returns the ear with the highest index, which leaves the fewest entries to move when it
        /// is cut off.
        /// </summary>
        private readonly int FindLastEar()
        {
            for (int i = _vertexCount - 1; i >= 0; i--)
                if (_vertices[i].ear) return i;
            throw new ArgumentException("The polygon is not clockwise, or crosses itself.", "vertices");
        }

        private void CutOff(int ear)
        {
            // Must come before the count drops, since Before and After wrap around at
            // _vertexCount.
            Add(Before(ear), ear, After(ear));
            _vertexCount--;
            // Closes the gap. With five corners and ear 1, the count is now 4 and the three
            // entries from index 2 move down by one.
            Array.Copy(_vertices, ear + 1, _vertices, ear, _vertexCount - ear);

            // After the cut, the next corner stands at the ear's index. If the ear was the last of
            // five, 4 % 4 wraps to 0.
            int next = ear % _vertexCount, previous = Before(next);
            // Only these two have a new neighbour. Both candidate flags are set before either ear
            // flag, which depends on them.
            UpdateCandidate(previous);
            UpdateCandidate(next);
            UpdateEar(previous);
            UpdateEar(next);
        }

        /// <summary>
        /// An area of 0 passes too, so a straight corner can be cut off as a flat triangle.
        /// </summary>
        private readonly void UpdateCandidate(int i) =>
            _vertices[i].earCandidate = Area(_vertices[Before(i)].pos, _vertices[i].pos, _vertices[After(i)].pos) >= 0;

        private readonly void UpdateEar(int i) => _vertices[i].ear = _vertices[i].earCandidate && IsEmptyCorner(i);

        /// Only corners that point inwards can stand in the way.
        private readonly bool IsEmptyCorner(int i)
        {
            int previous = Before(i), next = After(i);
            for (int other = 0; other < _vertexCount; other++)
                if (other != previous && other != i && other != next && !_vertices[other].earCandidate
                    && PointInTriangle(_vertices[other].pos, _vertices[previous].pos, _vertices[i].pos, _vertices[next].pos))
                    return false;
            return true;
        }

        private readonly int Before(int i) => i == 0 ? _vertexCount - 1 : i - 1;
        private readonly int After(int i) => i + 1 == _vertexCount ? 0 : i + 1;

        private void Add(int a, int b, int c)
        {
            _triangles[_triangleCount++] = _vertices[a].originalIndex;
            _triangles[_triangleCount++] = _vertices[b].originalIndex;
            _triangles[_triangleCount++] = _vertices[c].originalIndex;
        }
    }

    /// Returns whether it had to turn the points round.
    public static bool MakeCW(Span<Vector2> points)
    {
        // An area of 0, as of points on one line, counts as clockwise and leaves the order alone.
        if (Area(points) >= 0) return false;
        points.Reverse();
        return true;
    }

    /// For a clockwise triangle.
    public static bool PointInTriangle(Vector2 p, Vector2 v1, Vector2 v2, Vector2 v3) =>
        !IsOutside(p, v1, v2) && !IsOutside(p, v2, v3) && !IsOutside(p, v3, v1);

    public static Vector2 RandomOnUnitCircle()
    {
        // The point lies on the circle itself, at distance 1, not inside it.
        var (sin, cos) = MathF.SinCos(Rng.Range(0, MathF.Tau));
        return new Vector2(cos, sin);
    }

    /// `closestTo` itself when there are no points.
    public static Vector2 GetClosestPoint(Vector2 closestTo, ReadOnlySpan<Vector2> points)
    {
        // Squared distances have the same order as the distances and need no root. Among equally
        // near points the first wins.
        var (best, bestSq) = (closestTo, float.PositiveInfinity);
        foreach (var point in points)
        {
            float distanceSq = MathTools.DistanceSq(closestTo, point);
            if (distanceSq < bestSq) (best, bestSq) = (point, distanceSq);
        }
        return best;
    }

    /// `furthestFrom` itself when there are no other points.
    public static Vector2 GetFurthestPoint(Vector2 furthestFrom, ReadOnlySpan<Vector2> points)
    {
        var (best, bestSq) = (furthestFrom, 0f);
        foreach (var point in points)
        {
            float distanceSq = MathTools.DistanceSq(furthestFrom, point);
            if (distanceSq > bestSq) (best, bestSq) = (point, distanceSq);
        }
        return best;
    }

    /// <summary>
    /// Signed: (0,0), (0,1), (1,0) runs clockwise and gives 0.5, the reverse order -0.5. Fewer than
    /// three points give 0.
    /// </summary>
    public static float Area(ReadOnlySpan<Vector2> points)
    {
        float sum = 0;
        for (int i = 0; i < points.Length; i++)
        {
            var next = points[i + 1 < points.Length ? i + 1 : 0];
            sum += points[i].Y * next.X - points[i].X * next.Y;
        }
        return sum * 0.5f;
    }

    public static float Area(ReadOnlySpan<Vector2> points, int length) => Area(points[..length]);

    public static float Area(Vector2 v1, Vector2 v2, Vector2 v3) => Area([v1, v2, v3]);
}
