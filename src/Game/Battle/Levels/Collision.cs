namespace Game.Battle;

/// Tells which cells of a grid lie in a polygon, and which its edge crosses.
public static class Collision
{
    public enum Mode : byte { Outside, Edge, Inside }

    /// A corner, and 1 divided by the way to the next.
    public readonly record struct Vertex(Vector2 Pos, Vector2 InvDelta);

    public sealed class Polygon
    {
        public readonly Vertex[] Vertices;
        public readonly Vector2 AabbMin, AabbMax;

        public Polygon(IReadOnlyList<Vector2> points)
        {
            Vertices = new Vertex[points.Count];
            (AabbMin, AabbMax) = (points[0], points[0]);
            for (int i = 0; i < points.Count; i++)
            {
                var (point, delta) = (points[i], points[(i + 1) % points.Count] - points[i]);
                Vertices[i] = new Vertex(point, new Vector2(Inverse(delta.X), Inverse(delta.Y)));
                AabbMin = new Vector2(MathF.Min(AabbMin.X, point.X), MathF.Min(AabbMin.Y, point.Y));
                AabbMax = new Vector2(MathF.Max(AabbMax.X, point.X), MathF.Max(AabbMax.Y, point.Y));
            }
        }

        private static float Inverse(float length) => length == 0 ? float.NaN : 1 / length;
    }

    /// The cells that the polygon's box covers. `Map` has rows first; its first cell is that of the grid at `Offset`.
    public readonly record struct TraceResult(Mode[,] Map, Vector2Int Offset);

    public static TraceResult TracePoly(IReadOnlyList<Vector2> vertices, float cellSize, int width, int height)
    {
        var poly = new Polygon(vertices);
        int x0 = Math.Max(Maths.FloorToInt(poly.AabbMin.X / cellSize), 0), x1 = Math.Min(Maths.CeilToInt(poly.AabbMax.X / cellSize), width);
        int y0 = Math.Max(Maths.FloorToInt(poly.AabbMin.Y / cellSize), 0), y1 = Math.Min(Maths.CeilToInt(poly.AabbMax.Y / cellSize), height);
        if (x1 <= x0 || y1 <= y0) return new TraceResult(new Mode[1, 1], Vector2Int.Zero);
        if (x1 - x0 == 1 && y1 - y0 == 1) return new TraceResult(new[,] { { Mode.Edge } }, new Vector2Int(x0, y0));

        var columns = Lines(x0, x1, height, cellSize, x => SlicePolyX(poly, x));
        var rows = Lines(y0, y1, width, cellSize, y => SlicePolyY(poly, y));
        var map = new Mode[y1 - y0, x1 - x0];
        for (int y = y0; y < y1; y++)
            for (int x = x0; x < x1; x++)
            {
                var (left, right, bottom, top) = (columns[x - x0][y], columns[x - x0 + 1][y], rows[y - y0][x], rows[y - y0 + 1][x]);
                map[y - y0, x - x0] = left == right && right == bottom && bottom == top ? left : Mode.Edge;
            }
        return new TraceResult(map, new Vector2Int(x0, y0));
    }

    /// The state of each cell side along the grid lines from `first` to `last`.
    private static Mode[][] Lines(int first, int last, int sides, float cellSize, Func<float, List<float>> slice)
    {
        var lines = new Mode[last - first + 1][];
        for (int i = 0; i < lines.Length; i++)
        {
            var crossings = slice((first + i) * cellSize);
            lines[i] = new Mode[sides];
            for (int side = 0; side < sides; side++)
            {
                float from = side * cellSize, to = (side + 1) * cellSize;
                lines[i][side] = crossings.Exists(at => at >= from && at < to) ? Mode.Edge
                    : crossings.Count(at => at < from) % 2 == 1 ? Mode.Inside : Mode.Outside;
            }
        }
        return lines;
    }

    /// Where the edge crosses the vertical line at `x`.
    public static List<float> SlicePolyX(Polygon poly, float x) => Slice(poly, x, point => (point.X, point.Y), delta => delta.X);

    /// Where the edge crosses the horizontal line at `y`.
    public static List<float> SlicePolyY(Polygon poly, float y) => Slice(poly, y, point => (point.Y, point.X), delta => delta.Y);

    /// A corner on the line counts once where the edge goes through, twice at a peak, and not in a valley: inside tests count on it.
    private static List<float> Slice(Polygon poly, float line, Func<Vector2, (float Across, float Along)> axes, Func<Vector2, float> across)
    {
        var crossings = new List<float>();
        for (int i = 0; i < poly.Vertices.Length; i++)
        {
            var (a, aAlong) = axes(poly.Vertices[i].Pos);
            var (b, bAlong) = axes(poly.Vertices[(i + 1) % poly.Vertices.Length].Pos);
            float inverse = across(poly.Vertices[i].InvDelta);
            if (a == line && b == line) continue;
            if (b == line) { if (inverse > 0) crossings.Add(bAlong); }
            else if (a == line) { if (inverse < 0) crossings.Add(aAlong); }
            else if ((line - a) * inverse is > 0 and < 1 and var t) crossings.Add(aAlong + t * (bAlong - aAlong));
        }
        return crossings;
    }
}
