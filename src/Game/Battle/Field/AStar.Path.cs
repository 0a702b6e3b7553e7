/*
 * Turns the trail that a search leaves in _cameFrom into a Path with its own copy of the cells,
 * wall distances and bookings. The trail runs backwards from the end and stops at index 0, which
 * FindPath sets for the start. BuildPath must therefore run before another search overwrites it.
 */
namespace Game.Battle;

public sealed partial class AStar
{
    /// A cell of a path, as it was when the path was found.
    public struct Point
    {
        public Vector2Int pos;
        public int minDist;
        public SyncedObjectId expectBooking;
    }

    /// A way over cells, the start first.
    public partial struct Path(AStar? parent)
    {
        private readonly AStar? _parent = parent;
        public RectInt bounds;
        public Point[] points = [];
        public bool IsUnassigned;
        public int Generation = parent?.DistanceMapGeneration ?? 0;

        public static Path CreateUnassignedPath() => new(null) { IsUnassigned = true };
    }

    public static Point AsPoint(Vector2Int v, int md) => new() { pos = v, minDist = md };

    private Path BuildPath(int endIndex)
    {
        int count = 0;
        // The length is needed first, as the trail starts at the end: 70, 69, 68, 0 gives three
        // points, filled from the last place to the first.
        for (int i = endIndex; i != 0; i = _cameFrom[i]) count++;

        var points = new Point[count];
        Vector2Int min = CellOf(endIndex), max = min;
        for (int i = endIndex; i != 0; i = _cameFrom[i])
        {
            var cell = CellOf(i);
            points[--count] = new Point { pos = cell, minDist = _map[i], expectBooking = GetBookingAt(cell) };
            min = new Vector2Int(Math.Min(min.X, cell.X), Math.Min(min.Y, cell.Y));
            max = new Vector2Int(Math.Max(max.X, cell.X), Math.Max(max.Y, cell.Y));
        }
        // max is the last cell inside, so columns 2 to 5 make a width of 4.
        return new Path(this) { points = points, bounds = new RectInt(min, max - min + Vector2Int.One) };
    }

    /// Stays where it is.
    private Path BuildEmptyPath(int index)
    {
        var point = AsPoint(CellOf(index), _map[index]);
        return new Path(this) { points = [point, point], bounds = new RectInt(point.pos, Vector2Int.One) };
    }
}
