namespace Game.Battle;

/// Straightens paths. Characters walk from cell to cell, so nobody asks for it yet.
public sealed partial class AStar
{
    private const float StraightEnough = 0.95f;      // the cosine of a bend

    private struct OptimizerNode
    {
        public Vector2 pos, directionToNext;
        public float bendAngle;
    }

    public Point[] OptimizePath(Point[] path, int radius, int minEndRadius) => path;

    /// Moves the sharpest bends between their neighbours for as long as the way keeps `radius` from walls.
    public Vector2[] OptimizePathExperimental(Point[] path, int radius, int minEndRadius, int maxIterations)
    {
        int count = path.Length;
        if (minEndRadius > 0)
            while (count > 0 && WallDist(path[count - 1].pos.X, path[count - 1].pos.Y) < minEndRadius) count--;

        var nodes = new OptimizerNode[count];
        for (int i = 0; i < count; i++) nodes[i].pos = path[i].pos + new Vector2(0.5f, 0.5f);
        for (int i = 0; i < count - 1; i++) nodes[i].directionToNext = (nodes[i + 1].pos - nodes[i].pos).Normalized;
        for (int i = 1; i < count - 1; i++) Bend(i);

        for (int round = 0; maxIterations < 1 || round < maxIterations; round++)
        {
            int sharpest = -1;
            for (int i = 1; i < count - 1; i++)
                if ((sharpest < 0 || nodes[i].bendAngle < nodes[sharpest].bendAngle) && NearestDistanceToLine(nodes[i - 1].pos, nodes[i + 1].pos) > radius) sharpest = i;
            if (sharpest < 0 || nodes[sharpest].bendAngle >= StraightEnough) break;

            float before = nodes[sharpest].bendAngle;
            nodes[sharpest].pos = (nodes[sharpest - 1].pos + nodes[sharpest + 1].pos) / 2;
            for (int i = sharpest - 1; i <= sharpest; i++) nodes[i].directionToNext = (nodes[i + 1].pos - nodes[i].pos).Normalized;
            for (int i = Math.Max(1, sharpest - 1); i <= Math.Min(count - 2, sharpest + 1); i++) Bend(i);
            if (nodes[sharpest].bendAngle > before) continue;
            Log.Pathfinder?.Log("A bend of the path got no straighter");
            break;
        }
        return Array.ConvertAll(nodes, node => node.pos);

        void Bend(int i) => nodes[i].bendAngle = Vector2.Dot(nodes[i - 1].directionToNext, nodes[i].directionToNext);
    }
}
