/*
 * Answers questions about the walls around a place: how a circle lies to them, which neighbour
 * blocks the way, and how to get out of one. The circle test and WalkOut rely on the distance
 * field, which is negative inside walls, and bring it up to date first. SearchForAdjacentWall asks
 * for blocked cells, stamps and islands instead.
 */
namespace Game.Battle;

/// Looks at the cells around a place.
public sealed partial class AStar
{
    /// How a circle lies to the walls: clear of them, reaching into one, in one but reaching out, or all inside.
    public enum Intersection { Outside, OutsideOverlap, InsideOverlap, Inside }

    private static readonly int[] _dirs = [1, 0, 1, -1];

    /// In cells. The nearest point of the other kind and its normal stay as they were when there is none.
    public Intersection TestCircleIntersection(Vector2 center, float radius, ref Vector2 intersection, ref Vector2 normal)
    {
        UpdateDistanceFieldIfDirty();
        // The map has a ring of one cell around the grid, so grid cell (0, 0) is (1, 1) there; the
        // result is shifted back by one below.
        var c = center + Vector2.One;      // with the ring
        int ix = (int)c.X, iy = (int)c.Y, reach = (int)MathF.Ceiling(radius);
        // A centre beyond the ring has no cell to read and counts as inside a wall.
        bool inside = true;
        if (ix >= 0 && ix < Width + 2 && iy >= 0 && iy < Height + 2)
        {
            // The distance alone often settles it. With a radius of 1.5 the reach is 2: a value of
            // 3 is clear, -3 is all inside, and 2 needs the search below.
            int value = _map[ix + (iy << StrideShift)];
            if (value > reach) return Intersection.Outside;
            if (reach < -value) return Intersection.Inside;
            inside = value < 0;
        }

        float best = float.MaxValue;
        // The upper ends are exclusive: at 3.2 with a radius of 1, cells 2 to 4 are searched.
        int toX = Math.Min((int)MathF.Ceiling(c.X + radius), Width + 2), toY = Math.Min((int)MathF.Ceiling(c.Y + radius), Height + 2);
        for (int i = Math.Max((int)MathF.Floor(c.Y - radius), 0); i < toY; i++)
            for (int j = Math.Max((int)MathF.Floor(c.X - radius), 0); j < toX; j++)
            {
                int value = _map[j + (i << StrideShift)];
                // Only cells of the other kind matter: open ones from inside a wall, walls from
                // outside.
                if (inside ? value <= 0 : value >= 0) continue;
                var nearest = new Vector2(Math.Clamp(c.X, j, j + 1), Math.Clamp(c.Y, i, i + 1));
                float sqDistance = (c - nearest).SqrLength;
                if (sqDistance >= best) continue;
                (intersection, normal, best) = (nearest - Vector2.One, nearest - new Vector2(j + 0.5f, i + 0.5f), sqDistance);
            }
        // A cell in the searched square may still lie beyond the circle, and a mere touch is no
        // overlap. The point and normal are meant for the overlap results only.
        if (radius * radius <= best) return inside ? Intersection.Inside : Intersection.Outside;

        // Snaps the normal to the side that was hit: (0.5, 0.2) becomes (1, 0). At an exact corner
        // both parts are equal and it stays diagonal.
        float lead = MathF.Abs(normal.X) - MathF.Abs(normal.Y);
        if (lead > 1e-6f) normal.Y = 0;
        else if (lead < -1e-6f) normal.X = 0;
        normal = normal.Normalized;
        return inside ? Intersection.InsideOverlap : Intersection.OutsideOverlap;
    }

    /// The blocked neighbour that lies most nearly in the direction; any, without one.
    public bool SearchForAdjacentWall(Vector2Int pos, Vector2 dir, bool includeStamped, out Vector2Int blockedNeighbor)
    {
        int island = IslandId(pos);
        bool found = false, isAimed = dir != Vector2.Zero;
        float best = 0;
        blockedNeighbor = default;
        foreach (var (dx, dy, cost) in directions)
        {
            float score = (dir.X * dx + dir.Y * dy) / cost;
            // Without a direction each score is 0, so the first closed neighbour is kept.
            if (isAimed && score <= 0 || IsOpen(dx, dy)) continue;
            // A diagonal counts only at a corner, where both cells beside it are open or both
            // closed; along a flat wall just one is open.
            if (dx != 0 && dy != 0 && IsOpen(dx, 0) != IsOpen(0, dy)) continue;
            if (found && score <= best) continue;
            (found, best, blockedNeighbor) = (true, score, pos + new Vector2Int(dx, dy));
        }
        return found;

        // Beyond the grid or on another island counts as closed too. The coordinates are checked
        // first, so the other lookups get valid ones.
        bool IsOpen(int dx, int dy)
        {
            int x = pos.X + dx, y = pos.Y + dy;
            return IsValidCoordinate(x, y) && !IsBlocked(x, y) && !(includeStamped && IsCellStamped(x, y)) && IslandId(x, y) == island;
        }
    }

    /// Leaves a wall by ever shallower cells.
    public bool WalkOut(int fromX, int fromY, int maxDist, out int toX, out int toY)
    {
        UpdateDistanceFieldIfDirty();
        (toX, toY) = (fromX, fromY);
        if (WallDist(fromX, fromY) >= 0) return true;
        // Each step must raise the distance, so the walk can't turn back. It takes the first such
        // cell, not the best, and stops early where there is none.
        for (int round = 0; round < maxDist; round++)
        {
            int depth = WallDist(toX, toY);
            bool moved = false;
            for (int i = 0; i < 4 && !moved; i++)
            {
                int x = toX + _dirs[i], y = toY + _dirs[(i + 1) % 4];
                if (!IsValidCoordinate(x, y) || WallDist(x, y) <= depth) continue;
                (toX, toY, moved) = (x, y, true);
            }
            if (!moved) break;
            if (WallDist(toX, toY) >= 0) return true;
        }
        // On failure the start is handed back, not the cell where the walk got stuck.
        Log.Pathfinder?.Log("WalkOut failed");
        (toX, toY) = (fromX, fromY);
        return false;
    }
}
