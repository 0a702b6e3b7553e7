using Engine;

namespace Core.DebugDraw;

/// Graphs. They stay until they are removed.
public sealed partial class Drawer
{
    /// The input as it comes, its change, or whether it changed.
    public enum GraphType { Value, Delta, Edge }

    private readonly SimplePool<Graph> _graphPool = new(10, 10);
    private readonly Dictionary<uint, Graph> _graphs = new(20);

    /// `initialPeak` fills the height. With `adjustPeak` it follows the data by steps of `gridSpacing`.
    public uint AddGraph(GraphType graphType, float x1, float y1, float x2, float y2, Color color, int numSamples, float initialPeak, float primaryMarking,
        float gridSpacing, bool adjustPeak)
    {
        var graph = _graphPool.Take();
        graph.Setup(graphType);
        graph.GraphDrawer.Setup(numSamples, initialPeak, color, primaryMarking, gridSpacing, adjustPeak);
        graph.GraphDrawer.Place(x1, y1, x2, y2);
        _graphs[_nextDrawerId] = graph;
        return _nextDrawerId++;
    }

    public void AddSampleToGraph(uint graphId, float value, float shadowValue)
    {
        if (_graphs.TryGetValue(graphId, out var graph)) graph.AddSample(value, shadowValue);
    }

    public void RemoveGraph(uint graphId)
    {
        if (_graphs.Remove(graphId, out var graph)) _graphPool.Return(graph);
    }
}
