/*
 * Defines a flat surface by its normal and offset, and measures signed distances and ray hits from
 * it.
 */
namespace Engine;

/// All points whose distance along the normal is `Distance`.
public record struct Plane(Vector3 Normal, float Distance)
{
    public static Plane Through(Vector3 point, Vector3 normal) => new(normal.Normalized, Vector3.Dot(normal.Normalized, point));

    public readonly float DistanceTo(Vector3 point) => Vector3.Dot(Normal, point) - Distance;

    public readonly bool Hits(Ray ray, out float distance)
    {
        float along = Vector3.Dot(Normal, ray.Direction);
        // Normal (0, 1, 0), Distance 2, origin height 5, direction (0, -1, 0): -(5 - 2) / -1 = 3.
        distance = along == 0 ? 0 : -DistanceTo(ray.Origin) / along;
        return along != 0 && distance >= 0;
    }
}
