/*
 * Draws round outlines as chains of straight lines. Circles go through DrawEllipse and round pies
 * through the elliptic DrawPie, and both take their points from OnEllipse. DrawTrs puts the same
 * circle to use as a marker when it shows a rectangle.
 */
using Engine;

namespace Core;

public static partial class DebugTools
{
    private const float SegmentLength = 50;

    /// Negative `segments`: as many as the size asks for.
    public static void DrawCircle(Vector2 center, float radius, Color color, int segments = -1) =>
        DrawEllipse(center, radius, radius, color, segments);

    public static void DrawEllipse(Vector2 center, float radiusX, float radiusY, Color color, int segments = -1)
    {
        // Lines of about SegmentLength, within limits: radius 400 gives 50 of them, while radius
        // 100 would give 12 and is raised to 16.
        if (segments < 0) segments = (int)Math.Clamp(MathF.Tau * MathF.Max(radiusX, radiusY) / SegmentLength, 16, 60);
        var last = center + new Vector2(radiusX, 0);
        for (int i = 1; i <= segments; i++)
        {
            var next = center + OnEllipse(MathF.Tau * i / segments, radiusX, radiusY);
            DrawLine(last, next, color);
            last = next;
        }
    }

    public static void DrawPie(Vector2 center, float radius, float startAngle, float endAngle, Color color) =>
        DrawPie(center, radius, radius, startAngle, endAngle, color);

    /// Angles in degrees.
    public static void DrawPie(Vector2 center, float radiusX, float radiusY, float startAngle, float endAngle, Color color)
    {
        const int StepsAround = 16;

        // The end angle is expected not to lie before the start.
        float start = startAngle * Maths.Deg2Rad, end = endAngle * Maths.Deg2Rad;
        Vector2 first = center + OnEllipse(start, radiusX, radiusY), final = center + OnEllipse(end, radiusX, radiusY), last = first;
        for (int i = 1; i <= StepsAround; i++)
        {
            float angle = start + i * MathF.Tau / StepsAround;
            // Steps are 22.5 degrees wide. From 0 to 50 the loop reaches 45, and the line to
            // `final` below covers the remaining 5.
            if (angle > end) break;
            var next = center + OnEllipse(angle, radiusX, radiusY);
            DrawLine(last, next, color);
            last = next;
        }
        DrawLine(last, final, color);
        DrawLine(final, center, color);
        DrawLine(first, center, color);
    }

    /// The outline, the way up, and a random point of the rectangle, another one each time.
    public static void DrawTrs(RectangleTrs trs, Color color)
    {
        trs.CalcWorldCorners(out var corners);
        DrawPolygon(color, corners);
        DrawLine(trs.CalcCenter(), trs.CalcCenter() + trs.CalcUp() * (trs.size.Y / 2), color);
        // Four segments make the circle a small diamond.
        DrawCircle(trs.CalcRandomPoint(), 8, color, 4);
    }

    /// <summary>
    /// Takes radians, from the x axis towards y. With unequal radii the angle is not the direction
    /// seen from the centre: 45 degrees with radii 2 and 1 gives (1.41, 0.71), which lies at about
    /// 27 degrees.
    /// </summary>
    private static Vector2 OnEllipse(float angle, float radiusX, float radiusY) => new(MathF.Cos(angle) * radiusX, MathF.Sin(angle) * radiusY);
}
