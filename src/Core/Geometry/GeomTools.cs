using Engine;

namespace Core;

/// Plane geometry. A polygon is clockwise when its area is positive, and a point on an edge is inside.
/// Directions and normals have the length 1; cone angles are full opening angles in degrees.
public static partial class GeomTools
{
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
