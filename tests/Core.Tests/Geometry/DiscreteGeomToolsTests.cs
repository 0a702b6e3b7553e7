/*
 * Checks the grid helpers: neighbours, offsets, cells on a line, rings and gaps between
 * rectangles. Sequences of cells are compared in order, so the tests also fix the direction in
 * which they are produced.
 */
using Engine;
using static Core.CellConnectionType;

namespace Core.Tests;

public class DiscreteGeomToolsTests
{
    /// <summary>
    /// The smaller part counts from half of the larger on: 0.5 beside 1 gives a diagonal, 0.4 does
    /// not. Rounding the unit vector would differ, as 0.5 shrinks to 0.447 there.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 0)]
    [InlineData(1, 0.5f, 1, 1)]
    [InlineData(1, 0.4f, 1, 0)]
    [InlineData(0, -1, 0, -1)]
    [InlineData(-1, -1, -1, -1)]
    public void Neighbours(float x, float y, int cellX, int cellY) =>
        Assert.Equal(new Vector2Int(cellX, cellY), DiscreteGeomTools.GetNeighborCell(Vector2Int.Zero, new Vector2(x, y)));

    /// <summary>
    /// Halves round to the even number: 2.5 becomes 2 and 3.5 becomes 4, giving (7, 9). An offset
    /// of (0.5, -0.4) rounds to no move at all; if staying is not allowed, the neighbour in that
    /// direction is taken instead, (6, 4).
    /// </summary>
    [Theory]
    [InlineData(0.5f, -0.4f, false, 6, 4)]
    [InlineData(0.5f, -0.4f, true, 5, 5)]
    [InlineData(2.5f, 3.5f, false, 7, 9)]
    public void Offsets(float x, float y, bool mayStay, int cellX, int cellY) =>
        Assert.Equal(new Vector2Int(cellX, cellY), DiscreteGeomTools.GetCellOffsetFromCell(new Vector2Int(5, 5), new Vector2(x, y), mayStay));

    /// <summary>
    /// Both ends are left out, so neighbours have nothing between them. With four connections a
    /// diagonal step is split in two, x before y.
    /// </summary>
    [Theory]
    [InlineData(4, 0, _8Connected, "(1, 0) (2, 0) (3, 0)")]
    [InlineData(4, 0, _4Connected, "(1, 0) (2, 0) (3, 0)")]
    [InlineData(0, 3, _8Connected, "(0, 1) (0, 2)")]
    [InlineData(0, 3, _4Connected, "(0, 1) (0, 2)")]
    [InlineData(0, -3, _4Connected, "(0, -1) (0, -2)")]
    [InlineData(2, 2, _8Connected, "(1, 1)")]
    [InlineData(2, 2, _4Connected, "(1, 0) (1, 1) (2, 1)")]
    [InlineData(3, 1, _8Connected, "(1, 0) (2, 1)")]
    [InlineData(1, 0, _8Connected, "")]
    public void Cells_on_a_line(int x, int y, CellConnectionType type, string cells) =>
        Assert.Equal(cells, string.Join(" ", DiscreteGeomTools.GetCellsBetweenCells(Vector2Int.Zero, new Vector2Int(x, y), false, type)));

    [Fact]
    public void The_ends_of_a_line_come_on_request()
    {
        var cell = new Vector2Int(3, 3);
        // If start and end are the same cell, it is listed once, not twice.
        Assert.Equal([cell], DiscreteGeomTools.GetCellsBetweenCells(cell, cell, true, _8Connected));
        Assert.Equal([cell, new(4, 3)], DiscreteGeomTools.GetCellsBetweenCells(cell, new(4, 3), true, _8Connected));
    }

    [Fact]
    public void Rings()
    {
        // A negative radius counts like its positive value. The ring starts at the upper left and
        // runs clockwise with y pointing up. Radius r has 8 * r cells, so 24 for 3, and radius 0
        // gives the cell itself.
        Assert.Equal("(-1, 1) (0, 1) (1, 1) (1, 0) (1, -1) (0, -1) (-1, -1) (-1, 0)",
            string.Join(" ", DiscreteGeomTools.GetSquareRingAroundCell(Vector2Int.Zero, -1)));
        Assert.Equal(24, DiscreteGeomTools.GetSquareRingAroundCell(Vector2Int.Zero, 3).Distinct().Count());
        Assert.Equal([Vector2Int.One], DiscreteGeomTools.GetSquareRingAroundCell(Vector2Int.One, 0));
    }

    /// <summary>
    /// The gap is taken per axis: 5 - 2 = 3 and 6 - 2 = 4, squared 9 + 16 = 25. An axis on which
    /// the rectangles overlap counts 0 if the other has a gap. If they overlap on both, -1 is a
    /// mark and not a distance, also for the square.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 2, 2, 2, 0, 2, 2, 0, 0, 0)]      // touch
    [InlineData(0, 0, 2, 2, 5, 6, 1, 1, 3, 4, 25)]
    [InlineData(0, 0, 4, 4, 1, 1, 1, 1, -1, -1, -1)]
    [InlineData(0, 0, 4, 4, 1, 6, 1, 1, 0, 2, 4)]
    public void Gaps(int x1, int y1, int w1, int h1, int x2, int y2, int w2, int h2, int gapX, int gapY, int square)
    {
        RectInt one = new(x1, y1, w1, h1), other = new(x2, y2, w2, h2);
        Assert.Equal(new Vector2Int(gapX, gapY), DiscreteGeomTools.GetMinVectorDistanceBetweenRectangles(one, other));
        // The arguments are swapped here, so the square must not depend on their order.
        Assert.Equal(square, DiscreteGeomTools.GetMinSqDistanceBetweenRectangles(other, one));
    }
}
