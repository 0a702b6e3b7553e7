/*
 * Checks the debug drawing from the bottom up: the mesh built for a text, the bytes a graph stores
 * for its samples, the lifetime of drawn items and the label of a measured figure. Renderer and
 * graph are tested directly, while the later tests go through a Drawer, which hands out the ids by
 * which items are updated.
 */
using Core.DebugDraw;
using Engine;
using Core;
using Game.DevTools;

public sealed class DebugDrawTests : IDisposable
{
    private readonly Host _host = new();
    private readonly DebugMesh _mesh = new();

    [Fact]
    public void Texts_stand_in_boxes_that_fit_them()
    {
        var renderer = new TextRenderer(DebugFont.Load(), 1);
        Assert.Equal((8, 16), (renderer.NativeFontSize, renderer.NativeLineHeight));

        // A double dollar switches the colour and is not drawn, while a single one is an ordinary
        // character. That leaves five glyphs, a, b, c, d and $, of which only b is green. With
        // eight further quads of four vertices each, the mesh has 52.
        renderer.GenerateMesh(ReadOnlyString.CreateRef("a$$b$$c\nd$"), null, 10, 100, _mesh);
        Assert.Equal((5 + 8) * 4, _mesh.VertexCount);
        Assert.Equal(["white", "green", "white", "white", "white"],
            Enumerable.Range(0, 5).Select(glyph => _mesh.Vertices[glyph * 4].Color == (Color32)Colors.White ? "white" : "green"));
        var places = _mesh.Vertices.Take(_mesh.VertexCount).Select(vertex => vertex.Position).ToList();
        // The width follows the longest line without its colour marks: three characters of 6 and 8
        // more, from 10 to 36. The height is two lines of 12 and 4 more, downwards from 100 to 72.
        Assert.Equal((10, 10 + 3 * 6 + 8, 100 - (2 * 12 + 4), 100),
            ((int)places.Min(p => p.X), (int)places.Max(p => p.X), (int)places.Min(p => p.Y), (int)places.Max(p => p.Y)));

        int before = _mesh.VertexCount;
        renderer.GenerateMesh(ReadOnlyString.CreateRef(new string('x', 10_919)), null, 0, 0, _mesh);
        Assert.Equal(before, _mesh.VertexCount);      // refused
    }

    [Fact]
    public void Graphs_keep_their_samples_in_proportion_while_the_peak_follows_them()
    {
        var graph = new Graph();
        graph.Setup(Drawer.GraphType.Value);
        graph.GraphDrawer.Setup(4, 10, Colors.Pink, 1, 10, adjustPeak: true);
        graph.AddSample(5, 8);
        // Samples are stored as bytes in proportion to the peak of 10. The first is 5 / 10 * 255 =
        // 127, and the second is what 8 adds above 5, so 3 / 10 * 255 = 76.
        Assert.Equal([127, 76], graph.GraphDrawer.Samples[^2..].ToArray());
        graph.AddSample(25, 0);
        Assert.Equal(30, graph.GraphDrawer.Peak);
        // The peak has grown from 10 to 30, so the older bytes shrink to a third, 127 to 42 and 76
        // to 25. The new sample is 25 / 30 * 255 = 212, and its second value adds nothing above
        // the first.
        Assert.Equal([42, 25, 212, 0], graph.GraphDrawer.Samples[^4..].ToArray());
        // Enough samples follow to push the 25 out, so the peak sinks back to 10, and negative
        // values are stored as 0 instead of wrapping round in a byte.
        for (int i = 0; i < 12; i++) graph.AddSample(-1, 0);      // also what falls below nothing
        Assert.Equal((10f, (byte)0), (graph.GraphDrawer.Peak, graph.GraphDrawer.Samples[^2]));

        graph.Setup(Drawer.GraphType.Delta);
        // A delta graph keeps the change between inputs, here 5 - 3 = 2.
        foreach (float input in new[] { 3f, 5f }) graph.AddSample(input, 0);
        Assert.Equal(2, graph.LastDataPoint);
    }

    [Fact]
    public void What_is_drawn_goes_when_its_time_is_up()
    {
        using var drawer = new Drawer(new TextRenderer(DebugFont.Load(), 1));
        uint brief = drawer.AddText(1, ReadOnlyString.CreateRef("soon gone"), true, 0, 0), lasting = 0;
        drawer.AddOrUpdateText(ref lasting, ReadOnlyString.CreateRef("stays"), true, 0, 0);
        drawer.RemoveTimedout(2);
        // Copies are passed by reference so that the old ids remain for comparison. An id whose
        // text has timed out is replaced by a new one, while a living text keeps its id.
        uint again = brief, same = lasting;
        drawer.AddOrUpdateText(ref again, ReadOnlyString.CreateRef("soon gone"), true, 0, 0);
        drawer.AddOrUpdateText(ref same, ReadOnlyString.CreateRef("stays"), true, 0, 0);
        Assert.NotEqual(brief, again);
        Assert.Equal(lasting, same);
        // A drawer without a text renderer gives back the invalid id and does not throw.
        Assert.Equal(Drawer.INVALID_DRAWER_ID, new Drawer().AddText(1, ReadOnlyString.CreateRef("nobody draws it"), false, 0, 0));
    }

    /// <summary>
    /// A value graph names both latest figures, a delta graph the change 62 - 50 = 12, and an edge
    /// graph no figure at all. The marking of 50 appears in brackets wherever figures do.
    /// </summary>
    [Theory]
    [InlineData(Drawer.GraphType.Value, "Ping 62 ms / 40 ms [50 ms] - server")]
    [InlineData(Drawer.GraphType.Delta, "Ping 12 ms [50 ms] - server")]
    [InlineData(Drawer.GraphType.Edge, "Ping - server")]
    public void A_measured_figure_says_what_its_graph_shows(Drawer.GraphType type, string label)
    {
        using var drawer = new Drawer(new TextRenderer(DebugFont.Load(), 1));
        var ping = new PerformanceTrackerStat(drawer, "Ping", type) { SubTitle = "server", UnitName = "ms", PrimaryMarking = 50, InitialPeak = 100 };
        ping.SetEnabled(true);
        ping.Add(50, 40);
        ping.Add(62, 40);
        Assert.Equal(label, ping.WriteLabel().ToString());
        ping.UpdateLabel(0, 100);
        ping.SetEnabled(false);
        // Switching the figure off must also take its graph out of the drawer: the id returns to
        // 0, and graph 1 has only zeros to give.
        Assert.Equal((0u, (0f, 0f)), (ping.GraphId, drawer.GetGraphValues(1)));
    }

    public void Dispose() => _host.Dispose();
}
