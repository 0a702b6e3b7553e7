/*
 * Replaces a cone by a polygon of four corners and tests the circle against that. The far end is
 * therefore flat: straight ahead it lies at `coneLength`, while its corners are farther from the
 * origin.
 */
using Engine;

namespace Core;

/// A cone starts with a width and opens towards its end.
public static partial class GeomTools
{
    public static bool CircleConeIntersection(
        Vector2 circlePos, float circleRadius, Vector2 coneOrigin, Vector2 coneDir, float coneAngle, float coneBaseWidth, float coneLength)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        ConeCorners(corners, coneOrigin, coneDir, coneAngle, coneBaseWidth, coneLength);
        return CirclePolygonIntersection(circlePos, circleRadius, corners);
    }

    /// Clockwise.
    internal static void ConeCorners(Span<Vector2> corners, Vector2 coneOrigin, Vector2 coneDir, float coneAngle, float coneBaseWidth, float coneLength)
    {
        // Each side widens by half the opening angle: base width 2, angle 90 and length 5 give 1
        // at the start and 1 + 5 = 6 at the end.
        float startHalf = coneBaseWidth * 0.5f, endHalf = startHalf + MathF.Tan(coneAngle * 0.5f * Maths.Deg2Rad) * coneLength;
        Vector2 side = MathTools.PerpCw(coneDir), end = coneOrigin + coneDir * coneLength;
        (corners[0], corners[1]) = (coneOrigin + side * startHalf, coneOrigin - side * startHalf);
        (corners[2], corners[3]) = (end - side * endHalf, end + side * endHalf);
    }
}
