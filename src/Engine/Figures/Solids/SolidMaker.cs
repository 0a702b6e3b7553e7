/*
 * Turns the description of one solid into a surface placed in the space of its joint. Make has
 * Shape pick the builder for the solid's kind, which works upright along y, then stretches, bends,
 * turns and moves the result in that order. The detail given at construction sets how finely all
 * builders divide their surfaces.
 */
namespace Engine.Figures;

using System.Numerics;

/// Makes surfaces of solids. Detail 0.85 suits a battle, 1.7 a figure that fills the screen.
internal sealed partial class SolidMaker(float detail)
{
    public Surface Make(SolidText solid)
    {
        // Without a To the subtraction gives null, and the solid stands upright with its Long as
        // length.
        var way = solid.To - solid.At ?? new Vector3(0, solid.Long, 0);
        // A bend needs rows to bend at: 90 degrees at detail 1.7 give 90 / 14 * 1.3 = 8 cuts.
        int cuts = solid.Bend == 0 ? 1 : Math.Clamp((int)(MathF.Abs(solid.Bend) / 14 * MathF.Sqrt(detail)), 2, 16);
        var surface = Shape(solid, way.Length(), cuts);
        if (solid.Stretch != Vector3.One) surface.Warp(point => point * solid.Stretch);
        if (solid.Bend != 0) Bend(surface, float.DegreesToRadians(solid.Bend));

        var aim = solid.To == null ? Matrix4x4.Identity : Turns.Between(Vector3.UnitY, way);
        // The leftmost matrix acts first: Turn works on the upright solid, then y is aimed at To,
        // then all moves to At.
        return surface.Moved(Turns.From(solid.Turn) * aim * Matrix4x4.CreateTranslation(solid.At));
    }

    /// <summary>
    /// The first shape that is set wins, and a torus with an Arc below 360 must be asked for before
    /// the full ring.
    /// </summary>
    private Surface Shape(SolidText solid, float length, int cuts) => solid switch
    {
        { Sphere: { } radii } => Sphere(radii),
        { Capsule: { } radii } => Capsule(radii.Start, radii.End ?? radii.Start, length, cuts),
        { Cylinder: { } radii } => Cylinder(radii.Start, radii.End ?? radii.Start, length, solid.Round, cuts),
        { Cone: { } radii } => Cone(radii.Start, radii.End ?? MathF.Max(0.6f, radii.Start * 0.08f), length, solid.Round, cuts),
        { Box: { } size } => Box(size, solid.Round ?? MathF.Min(size.X, MathF.Min(size.Y, size.Z)) / 4, solid.Top, cuts),
        { Torus: { } torus, Arc: < 360 } => Arch(torus.X, torus.Y, solid.Arc, solid.Ends),
        { Torus: { } torus } => Ring(torus.X, torus.Y),
        { Lathe: { } points } => Lathe(points, solid.Sides),
        _ => throw new AssetException("a solid has no shape"),
    };

    /// Curls the y axis towards +z; what lies at height 0 stays where it is.
    private static void Bend(Surface surface, float angle)
    {
        // The angle is spread evenly over the height, as an arc of radius 1 / curl. At height 20
        // and 90 degrees that is 12.7, so the point (0, 20, 0) lands at (0, 12.7, 12.7). An angle
        // of 0 would divide by zero; Make doesn't call for it.
        float curl = angle / (surface.Positions.Max(point => point.Y) - surface.Positions.Min(point => point.Y));
        surface.Warp(point =>
        {
            var (sin, cos) = MathF.SinCos(curl * point.Y);
            return new Vector3(point.X, sin / curl - point.Z * sin, (1 - cos) / curl + point.Z * cos);
        });
    }

    /// How many sides something round gets.
    private int Sides(float radius) => Math.Clamp((int)MathF.Round(detail * 3.1f * MathF.Sqrt(radius)), 5, (int)(40 * detail));
}
