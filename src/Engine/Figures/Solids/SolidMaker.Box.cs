/*
 * Builds a box as six separate faces, each a net of points laid flat and then pulled onto a
 * rounded skin. The private Box calls the public one and tapers the finished surface by a warp.
 * Net lays out the rows and columns of a face from the core, rim and cuts worked out around it.
 */
namespace Engine.Figures;

using System.Numerics;

/// Boxes with rounded edges.
internal sealed partial class SolidMaker
{
    /// <summary>
    /// The first two come again at the end, so that axis + 2 needs no wrapping.
    /// </summary>
    private static readonly Vector3[] Axes = [Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ, Vector3.UnitX, Vector3.UnitY];

    private Surface Box(Vector3 size, float round, Vector2 top, int cuts)
    {
        var box = Box(size, round, cuts);
        if (top != Vector2.One)
            box.Warp(point =>
            {
                // Runs from 0 at the bottom to 1 at the top: with top (0.5, 1) the upper end is
                // half as wide in x and as deep as before in z.
                var scale = Vector2.Lerp(Vector2.One, top, point.Y / size.Y + 0.5f);
                return new Vector3(point.X * scale.X, point.Y, point.Z * scale.Y);
            });
        return box;
    }

    /// Each face is a net, finer at its rim, whose points are pulled onto a smaller box with a rounded skin.
    public Surface Box(Vector3 size, float round, int cuts = 1)
    {
        round = Math.Clamp(round, 0.01f, MathF.Min(size.X, MathF.Min(size.Y, size.Z)) / 2);
        var core = size / 2 - new Vector3(round);
        int steps = Math.Clamp((int)MathF.Round(detail * (round > 12 ? 3 : round > 4 ? 2 : 1.2f)), 1, 6);
        // Tangents of even steps up to 45 degrees, so that the pulled points lie at even angles:
        // 0, 0.41 and 1 times round for two steps.
        var rim = Enumerable.Range(0, steps + 1).Select(i => round * MathF.Tan(MathF.PI / 4 * i / steps)).ToList();

        var box = new Surface();
        for (int axis = 0; axis < 3; axis++)
            foreach (int side in (int[])[1, -1])
            {
                // With its axes in this order a face looks outwards.
                var (across, along) = side > 0 ? (Axes[axis + 1], Axes[axis + 2]) : (Axes[axis + 2], Axes[axis + 1]);
                var columns = Net(across);
                int start = box.Positions.Count;
                foreach (var row in Net(along))
                    foreach (var column in columns)
                    {
                        var flat = side * size / 2 * Axes[axis] + row + column;
                        var inside = Vector3.Clamp(flat, -core, core);
                        var normal = Vector3.Normalize(flat - inside);
                        int corner = box.Add(inside + normal * round, normal);
                        int below = corner - columns.Count;
                        // Points of the first row and the first column have no neighbours yet to
                        // close a quad with.
                        if (below > start && column != columns[0]) box.AddQuad(below - 1, below, corner, corner - 1);
                    }
            }
        return box;

        List<Vector3> Net(Vector3 axis)
        {
            var end = core * axis;
            // Bends run along y, so only that axis is cut: 4 cuts add points at -0.5, 0 and 0.5 of
            // end.
            var middle = Enumerable.Range(1, axis == Vector3.UnitY ? cuts - 1 : 0).Select(i => end * (2f * i / cuts - 1));
            return [.. rim.Select(place => -end - place * axis).Reverse(), .. middle, .. rim.Select(place => end + place * axis)];
        }
    }
}
