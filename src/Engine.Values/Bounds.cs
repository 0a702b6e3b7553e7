/*
 * Keeps a box as centre and size, works out its corners on demand, and builds, grows and ray-tests
 * boxes from those corners.
 */
namespace Engine;

/// A box along the axes.
public record struct Bounds(Vector3 Center, Vector3 Size)
{
    public readonly Vector3 Min => Center - Size / 2;
    public readonly Vector3 Max => Center + Size / 2;

    public static Bounds MinMax(Vector3 min, Vector3 max) => new((min + max) / 2, max - min);

    public readonly Bounds Including(Vector3 point) => MinMax(Vector3.Min(Min, point), Vector3.Max(Max, point));

    /// Where the ray enters, as a distance along it.
    public readonly bool Hits(Ray ray, out float distance)
    {
        float near = float.NegativeInfinity, far = float.PositiveInfinity;
        distance = 0;
        for (int axis = 0; axis < 3; axis++)
        {
            // With a box from -1 to 1, an origin at -3 and direction 1 on this axis, a is 2 and b
            // is 4. The distance counts in lengths of the direction vector.
            float a = (Min[axis] - ray.Origin[axis]) / ray.Direction[axis], b = (Max[axis] - ray.Origin[axis]) / ray.Direction[axis];
            if (float.IsNaN(a) || float.IsNaN(b)) continue;      // runs along this face
            near = MathF.Max(near, MathF.Min(a, b));
            far = MathF.Min(far, MathF.Max(a, b));
        }
        // The stretches of all axes must overlap, and not wholly behind the origin; from inside,
        // the distance is 0.
        if (far < MathF.Max(near, 0)) return false;
        distance = MathF.Max(near, 0);
        return true;
    }
}
