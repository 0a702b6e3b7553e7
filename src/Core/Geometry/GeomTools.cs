using Engine;

namespace Core;

/// Plane geometry. A polygon is clockwise when its area is positive, and a point on an edge is inside.
/// Directions and normals have the length 1; cone angles are full opening angles in degrees.
public static partial class GeomTools
{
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

    /// For a convex clockwise polygon.
    public static bool PointInPolygon(Vector2 point, ReadOnlySpan<Vector2> polygon)
    {
        for (int i = 0; i < polygon.Length; i++)
            if (IsOutside(point, polygon[i], polygon[i + 1 < polygon.Length ? i + 1 : 0])) return false;
        return true;
    }

    public static bool PointInRect(Vector2 p, Rect r) => r.XMin <= p.X && p.X <= r.XMax && r.YMin <= p.Y && p.Y <= r.YMax;

    private static bool IsOutside(Vector2 p, Vector2 a, Vector2 b) => (p.X - a.X) * (b.Y - a.Y) + (p.Y - a.Y) * (a.X - b.X) < 0;
}
