namespace Game.Battle;

/// Looks at the cells along a line.
public sealed partial class AStar
{
    public enum TraceLineResult { ReachedEndPos, StoppedEarly }

    /// The cells that a line crosses, each a neighbour of the last; only exact corners are passed diagonally.
    private struct LineWalk
    {
        private readonly int _n, _m, _sx, _sy;
        private readonly bool _isDiagonal;
        private int _x, _y, _error, _left;
        private bool _hasStarted;

        public LineWalk(Vector2Int from, Vector2Int to)
        {
            (_x, _y, _n, _m) = (from.X, from.Y, Math.Abs(to.X - from.X), Math.Abs(to.Y - from.Y));
            (_sx, _sy) = (to.X > from.X ? 1 : -1, to.Y > from.Y ? 1 : -1);
            (_isDiagonal, _error) = (_n == _m, _n - _m);
            _left = _isDiagonal ? _n + 1 : _n + _m + 1;
        }

        public bool Next(out Vector2Int cell)
        {
            if (_left > 0 && _hasStarted) Step();
            cell = new Vector2Int(_x, _y);
            _hasStarted = true;
            return _left-- > 0;
        }

        private void Step()
        {
            if (!_isDiagonal && _error > 0) (_x, _error) = (_x + _sx, _error - 2 * _m);
            else if (!_isDiagonal && _error < 0) (_y, _error) = (_y + _sy, _error + 2 * _n);
            else
            {
                (_x, _y) = (_x + _sx, _y + _sy);
                if (_isDiagonal) return;
                _error = 2 * _n - 2 * _m;
                _left--;
            }
        }
    }

    /// Follows free cells of one island, or looks for the first free cell.
    public TraceLineResult TraceLine(Vector2Int p0, Vector2Int p1, bool expectingUnblockedCells, out Vector2Int result, bool ignoreStampedCollision)
    {
        (p0, p1) = (ClampInside(p0), ClampInside(p1));
        int island = IslandId(p0);
        result = p0;
        var walk = new LineWalk(p0, p1);
        while (walk.Next(out var cell))
        {
            int value = ignoreStampedCollision && IsCellStamped(cell) ? 1 : _map[IndexOf(cell)];
            if (expectingUnblockedCells)
            {
                if (value < 1 || IslandId(cell) != island) return TraceLineResult.StoppedEarly;
                result = cell;
            }
            else if (value >= 0)
            {
                result = cell;
                return TraceLineResult.StoppedEarly;
            }
        }
        result = p1;
        return TraceLineResult.ReachedEndPos;
    }

    public int NearestDistanceToLine(Vector2Int p0, Vector2Int p1)
    {
        if (!IsOnField(p0) || !IsOnField(p1)) return HardBlocked;
        UpdateDistanceFieldIfDirty();
        if (GetBookingAt(p0) != SyncedObjectId.Invalid) return 0;
        int nearest = int.MaxValue;
        var walk = new LineWalk(p0, p1);
        while (walk.Next(out var cell)) nearest = Math.Min(nearest, _map[IndexOf(cell)]);
        return nearest;
    }

    public int NearestDistanceToLine(Vector2 p0, Vector2 p1)
    {
        if (!IsOnField(p0) || !IsOnField(p1)) return HardBlocked;
        UpdateDistanceFieldIfDirty();

        int x = (int)p0.X, y = (int)p0.Y, left = Math.Abs((int)p1.X - x) + Math.Abs((int)p1.Y - y) + 1, nearest = int.MaxValue;
        float dx = p1.X - p0.X, dy = p1.Y - p0.Y, perX = 1 / MathF.Abs(dx), perY = 1 / MathF.Abs(dy);
        int sx = dx < 0 ? -1 : 1, sy = dy < 0 ? -1 : 1;
        float ahead = ToBorder(p0.X, dx) * perX - ToBorder(p0.Y, dy) * perY;
        if (float.IsNaN(ahead)) ahead = dx == 0 ? float.PositiveInfinity : float.NegativeInfinity;      // starts on the border that it runs along
        while (left-- > 0)
        {
            nearest = Math.Min(nearest, _map[IndexOf(x, y)]);
            if (ahead < -0.01f) (x, ahead) = (x + sx, ahead + perX);
            else
            {
                y += sy;
                if (ahead > 0.01f) ahead -= perY;
                else (x, left, ahead) = (x + sx, left - 1, ahead + perX - perY);
            }
        }
        return nearest;
    }

    private bool IsOnField(Vector2 p) => p.X >= 0 && p.X <= Width && p.Y >= 0 && p.Y <= Height;
    private static float ToBorder(float at, float way) => way < 0 ? at - MathF.Floor(at) : MathF.Floor(at) + 1 - at;
}
