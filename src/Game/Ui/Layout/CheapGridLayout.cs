/*
 * Arranges the children of its rectangle in rows from the top, in their order. PerformLayout
 * merges the authored fields with an optional setup, SizeOfGrid turns the number of children into
 * columns and rows, and Place shrinks the items if needed and sets the anchors, size and position
 * of each child. The merged values are passed on as arguments, so the authored fields stay as they
 * are.
 */
using Proto.Ui;

namespace Game.Ui;

/// Goods on a shelf: cells of one size, in as many rows and columns as the shop wants.
public sealed partial class CheapGridLayout : CheapLayout
{
    public enum TooManyItemsHandling { ScaleDown, Overflow }
    public enum DistributionHandling { ClumpInCenter, SpaceEvenly, StartInUpperRight }
    public enum GridDimensions { Flexible, FixedRowCount, FixedColumnCount }

    private const int UsualColumns = 4, UsualRows = 2, MostColumns = 99998;

    [Authored] private Vector2 _itemSize = new(110, 140), _cellSpacing;
    [Authored] private TooManyItemsHandling _tooManyItemsHandling;
    [Authored] private DistributionHandling _distributionHandling;
    [Authored] private GridDimensions _gridDimensions;
    [Authored] private int _nominalColumnCount = UsualColumns, _nominalRowCount = UsualRows;

    /// For screens that are built by code.
    public static CheapGridLayout Create(UiRect rect, Vector2 itemSize, Vector2 spacing, GridDimensions dimensions = GridDimensions.Flexible,
        int count = UsualColumns, DistributionHandling distribution = DistributionHandling.ClumpInCenter) => rect.Object.Add<CheapGridLayout>(made =>
    {
        (made._itemSize, made._cellSpacing, made._gridDimensions, made._distributionHandling) = (itemSize, spacing, dimensions, distribution);
        // The count means rows only for FixedRowCount. For Flexible it is the number of columns to
        // begin with.
        if (dimensions == GridDimensions.FixedRowCount) made._nominalRowCount = count;
        else made._nominalColumnCount = count;
    });

    /// What the setup says counts for this time only.
    public void PerformLayout(GridLayoutSetup? gridLayout)
    {
        var (spacing, distribution, dimensions, columnCount, rowCount) = (_cellSpacing, _distributionHandling, _gridDimensions, _nominalColumnCount,
            _nominalRowCount);
        if (gridLayout is not null)
        {
            if (gridLayout.CellSpacing is { } wished) spacing = new Vector2(wished.X, wished.Y);
            // Other values keep the authored distribution. StartInUpperRight has no counterpart in
            // this switch, so it can come only from the component's own field.
            distribution = gridLayout.Distribution switch
            {
                GridLayoutSetup.Types.Distribution.ClumpInCenter => DistributionHandling.ClumpInCenter,
                GridLayoutSetup.Types.Distribution.SpaceEvenly => DistributionHandling.SpaceEvenly,
                _ => distribution,
            };
            switch (gridLayout.Dimensions)
            {
                // Flexible reads the fixed value as its first column count; a value of 0 becomes 4
                // in SizeOfGrid.
                case GridLayoutSetup.Types.Dimensions.Flexible: (dimensions, columnCount) = (GridDimensions.Flexible, gridLayout.FixedDimensionValue); break;
                case GridLayoutSetup.Types.Dimensions.FixedRows: (dimensions, rowCount) = (GridDimensions.FixedRowCount, gridLayout.FixedDimensionValue); break;
                case GridLayoutSetup.Types.Dimensions.FixedColumns:
                    (dimensions, columnCount) = (GridDimensions.FixedColumnCount, gridLayout.FixedDimensionValue); break;
            }
        }
        // Without children the grid would have zero rows or columns, by which Place divides.
        if (Transform.Children.Count > 0) Place(SizeOfGrid(Transform.Children.Count, dimensions, columnCount, rowCount), spacing, distribution);
    }

