/*
 * Pairs a start with a direction, and finds points along it and triangles in its way.
 */
namespace Engine;

public record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public readonly Vector3 At(float distance) => Origin + Direction * distance;

    /// Whether it goes through a triangle, from either side.
    public readonly bool Crosses(Vector3 a, Vector3 b, Vector3 c)
    {
        var (side, other, toOrigin) = (b - a, c - a, Origin - a);
        var across = Vector3.Cross(Direction, other);
        float size = Vector3.Dot(side, across);
        if (size == 0) return false;
        float u = Vector3.Dot(toOrigin, across) / size, v = Vector3.Dot(Direction, Vector3.Cross(toOrigin, side)) / size;
        // `u` and `v` are shares of the two sides, inside while their sum stays within 1; the last
        // term keeps triangles behind the origin out.
        return u >= 0 && v >= 0 && u + v <= 1 && Vector3.Dot(other, Vector3.Cross(toOrigin, side)) / size >= 0;
    }
}
