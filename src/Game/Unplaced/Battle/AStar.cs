/*
 * Answers questions about the battlefield's distance field and straightens found paths with it.
 * Queries that read the field call UpdateDistanceFieldIfDirty first, because a change on the field
 * leaves the stored distances and islands stale until then. OptimizePathExperimental leans on the
 * Vector2 form of NearestDistanceToLine to learn whether a shortcut keeps clear of walls. The heap
 * helper works on plain lists and touches no field state.
 */
namespace Game.Battle;

public sealed partial class AStar
{
    /// <summary>
    /// About 18 degrees: a path that turns by less at a node counts as straight there.
    /// </summary>
    private const float StraightEnough = 0.95f;      // the cosine of a bend

    /// Moves the sharpest bends between their neighbours for as long as the way keeps `radius` from walls.
    public Vector2[] OptimizePathExperimental(Point[] path, int radius, int minEndRadius, int maxIterations)
    {
        // Points at the end that lie too near a wall are dropped, possibly all of them; the result
        // is then an empty array.
        int count = path.Length;
        if (minEndRadius > 0)
            while (count > 0 && WallDist(path[count - 1].pos.X, path[count - 1].pos.Y) < minEndRadius) count--;

        var nodes = new OptimizerNode[count];
        // Half a cell is added to go from a cell's corner to its centre.
        for (int i = 0; i < count; i++) nodes[i].pos = path[i].pos + new Vector2(0.5f, 0.5f);
        for (int i = 0; i < count - 1; i++) nodes[i].directionToNext = (nodes[i + 1].pos - nodes[i].pos).Normalized;
        for (int i = 1; i < count - 1; i++) Bend(i);

        // A maxIterations below 1 sets no limit on the rounds; only the two breaks end the loop
        // then.
        for (int round = 0; maxIterations < 1 || round < maxIterations; round++)
        {
            int sharpest = -1;
            // The first and last nodes never move. A node qualifies only if the straight line
            // between its neighbours stays farther than the radius from walls, because its new
            // place lies on that line.
            for (int i = 1; i < count - 1; i++)
                if ((sharpest < 0 || nodes[i].bendAngle < nodes[sharpest].bendAngle) && NearestDistanceToLine(nodes[i - 1].pos, nodes[i + 1].pos) > radius)
                    sharpest = i;
            if (sharpest < 0 || nodes[sharpest].bendAngle >= StraightEnough) break;

            float before = nodes[sharpest].bendAngle;
            // With neighbours at (0, 0) and (10, 0), a node at (5, 5) has a cosine of 0; moved to
            // (5, 0) it has 1.
            nodes[sharpest].pos = (nodes[sharpest - 1].pos + nodes[sharpest + 1].pos) / 2;
            // The move changes the directions of two nodes, and with them the bends of up to
            // three. The ends have no bend, hence the clamping to 1 and count - 2.
            for (int i = sharpest - 1; i <= sharpest; i++) nodes[i].directionToNext = (nodes[i + 1].pos - nodes[i].pos).Normalized;
            for (int i = Math.Max(1, sharpest - 1); i <= Math.Min(count - 2, sharpest + 1); i++) Bend(i);
            // Going on demands a real gain. Otherwise the same bend could be picked round after
            // round, without end when the rounds are unlimited.
            if (nodes[sharpest].bendAngle > before) continue;
            Log.Pathfinder?.Log("A bend of the path got no straighter");
            break;
        }
        return Array.ConvertAll(nodes, node => node.pos);

        void Bend(int i) => nodes[i].bendAngle = Vector2.Dot(nodes[i - 1].directionToNext, nodes[i].directionToNext);
    }

    /// <summary>
    /// Walks the cells under a line, both end cells included, one sideways or upright step at a
    /// time. From (0.5, 0.5) to (2.5, 1.5) it yields (0, 0), (1, 0), (1, 1) and (2, 1). As an
    /// iterator it runs nothing, not even the check of the ends, until it is enumerated.
    /// </summary>
    public IEnumerable<Vector2Int> RaycastEnumerator(Vector2 p0, Vector2 p1)
    {
        if (!IsOnField(p0) || !IsOnField(p1)) yield break;
        UpdateDistanceFieldIfDirty();

        // The number of cells is fixed beforehand from the steps needed along x and y, so rounding
        // in `ahead` cannot make the walk run on.
        int x = (int)p0.X, y = (int)p0.Y, left = Math.Abs((int)p1.X - x) + Math.Abs((int)p1.Y - y) + 1;
        float dx = p1.X - p0.X, dy = p1.Y - p0.Y, perX = 1 / MathF.Abs(dx), perY = 1 / MathF.Abs(dy);
        // Compares how much of the line passes before the next border in x and in y: negative
        // means that the x border comes first. For an upright line perX is infinite, so every step
        // goes along y.
        float ahead = ToBorder(p0.X, dx) * perX - ToBorder(p0.Y, dy) * perY;
        while (true)
        {
            yield return new Vector2Int(x, y);
            if (--left <= 0) yield break;
            if (ahead < 0) (x, ahead) = (x + (dx < 0 ? -1 : 1), ahead + perX);
            else (y, ahead) = (y + (dy < 0 ? -1 : 1), ahead - perY);
        }
    }

