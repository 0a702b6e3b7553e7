/*
 * Turns a list of points, each a distance from the axis and a height, into a surface around the y
 * axis. Lathe splits the list wherever a point is repeated, Smooth rounds each run by itself, and
 * WithNormals gives it normals before Profile.Turned spins the whole. With flat sides asked for,
 * the points go to Profile.Faceted as they are, without any smoothing.
 */
namespace Engine.Figures;

using System.Numerics;

/// Turned profiles: a smooth curve through the given points, with an edge where a point is given twice.
internal sealed partial class SolidMaker
{
    private Surface Lathe(Vector2[] points, int flatSides)
    {
        // Profiles must run from below to above, or the triangles and normals would face the axis.
        if (points[0].Y > points[^1].Y) points = [.. points.Reverse()];
        // Faceted works out its own normals from the places, so the one given here is never read.
        if (flatSides > 0) return Profile.Faceted([.. points.Select(point => new ProfilePoint(point, Vector2.UnitX))], flatSides);

        var profile = new List<ProfilePoint>();
        int start = 0;
        for (int end = 1; end <= points.Length; end++)
            if (end == points.Length || points[end] == points[end - 1])
            {
                // A, B, B, C gives the runs A, B and B, C. Each has its own normal at B, which
                // makes the edge; the empty quads between the two equal rows are left out by
                // Surface. A run of one point is dropped.
                if (end - start > 1) profile.AddRange(WithNormals(Smooth(points[start..end])));
                start = end;
            }
        return Profile.Turned(profile, Sides(points.Max(point => point.X)));
    }

    /// A Catmull-Rom curve with knots by the square root of the distance, which neither loops nor overshoots.
    private List<Vector2> Smooth(Vector2[] points)
    {
        var curve = new List<Vector2>();
        for (int i = 0; i + 1 < points.Length; i++)
        {
            var (from, to) = (points[i], points[i + 1]);
            var before = i > 0 ? points[i - 1] : Beyond(from, to);
            var after = i + 2 < points.Length ? points[i + 2] : Beyond(to, from);
            var (knotBefore, knot, knotAfter) = (Knot(before, from), Knot(from, to), Knot(to, after));
            var leaving = to - from + knot * ((from - before) / knotBefore - (to - before) / (knotBefore + knot));
            var arriving = to - from + knot * ((after - to) / knotAfter - (after - from) / (knot + knotAfter));

            // Two points alone stay a straight line; otherwise longer stretches get more steps, up
            // to 8.
            int steps = points.Length == 2 ? 1 : Math.Clamp((int)MathF.Round(detail * 0.65f * MathF.Sqrt(Vector2.Distance(from, to))), 1, 8);
            for (int step = 0; step < steps; step++)
            {
                var place = Hermite.At(new(from, 0), new(leaving, 0), new(to, 0), new(arriving, 0), (float)step / steps);
                curve.Add(new Vector2(MathF.Max(0, place.X), place.Y));
            }
        }
        // Each stretch gives its start but not its end, so the last point is still due.
        return [.. curve, points[^1]];

        // The small addition keeps the divisions by knots finite when points nearly coincide.
        static float Knot(Vector2 from, Vector2 to) => MathF.Sqrt(Vector2.Distance(from, to)) + 1e-3f;

        // A profile that ends on the axis goes on as its own mirror image, any other one straight on.
        static Vector2 Beyond(Vector2 last, Vector2 inner) => last.X < 0.01f ? inner with { X = -inner.X } : last * 2 - inner;
    }

    private static IEnumerable<ProfilePoint> WithNormals(List<Vector2> curve)
    {
        for (int i = 0; i < curve.Count; i++)
        {
            var slope = curve[Math.Min(curve.Count - 1, i + 1)] - curve[Math.Max(0, i - 1)];
            bool pole = curve[i].X < 0.01f && curve.Count > 2 && (i == 0 || i == curve.Count - 1);
            // On the axis the two sides of a smooth curve meet, so the normal must point straight
            // down at the start and straight up at the end. A run of two points keeps the normal
            // of its slope, as at the tip of a cone.
            if (pole) slope = i == 0 ? Vector2.UnitX : -Vector2.UnitX;
            yield return new ProfilePoint(curve[i], Vector2.Normalize(new Vector2(slope.Y, -slope.X)));
        }
    }
}
