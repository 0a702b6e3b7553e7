using Engine;

namespace Core;

public enum CellConnectionType { _8Connected, _4Connected }

/// Geometry on the cells of a grid.
public static class DiscreteGeomTools
{
    /// The one of the eight neighbours that lies most nearly in the direction; the one to the right without a direction.
    public static Vector2Int GetNeighborCell(Vector2Int neighborTo, Vector2 dir)
    {
        if (dir == Vector2.Zero) return neighborTo + Vector2Int.Right;

        float x = MathF.Abs(dir.X), y = MathF.Abs(dir.Y);
        var step = new Vector2Int(MathTools.SignToInt(dir.X), MathTools.SignToInt(dir.Y));
        if ((x + y) / MathTools.Sqrt2 > MathF.Max(x, y)) return neighborTo + step;
        return neighborTo + (x > y ? new Vector2Int(step.X, 0) : new Vector2Int(0, step.Y));
    }

    /// Even a small offset moves by one cell, unless the source itself will do.
    public static Vector2Int GetCellOffsetFromCell(Vector2Int source, Vector2 offset, bool canReturnSource)
    {
        var rounded = Vector2Int.Round(offset);
        return rounded != Vector2Int.Zero || canReturnSource ? source + rounded : GetNeighborCell(source, offset);
    }

    /// Each cell is the step that points most nearly from the start to the end.
    public static IEnumerable<Vector2Int> GetCellsBetweenCells(Vector2Int start, Vector2Int end, bool includeStartEnd, CellConnectionType connectionType)
    {
        if (includeStartEnd) yield return start;
        if (end == start) yield break;

        bool mayGoDiagonally = connectionType == CellConnectionType._8Connected;
        var delta = end - start;
        var step = new Vector2Int(Math.Sign(delta.X), Math.Sign(delta.Y));
        int steps = mayGoDiagonally ? Math.Max(Math.Abs(delta.X), Math.Abs(delta.Y)) : MathTools.ManhattanDistance(start, end);

        var moved = Vector2Int.Zero;
        for (int i = 1; i < steps; i++)
        {
            Vector2Int alongX = moved with { X = moved.X + step.X }, alongY = moved with { Y = moved.Y + step.Y }, along = moved + step;
            float scoreX = step.X == 0 ? -1 : Likeness(alongX), scoreY = step.Y == 0 ? -1 : Likeness(alongY);      // a step must lead somewhere
            if (mayGoDiagonally && Likeness(along) >= MathF.Max(scoreX, scoreY)) moved = along;
            else moved = scoreY > scoreX ? alongY : alongX;
            yield return start + moved;
        }
        if (includeStartEnd) yield return end;

        float Likeness(Vector2Int way) => Vector2.Dot(way, delta) / (way.Length * delta.Length);
    }

    /// Clockwise from the upper left corner.
    public static IEnumerable<Vector2Int> GetSquareRingAroundCell(Vector2Int center, int radius)
    {
        int r = Math.Abs(radius);
        if (r == 0) yield return center;
        for (int i = 0; i < 2 * r; i++) yield return center + new Vector2Int(i - r, r);
        for (int i = 0; i < 2 * r; i++) yield return center + new Vector2Int(r, r - i);
        for (int i = 0; i < 2 * r; i++) yield return center + new Vector2Int(r - i, -r);
        for (int i = 0; i < 2 * r; i++) yield return center + new Vector2Int(-r, i - r);
    }

    /// -1 where they overlap.
    public static int GetMinSqDistanceBetweenRectangles(RectInt rect1, RectInt rect2)
    {
        var gap = GetMinVectorDistanceBetweenRectangles(rect1, rect2);
        return gap.X < 0 ? -1 : gap.SqrLength;
    }

    /// The gap on each axis; (-1, -1) where they overlap.
    public static Vector2Int GetMinVectorDistanceBetweenRectangles(RectInt rect1, RectInt rect2)
    {
        bool overlapX = Overlap(rect1.XMin, rect1.XMax, rect2.XMin, rect2.XMax, out int x);
        bool overlapY = Overlap(rect1.YMin, rect1.YMax, rect2.YMin, rect2.YMax, out int y);
        return overlapX && overlapY ? new Vector2Int(-1, -1) : new Vector2Int(x, y);
    }

    private static bool Overlap(int min1, int max1, int min2, int max2, out int gap)
    {
        int p = max1 - min2, q = min1 - max2;
        bool overlap = p != 0 && q != 0 && Math.Sign(p) != Math.Sign(q);
        gap = overlap ? 0 : Math.Min(Math.Abs(p), Math.Abs(q));
        return overlap;
    }
}
