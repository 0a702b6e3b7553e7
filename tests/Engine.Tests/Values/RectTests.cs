/*
 * Checks rectangles, boxes and planes at their borders, where a wrong comparison or a wrong sign
 * shows first.
 */
namespace Engine.Tests.Values;

public class RectTests
{
    [Theory]
    [InlineData(9, 0, true)]
    [InlineData(10, 0, false)]      // edges only touch
    [InlineData(0, -10, false)]
    [InlineData(-9, -9, true)]
    public void Rectangles_overlap_strictly(int x, int y, bool overlap)
    {
        Assert.Equal(overlap, new Rect(0, 0, 10, 10).Overlaps(new Rect(x, y, 10, 10)));
        Assert.Equal(overlap, new RectInt(0, 0, 10, 10).Overlaps(new RectInt(x, y, 10, 10)));
    }

    [Fact]
    public void A_negative_size_still_has_its_minimum_below_its_maximum()
    {
        // From 5 with a width of -3 the cells reach from 2 to 5. The maximum itself is outside, so
        // column 5 is not contained.
        var cells = new RectInt(5, 1, -3, 2);

        Assert.Equal((new Vector2Int(2, 1), new Vector2Int(5, 3)), (cells.Min, cells.Max));
        Assert.True(cells.Contains(new Vector2Int(2, 2)));
        Assert.False(cells.Contains(new Vector2Int(5, 2)));
    }

    [Fact]
    public void Rays_meet_boxes_and_planes()
    {
        // The second argument is the full size, so the near face lies at z = -1, 4 units from the
        // ray's start at -5.
        var box = new Bounds(Vector3.Zero, Vector3.One * 2);

        Assert.True(box.Hits(new Ray(new Vector3(0, 0, -5), Vector3.Forward), out float distance));
        Assert.Equal(4, distance);
        Assert.False(box.Hits(new Ray(new Vector3(0, 0, -5), Vector3.Back), out _));
        Assert.False(box.Hits(new Ray(new Vector3(0, 3, -5), Vector3.Forward), out _));

        // The plane lies at y = 1, and the normal's length of 3 must not change the distance of 4.
        // A ray along the plane never meets it.
        var floor = Plane.Through(new Vector3(9, 1, 9), Vector3.Up * 3);
        Assert.True(floor.Hits(new Ray(new Vector3(0, 5, 0), Vector3.Down), out distance));
        Assert.Equal(4, distance);
        Assert.False(floor.Hits(new Ray(new Vector3(0, 5, 0), Vector3.Right), out _));
    }
}
