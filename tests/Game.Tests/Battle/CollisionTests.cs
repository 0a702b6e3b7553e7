/*
 * Checks how a polygon is laid over a grid of cells and how a horizontal line cuts it. Trace draws
 * the map as text, with rows parted by slashes, a dot for outside, # for the edge and O for
 * inside, so expectations read like pictures.
 */
using Engine;
using Game.Battle;

public class CollisionTests
{
    private static Vector2[] Square(float x, float y, float side) => [new(x, y), new(x + side, y), new(x + side, y + side), new(x, y + side)];

    private static string Trace(Vector2[] polygon, out Vector2Int offset)
    {
        // The square from (15, 25) to (45, 55) touches columns 1 to 4 and rows 2 to 5: a map of 4
        // by 4 at offset (1, 2).
        var (map, at) = Collision.TracePoly(polygon, cellSize: 10, width: 8, height: 8);
        offset = at;
        var rows = Enumerable.Range(0, map.GetLength(0)).Select(y => string.Concat(Enumerable.Range(0, map.GetLength(1)).Select(x => ".#O"[(int)map[y, x]])));
        return string.Join("/", rows);
    }

    [Theory]
    [InlineData(12, 13, 5, "#", 1, 1)]              // within one cell
    [InlineData(15, 25, 30, "####/#OO#/#OO#/####", 1, 2)]
    [InlineData(65, 65, 30, "##/#O", 6, 6)]         // half outside the grid
    [InlineData(83, 20, 5, ".", 0, 0)]              // less than a cell outside
    [InlineData(-500, 20, 30, ".", 0, 0)]
    public void Cells_are_outside_inside_or_on_the_edge(float x, float y, float side, string cells, int offsetX, int offsetY)
    {
        Assert.Equal(cells, Trace(Square(x, y, side), out var offset));
        Assert.Equal(new Vector2Int(offsetX, offsetY), offset);
    }

    [Fact]
    public void A_corner_on_the_line_counts_where_the_edge_goes_through()
    {
        var kite = new Collision.Polygon([new(0, 0), new(10, 10), new(0, 20), new(-10, 10)]);
        // Crossings follow the order of the corners, not left to right. A peak counts twice and a
        // valley not at all, so their number stays even.
        Assert.Equal([10, -10], Collision.SlicePolyY(kite, 10));
        Assert.Equal([], Collision.SlicePolyY(kite, 0));        // a valley
        Assert.Equal([0, 0], Collision.SlicePolyY(kite, 20));   // a peak
    }
}
