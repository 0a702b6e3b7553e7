/*
 * Tests a ray against the figure as it is posed now, first against each joint's box and then
 * against the triangles of the joints whose box it meets.
 */
namespace Engine.Figures;

public sealed partial class FigureView
{
    /// <summary>
    /// By joint, null where the ray misses the box; kept between calls to spare an allocation, and
    /// wholly rewritten by each.
    /// </summary>
    private Ray?[] _rays = [];

    /// Whether something of it lies on a ray of the world.
    public bool IsHit(Ray ray)
    {
        if (Player is null) return false;
        var toWorld = RoomToWorld;
        Place(toWorld);

        // Into the space of each part, unless it passes by.
        var seen = Worn ?? Figure!;
        var boxes = seen.Boxes;
        if (_rays.Length != boxes.Length) _rays = new Ray?[boxes.Length];
        for (int joint = 0; joint < boxes.Length; joint++)
        {
            var toPart = (toWorld * Player.JointMatrices[joint]).Inverse;
            var local = new Ray(toPart.MultiplyPoint3x4(ray.Origin), toPart.MultiplyVector(ray.Direction));
            _rays[joint] = new Bounds(boxes[joint].Middle, boxes[joint].Half * 2).Hits(local, out _) ? local : null;
        }

        var (vertices, corners) = (seen.Mesh.Vertices, seen.Mesh.Corners);
        for (int i = 0; i < corners.Length; i += 3)
        {
            ref readonly var first = ref vertices[corners[i]];
            // The first corner's joint stands for the whole triangle, whose corners are compared
            // unposed, in that joint's space.
            if (_rays[(int)first.Joint] is { } local && local.Crosses(first.Position, vertices[corners[i + 1]].Position, vertices[corners[i + 2]].Position))
                return true;
        }
        return false;
    }
}
