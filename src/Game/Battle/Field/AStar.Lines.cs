/*
 * Walks a straight line over the grid and reports where it stops. TraceLine clamps both ends into
 * the grid and takes cell after cell from a LineWalk until Next answers false. Depending on
 * expectingUnblockedCells it follows free cells or seeks the first one.
 */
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
            // Counts the cells left to give, start included; Step takes off one more at a corner,
            // where x and y move at once. From (0, 0) to (3, 1) it starts at 5, yet the cells are
            // (0, 0), (1, 0), (2, 1) and (3, 1).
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
        // Also brings the distance field up to date: a cell just freed holds 0 in _map until then,
        // which the test for free cells would take for blocked.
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
        // When a free cell was sought, none was found, and p1 is blocked too.
        result = p1;
        return TraceLineResult.ReachedEndPos;
    }
}
