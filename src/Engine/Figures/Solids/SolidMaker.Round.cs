/*
 * Makes round solids by drawing a profile with Profile.Arc and Profile.Join and turning it around
 * the y axis with Profile.Turned. Sphere and Arch then warp what was turned, one into an
 * ellipsoid, the other into a curved rod. Cylinder and Cone differ only in the rounding and cuts
 * they hand to Drum. The number of sides comes from Sides and so grows with radius and detail.
 */
namespace Engine.Figures;

using System.Numerics;

/// Balls, capsules, cylinders, cones and rings.
internal sealed partial class SolidMaker
{
    /// <summary>
    /// A ball of radius 1 is stretched by the warp, which also finds the normals anew, as scaled
    /// ones would be wrong for unequal radii.
    /// </summary>
    private Surface Sphere(Vector3 radii)
    {
        int sides = Sides(MathF.Max(radii.X, MathF.Max(radii.Y, radii.Z)));
        var ball = Profile.Turned(Profile.Arc(0, 0, 1, -90, 90, Math.Max(4, sides * 5 / 8)), sides);
        ball.Warp(point => point * radii);
        return ball;
    }

    /// <summary>
    /// Height 0 and length are the middles of the two balls, so the solid reaches beyond both.
    /// Radii 10 and 6 at length 8 give a slope of asin(4 / 8) = 30 degrees, where both arcs meet
    /// the straight line. The clamp holds when one ball lies inside the other.
    /// </summary>
    private Surface Capsule(float start, float end, float length, int cuts)
    {
        // The cone between the two balls touches them where its slope does.
        float slope = float.RadiansToDegrees(MathF.Asin(Math.Clamp((start - end) / MathF.Max(length, 0.01f), -1, 1)));
        int sides = Sides(MathF.Max(start, end));
        int steps = Math.Max(2, sides / 4);
        var below = Profile.Arc(0, 0, start, -90, slope, steps);
        var above = Profile.Arc(0, length, end, slope, 90, steps);
        return Profile.Turned(Profile.Join(below, above, cuts), sides);
    }

    /// <summary>
    /// Without a given round, radius 10 and length 30 give 10 * 0.14 = 1.4.
    /// </summary>
    private Surface Cylinder(float start, float end, float length, float? round, int cuts) =>
        Drum(start, end, length, round ?? MathF.Max(0.6f, MathF.Min(MathF.Max(start, end), length) * 0.14f), cuts);

    private Surface Cone(float start, float end, float length, float? round, int cuts) =>
        Drum(start, end, length, round ?? MathF.Max(0.5f, start * 0.1f), Math.Max(cuts, 2));

    /// Two flat ends with rounded edges.
    private Surface Drum(float start, float end, float length, float round, int cuts)
    {
        float slope = MathF.Atan2(start - end, length);
        // Below the full radius, the middle of the rounding stays clear of the axis and a flat end
        // remains.
        float lower = MathF.Min(round, start * 0.95f);
        float upper = MathF.Min(round, end * 0.95f);
        int steps = Math.Max(1, (int)MathF.Round(1.6f * detail)) + (MathF.Max(lower, upper) > 4 ? 1 : 0);
        var below = Profile.Arc(start - lower * MathF.Cos(slope), lower, lower, -90, float.RadiansToDegrees(slope), steps);
        var above = Profile.Arc(end - upper * MathF.Cos(slope), length - upper, upper, float.RadiansToDegrees(slope), 90, steps);
        // These points on the axis close the ends; their normals equal those where the arcs begin
        // and end, so the ends look flat.
        var bottom = new ProfilePoint(Vector2.Zero, -Vector2.UnitY);
        var top = new ProfilePoint(new Vector2(0, length), Vector2.UnitY);
        return Profile.Turned(Profile.Join(below.Prepend(bottom), above.Append(top), cuts), Sides(MathF.Max(start, end)));
    }

    /// <summary>
    /// The profile is a full circle that stands off the axis by radius; thickness is its own
    /// radius, not its width.
    /// </summary>
    private Surface Ring(float radius, float thickness) =>
        Profile.Turned(Profile.Arc(radius, 0, thickness, 0, 360, Sides(thickness)), Math.Max(8, Sides(radius + thickness)));

    /// Part of a lying ring with its middle in front: a straight rod, thinner at its ends, curled up.
    private Surface Arch(float radius, float thickness, float degrees, float ends)
    {
        float length = radius * float.DegreesToRadians(degrees);
        int steps = Math.Max(4, (int)(Sides(radius) * degrees / 360) + 2);
        // The rows between the two caps: sin swells the rod from thickness * ends to thickness in
        // the middle and back. The caps bring the first and last row themselves.
        var rod = Enumerable.Range(1, steps - 1).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / steps);
            var place = new Vector2(thickness * (ends + (1 - ends) * sin), length * i / steps);
            // The normal is (1, -slope of the radius), at any length, since ProfilePoint.At
            // normalizes it.
            return new ProfilePoint(place, new Vector2(1, thickness * (ends - 1) * cos * MathF.PI / length));
        });
        var arch = Profile.Turned(
            [.. Profile.Arc(0, 0, thickness * ends, -90, 0, 2), .. rod, .. Profile.Arc(0, length, thickness * ends, 0, 90, 2)], Sides(thickness));
        arch.Warp(point =>
        {
            // The middle of the rod gets angle 0 and lands in front, at +z. The old x becomes -y,
            // which keeps it a turn and not a mirroring, so triangles still face outwards.
            var (sin, cos) = MathF.SinCos((point.Y - length / 2) / radius);
            return new Vector3(sin * (radius + point.Z), -point.X, cos * (radius + point.Z));
        });
        return arch;
    }
}
