/*
 * Checks how a curve of nodes is measured and how a tiled background is mapped. Line and Scored
 * build small CurveEvaluators, one with distances for walking along the path, the other with
 * scores for choosing nodes. The background test needs no curve but does need a running Host.
 */
using Engine;
using Engine.Ui;
using Game.Meta;
using Proto.Math;
using Curve = Proto.Math.Curve;

/// Paths of maps, and the pattern behind screens.
public class MapPathTests
{
    /// Nodes at these places of a straight line.
    private static CurveEvaluator Line(params float[] places)
    {
        var curve = new Curve();
        for (int i = 0; i < places.Length; i++)
            curve.Nodes.Add(new CurveNode { Point = new Vec2 { X = places[i] }, CumulativeDistance = places[i],
                DistanceFromLastNode = i == 0 ? 0 : places[i] - places[i - 1] });
        return new CurveEvaluator(curve);
    }

    /// <summary>
    /// X is the node's index, so the X of a found point tells which node was picked.
    /// </summary>
    private static CurveEvaluator Scored(params uint[] scores)
    {
        var curve = new Curve();
        foreach (uint score in scores) curve.Nodes.Add(new CurveNode { Point = new Vec2 { X = curve.Nodes.Count }, Score = score });
        return new CurveEvaluator(curve);
    }

    /// <summary>
    /// The answer is the needed-th lowest score: sorted, the nodes score 0, 0, 1, 3, 5, so four
    /// nodes need a limit of 3. Asking for six gives the highest score, 5.
    /// </summary>
    [Theory]
    [InlineData(2, 0u)]
    [InlineData(3, 1u)]
    [InlineData(4, 3u)]
    [InlineData(6, 5u)]      // there are only five
    public void A_map_uses_the_best_nodes_that_suffice(int needed, uint score) => Assert.Equal(score, Scored(0, 3, 0, 5, 1).GetScoreForNodeRequirement(needed));

    /// <summary>
    /// Only nodes within the score limit count. Limit 0 leaves nodes 0 and 2, so node 10 lands on 2
    /// and node -1 on 0.
    /// </summary>
    [Theory]
    [InlineData(10, 0u, 2f)]
    [InlineData(-1, 0u, 0f)]
    [InlineData(1, 9u, 1f)]
    public void A_node_beyond_the_ends_is_the_last_one_there(int node, uint score, float place)
    {
        Assert.True(Scored(0, 3, 0, 5, 1).EvaluateNode(node, score, out var found));
        Assert.Equal(place, found.X);
    }

    /// <summary>
    /// What whole steps leave over is split between both ends: length 10 at step 3 leaves 1, so the
    /// dots begin at 0.5. A start of 2 leaves 8, hence 3, 6, 9.
    /// </summary>
    [Theory]
    [InlineData(3, 0, 0, "0.5 3.5 6.5 9.5")]
    [InlineData(3, 2, 0, "3 6 9")]
    [InlineData(4, 0, 3, "1.5 5.5")]
    [InlineData(4, 0, 10, "1 5 9")]          // an offset as long as everything is used up
    [InlineData(3, 10, 0, null)]
    [InlineData(0, 0, 0, null)]
    public void Dots_lie_at_equal_steps(float step, float start, float end, string? places)
    {
        var found = new List<Vec2>();
        Assert.Equal(places is not null, Line(0, 5, 10).WalkBetweenNodes(0, 2, step, start, end, found));
        Assert.Equal(places ?? "", string.Join(' ', found.Select(point => Math.Round(point.X, 3))));
    }

    [Fact]
    public void A_background_repeats_its_texture_at_its_own_size()
    {
        using var host = new Host();
        var image = Canvas.Create("Screen").Transform.AddRect("Back").Object.Add<BackgroundImage>();
        image.Rect.SizeDelta = new Vector2(200, 100);
        image.Texture = new Texture("Pattern", new Vector2Int(64, 64), new Color32[64 * 64]);
        var corners = image.Corners();
        // Sizes divide by the texture's 64 pixels: 200 / 64 = 3.125 and 100 / 64 = 1.5625, with V
        // running negative from corner 1.
        Assert.Equal((Vector2.Zero, new Vector2(3.125f, -1.5625f)), (corners[1].Uv, corners[3].Uv));
    }
}