    private (int Columns, int Rows) SizeOfGrid(int items, GridDimensions dimensions, int columnCount, int rowCount)
    {
        // Counts below 1 become 4 columns and 2 rows, not the authored numbers, which also keeps
        // the divisor in Share above zero.
        int columns = columnCount >= 1 ? columnCount : UsualColumns, rows = rowCount >= 1 ? rowCount : UsualRows;
        switch (dimensions)
        {
            case GridDimensions.FixedColumnCount: rows = Share(items, columns); break;
            case GridDimensions.FixedRowCount: columns = Share(items, rows); break;
            case GridDimensions.Flexible:
                rows = Share(items, columns);
                // Adds a single column when the rows exceed the authored row count. With 4 columns
                // and 2 rows, 9 items need 3 rows, and a fifth column brings them to 2; 12 items
                // get the fifth column too but still take 3 rows.
                if (columns <= MostColumns && rows > _nominalRowCount) rows = Share(items, ++columns);
                break;
            default: throw new ArgumentOutOfRangeException(nameof(dimensions), dimensions, null);
        }
        // A single row is only as wide as its items, so 3 items in a grid of 4 columns are spread
        // or centred as 3, without a gap for the fourth.
        return (rows == 1 ? items : columns, rows);
    }

    /// <summary>
    /// Divides and rounds up: 9 items over 4 lines give (9 + 3) / 4 = 3.
    /// </summary>
    private static int Share(int items, int lines) => (items + lines - 1) / lines;

    private void Place((int Columns, int Rows) grid, Vector2 spacing, DistributionHandling distribution)
    {
        var size = Rect.Size;
        var cell = new Vector2(size.X / grid.Columns, size.Y / grid.Rows);
        var item = _itemSize;
        if (_tooManyItemsHandling == TooManyItemsHandling.ScaleDown && (item.X > cell.X || item.Y > cell.Y))
        {
            // The factor counts the spacing in, so that item and spacing together fit the cell:
            // 110 and 10 in a cell of 100 are scaled by 100 / 120 to about 92 and 8. Taking the
            // smaller factor of the two axes keeps the item's proportions.
            float shrink = MathF.Min(cell.X / (item.X + spacing.X), cell.Y / (item.Y + spacing.Y));
            (item, spacing) = (item * shrink, spacing * shrink);
        }
        var step = item + spacing;
        // The advance leads from one child to the next, and half of the free room goes before the
        // first. ClumpInCenter advances by item and spacing: 4 steps of 120 in a width of 600
        // leave 120, so 60 on each side. SpaceEvenly advances by whole cells, and its free room is
        // one cell less one step, which centres each step in its cell. StartInUpperRight begins at
        // the right edge and goes left.
        var (advance, free, start, direction) = distribution switch
        {
            DistributionHandling.ClumpInCenter => (step, size - new Vector2(grid.Columns * step.X, grid.Rows * step.Y), 0f, 1),
            DistributionHandling.SpaceEvenly => (cell, size - new Vector2(cell.X * (grid.Columns - 1) + step.X, cell.Y * (grid.Rows - 1) + step.Y), 0f, 1),
            DistributionHandling.StartInUpperRight => (step, Vector2.Zero, size.X, -1),
            _ => throw new ArgumentOutOfRangeException(nameof(distribution), distribution, null),
        };

        float x = start, y = 0;
        for (int i = 0; i < Transform.Children.Count; i++)
        {
            var child = (UiRect)Transform.Children[i];
            // Anchored to the upper left corner of the parent, so going down needs the negative y
            // below.
            child.AnchorMin = child.AnchorMax = new Vector2(0, 1);
            child.SizeDelta = item;
            // The position places the pivot, not a corner, so the pivot's share of a step is
            // added. With a centred pivot half the spacing falls on either side of the item.
            child.AnchoredPosition = new Vector2(direction * free.X / 2 + x + direction * step.X * child.Pivot.X, -(free.Y / 2 + y + step.Y * child.Pivot.Y));
            // The last column ends the row: with 4 columns, x starts again after the children with
            // index 3, 7 and 11.
            if (i % grid.Columns == grid.Columns - 1) (x, y) = (start, y + advance.Y);
            else x += direction * advance.X;
        }
    }
}
