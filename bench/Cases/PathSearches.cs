/*
 * Times path searches on a 9 by 15 grid, by the game's AStar and by QuikGraph. Open blocks the
 * walls and registers the searches, which leave the path's length in _length. Direct copies the
 * open cells of the same field into a graph, so Open must come first. Search then checks its own
 * path against _length, so a frame of the scene must have run before Direct's action.
 */
using Engine;
using Engine.Desktop;
using Game.Battle;
using QuikGraph;
using QuikGraph.Algorithms.Observers;
using QuikGraph.Algorithms.ShortestPath;

namespace Bench;

/// A hundred searches from corner to corner round three walls. Beside them the same by QuikGraph, which stops at the target as well.
public sealed class PathSearches : Benchmark
{
    private const int Width = 9, Height = 15, Searches = 100;
    private static readonly Vector2Int From = new(0, 0), To = new(Width - 1, Height - 1);

    private readonly AStar _field = new(Width, Height, null);
    private float _length;

    public override string What => $"{Searches} path searches of {_length:F1} cells";

    public override void Open(Host host)
    {
        // The walls are 8 cells wide in a field of 9, which leaves gaps at x = 0, 8 and 0. The
        // path has to cross the field between them.
        _field.SetRectBlocked(1, 3, Width - 1, 1, true);
        _field.SetRectBlocked(0, 7, Width - 1, 1, true);
        _field.SetRectBlocked(1, 11, Width - 1, 1, true);
        host.At(FramePhase.AfterUpdate, () =>
        {
            for (int i = 0; i < Searches; i++) _length = LengthOf(_field.FindPath(From, To, 0, false, true, "", 0).points);
        });
    }

    /// <summary>
    /// Adds up the straight pieces between neighbouring points; no points or a single one give 0.
    /// </summary>
    private static float LengthOf(AStar.Point[] points)
    {
        float length = 0;
        for (int i = 1; i < points.Length; i++) length += (points[i].pos - points[i - 1].pos).Length;
        return length;
    }

    public override Action Direct(Window window)
    {
        var graph = new AdjacencyGraph<Vector2Int, Edge<Vector2Int>>(false);
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
                if (!_field.IsBlocked(x, y)) graph.AddVertex(new Vector2Int(x, y));
        // Joins each open cell to its open neighbours, up to eight. All vertices have to be in the
        // graph before this, or edges to later cells would be missing.
        foreach (var cell in graph.Vertices.ToArray())
            for (int dy = -1; dy <= 1; dy++)
                for (int dx = -1; dx <= 1; dx++)
                    if ((dx, dy) != (0, 0) && graph.ContainsVertex(cell + new Vector2Int(dx, dy))) graph.AddEdge(new(cell, cell + new Vector2Int(dx, dy)));

        return () =>
        {
            for (int i = 0; i < Searches; i++) Search(graph);
        };
    }

    private void Search(AdjacencyGraph<Vector2Int, Edge<Vector2Int>> graph)
    {
        // A straight step costs 1 and a diagonal one about 1.41. The octile distance is the cost
        // of the way without walls, so it never exceeds the true cost and the shortest path is
        // still found.
        var search = new AStarShortestPathAlgorithm<Vector2Int, Edge<Vector2Int>>(graph, edge => (edge.Target - edge.Source).Length,
            cell => Core.MathTools.OctileDistance(cell.X, cell.Y, To.X, To.Y));
        search.ExamineVertex += cell =>
        {
            // Without this the search would go on through all cells that can be reached.
            if (cell == To) search.Abort();
        };
        var way = new VertexPredecessorRecorderObserver<Vector2Int, Edge<Vector2Int>>();
        using (way.Attach(search)) search.Compute(From);
        // Compares lengths and not cells, because several paths can be equally short. The
        // tolerance takes up rounding in the float sums.
        if (!way.TryGetPath(To, out var edges) || Math.Abs(edges.Sum(edge => (edge.Target - edge.Source).Length) - _length) > 0.01f)
            throw new InvalidOperationException("Both ways should be of one length.");
    }
}
