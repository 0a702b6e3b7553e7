/*
 * Checks a turned rectangle given by centre, up direction and size: containment, corners,
 * conversion and overlap.
 */
using Engine;

namespace Core.Tests;

public class RectangleTrsTests
{
    [Fact]
    public void A_rectangle_upside_down()
    {
        // Width 4 and height 2 around (10, 0) reach from 8 to 12 and from -1 to 1, turned over or
        // not. The order of the corners does turn: the first, its own lower left, lies at the
        // upper right, (12, 1).
        var area = RectangleTrs.FromRaw(new Vector2(10, 0), Vector2.Down, new Vector2(4, 2));
        Assert.True(area.valid);
        Assert.Equal(-1, area.CalcUp().Y, 5);
        Assert.True(area.CalcCenter() == new Vector2(10, 0));
        Assert.True(area.Contains(new Vector2(11.9f, 0.9f)));
        Assert.False(area.Contains(new Vector2(12.1f, 0)));
        Assert.Equal(new Rect(8, -1, 4, 2), area.ToRect());
        // The points are random, so many are drawn to make one outside likely to show.
        for (int i = 0; i < 50; i++) Assert.True(area.Contains(area.CalcRandomPoint()));
        area.CalcWorldCorners(out var corners);
        Assert.Equal(12, corners[0].X, 4);
        Assert.Equal(1, corners[0].Y, 4);
    }

    [Fact]
    public void A_shared_edge_is_no_overlap()
    {
        var size = new Vector2(2, 2);
        var one = RectangleTrs.FromRaw(Vector2.Zero, Vector2.Up, size);
        // The centres are 2 apart, exactly the sum of both half widths, and that is not yet an
        // overlap.
        Assert.False(one.Overlaps(RectangleTrs.FromRaw(new Vector2(2, 0), Vector2.Up, size)));
        Assert.True(one.Overlaps(RectangleTrs.FromRaw(new Vector2(1.9f, 0), Vector2.Up, size)));
    }
}
