namespace Engine;

/// Ground that can be walked on, in cells of one unit: areas open it, obstacles close parts of it again.
public sealed class WalkGrid
{
    private static readonly Vector2Int[] Steps = [new(1, 0), new(-1, 0), new(0, 1), new(0, -1), new(1, 1), new(1, -1), new(-1, 1), new(-1, -1)];

    private readonly Dictionary<Vector2Int, int> _cells = [];      // area number; 0 is closed
    private readonly PriorityQueue<Vector2Int, float> _open = new();
    private readonly Dictionary<Vector2Int, (Vector2Int From, float Cost)> _seen = [];

    /// `area` is any number above 0; walkers may be kept to some areas.
    public void Open(RectInt cells, int area = 1) => Fill(cells, area);
    public void Close(RectInt cells) => Fill(cells, 0);

    private void Fill(RectInt cells, int area)
    {
        for (int y = cells.YMin; y < cells.YMax; y++)
            for (int x = cells.XMin; x < cells.XMax; x++) _cells[new Vector2Int(x, y)] = area;
    }

    private bool IsFree(Vector2Int cell, long areas) => _cells.GetValueOrDefault(cell) is > 0 and var area && (areas & 1L << area) != 0;

    /// The middle of the nearest free cell, or the place itself when it is free.
    public bool NearestFree(Vector2 place, out Vector2 free, long areas = -1, int farthest = 64)
    {
        free = place;
        var from = Vector2Int.Floor(place);
        if (IsFree(from, areas)) return true;
        float nearest = float.PositiveInfinity;
        for (int ring = 1; ring <= farthest && ring - 1.5f < nearest; ring++)
            for (int y = -ring; y <= ring; y++)
                for (int x = -ring; x <= ring; x += Math.Abs(y) == ring ? 1 : 2 * ring)
                {
                    var cell = from + new Vector2Int(x, y);
                    var middle = (Vector2)cell + new Vector2(0.5f, 0.5f);
                    float distance = Vector2.Distance(middle, place);
                    if (distance >= nearest || !IsFree(cell, areas)) continue;
                    (nearest, free) = (distance, middle);
                }
        return !float.IsInfinity(nearest);
    }

    /// Fills `path` with corners from here to there, without cutting closed corners. False when there is no way.
    public bool FindPath(Vector2 from, Vector2 to, List<Vector2> path, long areas = -1)
    {
        path.Clear();
        if (!NearestFree(from, out from, areas) || !NearestFree(to, out to, areas)) return false;
        Vector2Int start = Vector2Int.Floor(from), goal = Vector2Int.Floor(to);
        _open.Clear();
        _seen.Clear();
        _seen[start] = (start, 0);
        _open.Enqueue(start, 0);
        while (_open.TryDequeue(out var cell, out _))
        {
            if (cell == goal)
            {
                Trace(start, goal, from, to, path);
                return true;
            }
            float cost = _seen[cell].Cost;
            foreach (var step in Steps)
            {
                var next = cell + step;
                if (!IsFree(next, areas) || step.X != 0 && step.Y != 0 && !(IsFree(new(next.X, cell.Y), areas) && IsFree(new(cell.X, next.Y), areas))) continue;
                float reached = cost + step.Length;
                if (_seen.TryGetValue(next, out var known) && known.Cost <= reached) continue;
                _seen[next] = (cell, reached);
                _open.Enqueue(next, reached + Vector2Int.Distance(next, goal));
            }
        }
        return false;
    }

    private void Trace(Vector2Int start, Vector2Int goal, Vector2 from, Vector2 to, List<Vector2> path)
    {
        path.Add(to);
        for (var cell = _seen[goal].From; cell != start && goal != start; cell = _seen[cell].From)
        {
            var middle = (Vector2)cell + new Vector2(0.5f, 0.5f);
            // Straight stretches need no corners.
            if (path.Count > 1 && MathF.Abs(Vector2.Cross(path[^1] - path[^2], middle - path[^1])) < 0.001f) path[^1] = middle;
            else path.Add(middle);
        }
        path.Add(from);
        path.Reverse();
    }
}
