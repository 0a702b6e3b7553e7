/*
 * Finds the closest point on a line and the crossings of lines, segments, one-way mirrors and
 * rectangles. The crossing methods all end in `LineSegmentLineSegmentIntersectionInternal`, whose
 * two flags say which side is endless. The mirror and rectangle methods first check sides or ends,
 * and then ask for crossings.
 */
using Engine;

namespace Core;

/// <summary>
/// Says only where the two ends lie. A segment that misses the rectangle and one that passes right
/// through it are both StartsEndsOutside; the number of intersections tells them apart.
/// </summary>
public enum LineSegmentRectCollisionType { StartsEndsInside, StartsEndsOutside, StartsInsideEndsOutside, StartsOutsideEndsInside }

public static partial class GeomTools
{
    public static void ResolveLinePoint(Vector2 point, Vector2 linePos, Vector2 lineDir, out Vector2 closestPoint, out float distClosestPointToLinePos)
    {
        // Signed: below 0 the closest point lies behind `linePos`.
        distClosestPointToLinePos = Vector2.Dot(point - linePos, lineDir);
        closestPoint = linePos + lineDir * distClosestPointToLinePos;
    }

    public static void ResolveLinePoint(
        Vector2 point, Vector2 linePos, Vector2 lineDir,
        out Vector2 closestPoint, out float distClosestPointToLinePos, out float distPointToLine)
    {
        ResolveLinePoint(point, linePos, lineDir, out closestPoint, out distClosestPointToLinePos);
        // Pythagoras, with the way from `linePos` to the point as the longest side. Rounding can
        // push the difference slightly below 0 for a point on the line, and Max then prevents NaN.
        distPointToLine = MathF.Sqrt(MathF.Max((point - linePos).SqrLength - MathTools.Sq(distClosestPointToLinePos), 0));
    }

    /// <summary>
    /// `bDir` may have any length but zero, as it only supplies a second point on the line.
    /// </summary>
    public static bool LineSegmentLineIntersection(Vector2 a1, Vector2 a2, Vector2 bPos, Vector2 bDir, out Vector2 intersection) =>
        LineSegmentLineSegmentIntersectionInternal(a1, a2, false, bPos, bPos + bDir, true, out intersection);

    /// The ends belong to the segments. Parallel ones never meet, even where they lie on each other.
    public static bool LineSegmentLineSegmentIntersection(Vector2 a1, Vector2 a2, Vector2 b1, Vector2 b2, out Vector2 intersection) =>
        LineSegmentLineSegmentIntersectionInternal(a1, a2, false, b1, b2, false, out intersection);

    /// A side that is extrapolated counts as an endless line.
    public static bool LineSegmentLineSegmentIntersectionInternal(
        Vector2 a1, Vector2 a2, bool extrapolateA, Vector2 b1, Vector2 b2, bool extrapolateB, out Vector2 intersection)
    {
        intersection = default;
        Vector2 a = a2 - a1, b = b2 - b1;
        float den = Vector2.Cross(a, b);
        // Zero for parallel sides and also for a side without length, so the divisions below need
        // this exit.
        if (den == 0) return false;

        // Both results are fractions of their side, 0 at its first point and 1 at its second. For
        // a from (0, 0) to (4, 0) and b from (1, -1) to (1, 3), `den` is 16, `alongB` 4 / 16 =
        // 0.25 and `alongA` 1 / 4 = 0.25, which gives (1, 0).
        float alongB = (a1.Y * a.X + a.Y * b1.X - a1.X * a.Y - a.X * b1.Y) / den;
        // Dividing by the larger component of `a` avoids a zero divisor for upright or level
        // segments and loses less precision.
        float alongA = MathF.Abs(a.X) >= MathF.Abs(a.Y) ? (b1.X + b.X * alongB - a1.X) / a.X : (b1.Y + b.Y * alongB - a1.Y) / a.Y;
        if (!extrapolateA && alongA is not (>= 0 and <= 1)) return false;
        if (!extrapolateB && alongB is not (>= 0 and <= 1)) return false;

        intersection = a1 + a * alongA;
        return true;
    }

    /// The mirror is endless and reflects only what comes from its front.
    public static bool RaySegmentOneWayMirrorIntersection(Vector2 rayStart, Vector2 rayEnd, Vector2 mirrorPos, Vector2 mirrorNormal, out Vector2 intersection)
    {
        intersection = default;
        // The ray must run against the normal and start on the normal's side; one that starts on
        // the mirror itself is not reflected.
        if (Vector2.Dot(rayEnd - rayStart, mirrorNormal) >= 0 || Vector2.Dot(rayStart - mirrorPos, mirrorNormal) <= 0) return false;
        return LineSegmentLineIntersection(rayStart, rayEnd, mirrorPos, MathTools.PerpCw(mirrorNormal), out intersection);
    }

    /// A line through a corner crosses two edges there; the last crossing found takes the second place.
    public static LineSegmentRectCollisionType LineSegmentRectangleIntersection(
        Vector2 lineStart, Vector2 lineEnd, Rect rect, out int numIntersections, out Vector2 intersection1, out Vector2 intersection2)
    {
        (numIntersections, intersection1, intersection2) = (0, default, default);
        bool startsInside = PointInRect(lineStart, rect), endsInside = PointInRect(lineEnd, rect);
        // A rectangle is convex, so nothing between two inner ends can leave it. An end that
        // merely touches an edge is not reported as a crossing in this case.
        if (startsInside && endsInside) return LineSegmentRectCollisionType.StartsEndsInside;

        ReadOnlySpan<Vector2> corners = [new(rect.XMin, rect.YMax), rect.Max, new(rect.XMax, rect.YMin), rect.Min];
        for (int i = 0; i < 4; i++)
        {
            if (!LineSegmentLineSegmentIntersection(lineStart, lineEnd, corners[i], corners[(i + 1) % 4], out var crossing)) continue;
            // The count can exceed the two places: along a diagonal each corner is found on two
            // edges, which makes 4.
            if (numIntersections++ == 0) intersection1 = crossing;
            else intersection2 = crossing;
        }
        return startsInside ? LineSegmentRectCollisionType.StartsInsideEndsOutside
            : endsInside ? LineSegmentRectCollisionType.StartsOutsideEndsInside
            : LineSegmentRectCollisionType.StartsEndsOutside;
    }
}
