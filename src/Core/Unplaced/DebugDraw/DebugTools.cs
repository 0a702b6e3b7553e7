/*
 * Draws debug shapes from a definition, an angle or a pair of points by reducing them to
 * DrawEllipse and DrawLine. The colours are fixed values shared by the callers, and DebugLines
 * lets others read its segments.
 */
using Engine;

namespace Core;

public static partial class DebugTools
{
    public static readonly Color32
        brightOrange = new(255, 186, 4), grey30 = new(76, 76, 76),
        darkGreen = new(7, 67, 15), green = new(18, 129, 34), brightGreen = new(27, 211, 53),
        red255 = new(255, 0, 0), darkRed = new(166, 5, 5), desaturatedBrightRed = new(255, 100, 100), brightRed = new(255, 45, 45),
        neonYellow = new(255, 251, 45), yellow = new(217, 214, 20), blue = new(18, 121, 182), darkBlue = new(10, 66, 100);

    public static void DrawShape(ShapeDef shape, Vector2 center, Color color)
    {
        // Other shapes throw instead of being skipped, so a caller with mixed shapes must check
        // the type first.
        if (shape.Type != ShapeDef.ShapeType.Ellipse)
            throw new ArgumentOutOfRangeException(nameof(shape), shape.Type, "Only ellipses can be drawn from their definition.");
        // The definition's offset is relative to the given center.
        DrawEllipse(center + new Vector2(shape.OffsetX, shape.OffsetY), shape.RadiusX, shape.RadiusY, color);
    }

    public static void AddCircle(float timeout, Vector2 center, float radius, Color color, int segments = -1) { }
    public static void AddLine(float timeout, Vector2 a, Vector2 b, Color color, float offset = 0) { }
    public static void AddRect(float timeout, Vector2 center, Vector2 size, Vector2 dir, Color color, float offset = 0) { }
    public static void AddArrow(float timeout, Vector2 from, Vector2 to, float arrowSize, Color color) { }
    public static void Update() { }

    /// <summary>
    /// The same length for both radii makes the ellipse a circle, so the line is equally long at
    /// every angle. The angle comes in degrees and is converted to radians first.
    /// </summary>
    public static void DrawAngle(Vector2 from, float angleInDeg, float length, Color color) =>
        DrawLine(from, from + OnEllipse(angleInDeg * Maths.Deg2Rad, length, length), color);

    /// Up to `dist` along the way from start to end, or, when it is not positive, so much short of the end.
    public static void DrawDir(Vector2 start, Vector2 end, float dist, Color color)
    {
        var way = end - start;
        // On a way of length 10, a dist of 3 draws 3 units, -3 draws 7 and 0 draws all 10. Nothing
        // caps the length, so 15 runs past the end.
        DrawLine(start, start + way.Normalized * (dist <= 0 ? way.Length + dist : dist), color);
    }

    /// As `DrawDir`, moved to the right; but a distance of 0 shows nothing.
    public static void DrawDirOffset(Vector2 start, Vector2 end, float dist, float offset, Color color)
    {
        var way = end - start;
        // Only the starting point is shifted. Direction and length still come from the unshifted
        // points, which keeps the line parallel to the way.
        var from = start + MathTools.PerpCw(way.Normalized) * offset;
        // Zero takes the second branch here and gives a line without length.
        DrawLine(from, from + way.Normalized * (dist < 0 ? way.Length + dist : dist), color);
    }
}

public sealed partial class DebugLines
{
    /// <summary>
    /// Hands out the collection itself, not a snapshot, so segments added or removed later show up
    /// in it.
    /// </summary>
    public IReadOnlyList<Segment> Segments => _segments;
}
