/*
 * Tests a circle against circles, endless lines, segments and convex polygons. A segment with a
 * width becomes four corners in `LineCorners` and goes through `CirclePolygonIntersection`, which
 * tests the edges as segments without a width. Dot and cross products with a direction are read
 * directly as distances, so a direction of another length gives wrong answers.
 */
using Engine;

namespace Core;

public static partial class GeomTools
{
    /// Touching counts.
    public static bool CircleCircleIntersection(Vector2 circleAPos, float circleARadius, Vector2 circleBPos, float circleBRadius) =>
        MathTools.DistanceSq(circleAPos, circleBPos) <= MathTools.Sq(circleARadius + circleBRadius);

    /// A line that only touches the circle does not count.
    public static bool CircleLineIntersection(Vector2 circlePos, float circleRadius, Vector2 linePos, Vector2 lineDir) =>
        MathF.Abs(Vector2.Cross(circlePos - linePos, lineDir)) < circleRadius;

    /// The first point is the one that comes first along the line; a distance below 0 lies behind `linePos`.
    /// A line that only touches the circle gives its point twice.
    public static bool CircleLineIntersection(
        Vector2 circlePos, float circleRadius, Vector2 linePos, Vector2 lineDir,
        out Vector2 intersectionPoint1, out float distLinePosToIntersection1,
        out Vector2 intersectionPoint2, out float distLinePosToIntersection2)
    {
        // `middle` is how far along the line the point nearest the centre lies; `distance` is how
        // far the centre is from the line.
        ResolveLinePoint(circlePos, linePos, lineDir, out _, out float middle, out float distance);
        bool hits = circleRadius >= distance;
        // Half the chord, by Pythagoras: radius 5 at distance 3 gives 4, so with `middle` at 10
        // the crossings lie at 6 and 14. On a miss the difference is negative, and Max keeps it
        // out of the root.
        float half = MathF.Sqrt(MathF.Max(circleRadius * circleRadius - distance * distance, 0));

        distLinePosToIntersection1 = hits ? middle - half : 0;
        distLinePosToIntersection2 = hits ? middle + half : 0;
        intersectionPoint1 = hits ? linePos + lineDir * distLinePosToIntersection1 : default;
        intersectionPoint2 = hits ? linePos + lineDir * distLinePosToIntersection2 : default;
        return hits;
    }

    public static bool CircleLineSegmentIntersection(Vector2 circlePos, float circleRadius, Vector2 linePos, Vector2 lineDir, float lineLength)
    {
        var fromStart = circlePos - linePos;
        if (MathF.Abs(Vector2.Cross(fromStart, lineDir)) > circleRadius) return false;

        float radiusSq = circleRadius * circleRadius;
        // Without a direction the cross product above is 0 and rejects nothing, so the start is
        // tested as a single point.
        if (lineDir == Vector2.Zero) return fromStart.SqrLength <= radiusSq;
        // A centre behind the start can reach the segment only at the start point.
        if (Vector2.Dot(fromStart, lineDir) < 0 && fromStart.SqrLength > radiusSq) return false;

        var fromEnd = circlePos - (linePos + lineDir * lineLength);
        // Up to the end, the distance to the line checked above is enough; beyond it the end point
        // must lie in the circle. With radius 2 and a segment from (0, 0) to (10, 0), a centre at
        // (11, 1) hits, as 1 + 1 <= 4, and one at (12, 1) misses, as 4 + 1 > 4.
        return Vector2.Dot(fromEnd, lineDir) <= 0 || fromEnd.SqrLength <= radiusSq;
    }

    /// A line with a width has square ends.
    public static bool CircleLineSegmentIntersection(Vector2 circlePos, float circleRadius, Vector2 linePos, Vector2 lineDir, float lineWidth, float lineLength)
    {
        if (lineWidth <= 0 || lineDir == Vector2.Zero) return CircleLineSegmentIntersection(circlePos, circleRadius, linePos, lineDir, lineLength);

        Span<Vector2> corners = stackalloc Vector2[4];
        LineCorners(corners, linePos, lineDir, lineWidth, lineLength);
        return CirclePolygonIntersection(circlePos, circleRadius, corners);
    }

    public static bool CirclePolygonIntersection(Vector2 circlePos, float circleRadius, ReadOnlySpan<Vector2> polygon)
    {
        // Catches a circle that lies wholly inside and so reaches no edge. This check is why the
        // corners must be convex and clockwise.
        if (PointInPolygon(circlePos, polygon)) return true;

        for (int i = 0; i < polygon.Length; i++)
        {
            var edge = polygon[i + 1 < polygon.Length ? i + 1 : 0] - polygon[i];
            float length = edge.Length;
            // Two equal corners in a row make an edge without a direction, which is skipped to
            // avoid dividing by zero.
            if (length > 0 && CircleLineSegmentIntersection(circlePos, circleRadius, polygon[i], edge / length, length)) return true;
        }
        return false;
    }

    /// Clockwise.
    internal static void LineCorners(Span<Vector2> corners, Vector2 linePos, Vector2 lineDir, float lineWidth, float lineLength)
    {
        // A line going up from (0, 0), 2 wide and 5 long, gives (1, 0), (-1, 0), (-1, 5), (1, 5).
        Vector2 side = MathTools.PerpCw(lineDir) * (lineWidth * 0.5f), end = linePos + lineDir * lineLength;
        (corners[0], corners[1], corners[2], corners[3]) = (linePos + side, linePos - side, end - side, end + side);
    }
}
