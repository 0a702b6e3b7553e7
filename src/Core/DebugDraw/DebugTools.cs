/*
 * Draws debug shapes in the battle's plane by breaking each one into straight segments. The
 * composite shapes end in DrawLine, which adds one segment to DebugLines.Current; rectangles and
 * cones first become corner lists for DrawPolygon. Nothing is stored here, so a shape must be
 * drawn again each frame to stay in view.
 */
using System.Runtime.InteropServices;
using Engine;

namespace Core;

/// Shows the geometry of a battle while it is being worked on: each shape as segments at height 0, for the current frame.
public static partial class DebugTools
{
    public static void DrawLine(Vector2 from, Vector2 to, Color color) => DebugLines.Current.Add(from, to, color);

    /// Moved to the right of its way.
    public static void DrawLineOffset(Vector2 from, Vector2 to, float offset, Color color)
    {
        // Normalized first, so the shift is `offset` long whatever the line's length; a negative
        // offset moves it to the left.
        var by = MathTools.PerpCw((to - from).Normalized) * offset;
        DrawLine(from + by, to + by, color);
    }

    public static void DrawArrow(Vector2 from, Vector2 to, float arrowSize, Color color)
    {
        DrawLine(from, to, color);
        var back = (from - to).Normalized * arrowSize;
        // The head is as long as `arrowSize` and twice as wide: from (0, 0) to (10, 0) with size 2
        // the neck is at (8, 0) and the corners are at (8, 2) and (8, -2).
        Vector2 neck = to + back, left = neck - MathTools.PerpCw(back), right = neck + MathTools.PerpCw(back);
        DrawLine(neck, left, color);
        DrawLine(neck, right, color);
        DrawLine(left, to, color);
        DrawLine(right, to, color);
    }

    public static void Draw2DCross(Vector2 center, float radius, Color color)
    {
        DrawLine(center + Vector2.Left * radius, center + Vector2.Right * radius, color);
        DrawLine(center + Vector2.Up * radius, center + Vector2.Down * radius, color);
    }

    public static void Draw2DRect(Vector2 center, Vector2 size, Color color) => DrawRect(center, size, Vector2.Up, color);

    /// `dir` is the rectangle's way up.
    public static void DrawRect(Vector2 center, Vector2 size, Vector2 dir, Color color)
    {
        // Half extents along both axes. `dir` isn't normalized here, so it has to be of length 1
        // for `size` to hold.
        Vector2 x = MathTools.PerpCw(dir) * (size.X / 2), y = dir * (size.Y / 2);
        DrawPolygon(color, center - x + y, center + x + y, center + x - y, center - x - y);
    }

    /// <summary>
    /// The span looks straight into the list's own storage, so the list must not grow or shrink
    /// during the call.
    /// </summary>
    public static void DrawPolygon(Color color, List<Vector2> points) => DrawPolygon(color, CollectionsMarshal.AsSpan(points));

    public static void DrawPolygon(Color color, params ReadOnlySpan<Vector2> points)
    {
        for (int i = 1; i < points.Length; i++) DrawLine(points[i - 1], points[i], color);
        // Closes the outline. Two points are already joined by the loop, and closing them would
        // draw the same segment twice.
        if (points.Length >= 3) DrawLine(points[^1], points[0], color);
    }

    /// `angle` is the full opening in degrees, `minWidth` the width at the origin.
    public static void DrawCone(Vector2 origin, Vector2 direction, float angle, float minWidth, float length, Color color)
    {
        var side = MathTools.PerpCw(direction);
        var end = origin + direction * length;
        // Half widths at both ends. With 90 degrees, a width of 2 and a length of 10, near is 1
        // and far is 1 + tan(45°) * 10 = 11.
        float near = minWidth / 2, far = near + MathF.Tan(angle * Maths.Deg2Rad / 2) * length;
        DrawPolygon(color, origin + side * near, origin - side * near, end - side * far, end + side * far);
    }
}