    /// Dark to bright red with the depth in a wall, dark to bright grey with the way to one.
    public static Color GetDebugColorForDistance(int distance) =>
        distance < 0 ? new Color(Math.Min(-255 * distance / 16 + 32, 255) / 255f, 0, 0) : Grey(Math.Min(255 * distance / 16 + 32, 255) / 255f);

    public static Color GetDebugColorForIsland(int index)
    {
        // Seeded with the index, so that an island keeps its colour from one drawing to the next.
        var random = new RandomSource(index);
        return new Color(random.Range(0, 256) / 255f, random.Range(0, 256) / 255f, random.Range(0, 256) / 255f);
    }

    public void DrawLastDists(Matrix parent) { }

    /// Brings an entry of a heap to its place after its key in `dist` has changed.
    public static void HeapUpdateIndexByDist(List<int> heap, float[] dist, int index)
    {
        // The heap counts from 1: the parent of entry 5 is 2, and the children of 2 are 4 and 5.
        // Entry 0 takes no part. An entry that rose is in place, as what it displaced was no
        // larger than anything below.
        bool rises = false;
        for (; index > 1 && dist[heap[index / 2]] > dist[heap[index]]; index /= 2, rises = true) Swap(index, index / 2);
        if (rises) return;
        for (int child = index * 2; child < heap.Count; index = child, child *= 2)
        {
            // The smaller child must go up, or it would end up beneath its larger sibling.
            if (child + 1 < heap.Count && dist[heap[child + 1]] < dist[heap[child]]) child++;
            if (dist[heap[index]] <= dist[heap[child]]) return;
            Swap(index, child);
        }

        void Swap(int one, int other) => (heap[one], heap[other]) = (heap[other], heap[one]);
    }

    public static void HeapAssertValid(List<int> heap, float[] dist) { }

    public Point[] OptimizePath(Point[] path, int radius, int minEndRadius) => path;

    public int Islands
    {
        get
        {
            UpdateDistanceFieldIfDirty();
            return _islandCount;
        }
    }

    /// The nearest cell of that island, as the crow flies.
    public Vector2Int IslandConnection(int x, int y, int dstIslandId)
    {
        UpdateDistanceFieldIfDirty();
        var way = _islandConnections[dstIslandId][IndexOf(x, y)];
        // The table holds offsets from the cell asked about. A squared distance below 1 gives back
        // that cell itself.
        return way.sqDist < 1 ? new Vector2Int(x, y) : new Vector2Int(x + way.dx, y + way.dy);
    }

    public Vector2Int IslandConnection(Vector2Int pos, int dstIslandId) => IslandConnection(pos.X, pos.Y, dstIslandId);

    /// <summary>
    /// Differs from the Vector2 form in that a booking on the start cell gives 0 at once. Bookings
    /// farther along the line are not looked at.
    /// </summary>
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

        // The same walk as in RaycastEnumerator, but it keeps the smallest distance instead of
        // yielding cells.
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
                // Within 0.01 of a corner the walk steps diagonally, so the two cells beside the
                // corner are not tested. That covers two steps at once, hence the extra one off
                // `left`: (0.5, 0.5) to (2.5, 2.5) starts with 5 and visits 3 cells.
                if (ahead > 0.01f) ahead -= perY;
                else (x, left, ahead) = (x + sx, left - 1, ahead + perX - perY);
            }
        }
        return nearest;
    }

    private bool IsOnField(Vector2 p) => p.X >= 0 && p.X <= Width && p.Y >= 0 && p.Y <= Height;
    /// <summary>
    /// The way to the next cell border in the direction of travel: from 2.25 it is 0.75 going up
    /// and 0.25 going down.
    /// </summary>
    private static float ToBorder(float at, float way) => way < 0 ? at - MathF.Floor(at) : MathF.Floor(at) + 1 - at;

    private struct OptimizerNode
    {
        public Vector2 pos, directionToNext;
        /// <summary>
        /// Holds a cosine, not an angle: 1 is straight on, 0 a right-angled turn and -1 a reversal,
        /// so the smallest value is the sharpest bend.
        /// </summary>
        public float bendAngle;
    }

    public partial struct Path
    {
        /// False once anything on the field has changed since.
        public readonly bool Valid => _parent is null || _parent.DistanceMapGeneration == Generation;
    }

    public partial record struct DfStampOwner
    {
        public static DfStampOwner Invalid() => new(Type.Invalid, SyncedObjectId.Invalid, "", null);

        public static DfStampOwner SwitchableMapCollision(string mapCollisionName) =>
            new(Type.SwitchableMapCollision, SyncedObjectId.Invalid, mapCollisionName, null);
    }

    private static Color Grey(float shade) => new(shade, shade, shade);
}
