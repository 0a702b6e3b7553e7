/*
 * Turns raw inputs into the figures a graph shows, according to its type, and passes them on to
 * its GraphDrawer. The previous inputs are kept for the types that compare. Setup here only resets
 * that comparison; the GraphDrawer has a Setup of its own.
 */
namespace Core.DebugDraw;

/// A measured figure over time, beside another that stands behind it.
public sealed class Graph
{
    private Drawer.GraphType _graphType;
    private float _lastInput, _lastShadowInput;

    public GraphDrawer GraphDrawer { get; } = new();
    public float LastDataPoint { get; private set; }
    public float LastShadowDataPoint { get; private set; }

    /// <summary>
    /// With zeros as predecessors, the first Delta sample is the whole input, and the first Edge
    /// sample is 1 unless the input is 0.
    /// </summary>
    public void Setup(Drawer.GraphType graphType) => (_graphType, _lastInput, _lastShadowInput) = (graphType, 0, 0);

    public void AddSample(float input, float shadowInput)
    {
        (LastDataPoint, LastShadowDataPoint) = _graphType switch
        {
            Drawer.GraphType.Value => (input, shadowInput),
            Drawer.GraphType.Delta => (input - _lastInput, shadowInput - _lastShadowInput),
            Drawer.GraphType.Edge => (input == _lastInput ? 0 : 1, shadowInput == _lastShadowInput ? 0 : 1),
            _ => throw new ArgumentOutOfRangeException(nameof(_graphType), _graphType, null),
        };
        (_lastInput, _lastShadowInput) = (input, shadowInput);
        GraphDrawer.AddSample(LastDataPoint, LastShadowDataPoint);
    }
}
