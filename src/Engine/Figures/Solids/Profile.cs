namespace Engine.Figures;

using System.Numerics;

/// A point of a profile: its distance from the axis, its height, and where the surface faces there.
internal readonly record struct ProfilePoint(Vector2 Place, Vector2 Normal)
{
    /// The point once the profile has been turned around the y axis by an angle.
    public (Vector3 Position, Vector3 Normal) At(float angle)
    {
        var outwards = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle));
        return (Place.X * outwards + Place.Y * Vector3.UnitY, Vector3.Normalize(Normal.X * outwards + Normal.Y * Vector3.UnitY));
    }
}

/// Profiles, drawn from below to above, and what a lathe makes of them.
internal static class Profile
{
    /// Part of a circle; 0 degrees faces outwards, 90 up.
    public static IEnumerable<ProfilePoint> Arc(float x, float y, float radius, float from, float to, int steps)
    {
        for (int i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(from + (to - from) * i / steps));
            yield return new ProfilePoint(new Vector2(MathF.Max(0, x + radius * cos), y + radius * sin), new Vector2(cos, sin));
        }
    }

    /// Joins two parts by a straight line, cut so that it can bend.
    public static List<ProfilePoint> Join(IEnumerable<ProfilePoint> below, IEnumerable<ProfilePoint> above, int cuts)
    {
        var (last, next) = (below.Last(), above.First());
        var line = Enumerable.Range(1, cuts - 1).Select(i => last with { Place = Vector2.Lerp(last.Place, next.Place, (float)i / cuts) });
        return [.. below, .. line, .. above];
    }

    public static Surface Turned(IEnumerable<ProfilePoint> profile, int sides)
    {
        var surface = new Surface();
        int row = sides + 1;
        foreach (var point in profile)
            for (int side = 0; side <= sides; side++)
            {
                var (position, normal) = point.At(side * MathF.Tau / sides);
                int corner = surface.Add(position, normal);
                if (side > 0 && corner > row) surface.AddQuad(corner - row - 1, corner - row, corner, corner - 1);
            }
        return surface;
    }

    /// Makes flat sides instead of a round one.
    public static Surface Faceted(IReadOnlyList<ProfilePoint> profile, int sides)
    {
        var surface = new Surface();
        foreach (var (below, above) in profile.Zip(profile.Skip(1)).Where(pair => pair.First.Place != pair.Second.Place))
            for (int side = 0; side < sides; side++)
            {
                float left = (side - 0.5f) * MathF.Tau / sides;
                float right = (side + 0.5f) * MathF.Tau / sides;
                var slope = above.Place - below.Place;
                var (_, normal) = new ProfilePoint(default, new Vector2(slope.Y, -slope.X)).At(side * MathF.Tau / sides);
                surface.AddQuad(
                    surface.Add(below.At(left).Position, normal),
                    surface.Add(below.At(right).Position, normal),
                    surface.Add(above.At(right).Position, normal),
                    surface.Add(above.At(left).Position, normal));
            }
        return surface;
    }
}
