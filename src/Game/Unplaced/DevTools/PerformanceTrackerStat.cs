/*
 * Feeds a measured value into a graph of the `Drawer` and writes a line of text for it.
 * `SetEnabled` makes the graph and keeps its id, `Add` sends samples under that id, and
 * `UpdateLabel` reads the values back from the graph and draws the text. An id of 0 means there is
 * no graph, and then no label is drawn either. `Destroy` removes both, and switching off goes
 * through it.
 */
using System.Text;
using Core.DebugDraw;
using GraphType = Core.DebugDraw.Drawer.GraphType;

namespace Game.DevTools;

/// A measured figure as developers see it: a graph, and a line that says what it shows now.
public sealed class PerformanceTrackerStat(Drawer drawer, string title, GraphType graphType = GraphType.Value)
{
    private const float Size = 100;      // pixels, until somebody moves the graph

    private static readonly StringBuilder _label = new(200);      // one for all: each is drawn before the next is written

    /// <summary>
    /// 0 until there is a text. It goes to the drawer by `ref`, so that the drawer can set it and
    /// find the same text again.
    /// </summary>
    private uint _textDebugId;
    /// <summary>
    /// Once a second figure has been given, it stays on: later calls of `Add` with one value send a
    /// shadow of 0.
    /// </summary>
    private bool _useShadow;

    /// <summary>
    /// Falls back to the title if no name was given. The label is written with the title in either
    /// case.
    /// </summary>
    public string Name { get => field.Length > 0 ? field : title; init; } = "";
    public string SubTitle { get; init; } = "";
    public string UnitName { get; init; } = "";
    public Color Color { get; init; } = Color.White;
    public int SampleCount { get; init; } = 100;
    public float InitialPeak { get; init; } = 1;
    public float PrimaryMarking { get; init; }
    public float GridSpacing { get; init; }
    public bool AdjustPeak { get; init; }
    public int DecimalPlaces { get; init; } = -1;
    public int DecimalAt { get; init; } = -1;

    /// 0 while it is off.
    public uint GraphId { get; private set; }
    public float LastValue { get; private set; }

    public void SetEnabled(bool isOn)
    {
        // Switching on twice keeps the graph there is; off and on again makes a new one.
        if (!isOn) Destroy();
        else if (GraphId == 0) GraphId = drawer.AddGraph(graphType, 0, 0, Size, Size, Color, SampleCount, InitialPeak, PrimaryMarking, GridSpacing, AdjustPeak);
    }

    public void Destroy()
    {
        // The ids go back to 0 afterwards, without which `SetEnabled` would take the graph for
        // existing and make no new one.
        drawer.RemoveGraph(GraphId);
        drawer.RemoveText(_textDebugId);
        (GraphId, _textDebugId) = (0, 0);
    }

    public void Add(float value) => Add(value, 0, _useShadow);

    /// Beside another figure, which stands behind it from now on.
    public void Add(float value, float shadow) => Add(value, shadow, true);

    /// <summary>
    /// `LastValue` is kept even while the graph is off.
    /// </summary>
    private void Add(float value, float shadow, bool useShadow)
    {
        (LastValue, _useShadow) = (value, useShadow);
        drawer.AddSampleToGraph(GraphId, value, shadow);
    }

    public void UpdateLabel(float x, float y)
    {
        if (GraphId != 0) drawer.AddOrUpdateText(ref _textDebugId, ReadOnlyString.CreateRef(WriteLabel()), true, x, y);
    }

    /// <summary>
    /// Returns the shared builder, so the text has to be used before another figure writes its own.
    /// With title "Frame", unit "ms", value 16, shadow 20 and marking 33 it reads "Frame 16 ms / 20
    /// ms [33 ms]", decimals aside; a subtitle follows after a dash.
    /// </summary>
    internal StringBuilder WriteLabel()
    {
        var (value, shadow) = drawer.GetGraphValues(GraphId);
        _label.Clear().Append(title);
        switch (graphType)
        {
            case GraphType.Value or GraphType.Delta:
                Append(" ", value, DecimalAt);
                // A `Delta` graph leaves the second figure out of its label, even if one was
                // given.
                if (_useShadow && graphType == GraphType.Value) Append(" / ", shadow, DecimalAt);
                Append(" [", PrimaryMarking, -1);
                _label.Append(']');
                break;
            // Only the title, and the subtitle if there is one.
            case GraphType.Edge: break;
            // A further graph type needs a case here before its label can be written.
            default: throw new ArgumentOutOfRangeException(nameof(graphType), graphType, null);
        }
        return SubTitle.Length > 0 ? _label.Append(" - ").Append(SubTitle) : _label;
    }

    private void Append(string before, float value, int decimalAt)
    {
        _label.Append(before).AppendNoAlloc(value, DecimalPlaces, decimalAt);
        if (UnitName.Length > 0) _label.Append(' ').Append(UnitName);
    }
}
