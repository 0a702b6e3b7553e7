/*
 * Lays out cells of equal size in rows, with a fixed number of columns or as many as the width
 * allows. Sum tells the size wanted without padding, and Arrange places each cell by its index.
 * Both take the columns from the current width, so the height is right only once the width is.
 */
namespace Engine.Ui;

/// Cells of one size, row by row from the upper left.
public sealed class Grid : LayoutGroup
{
    private Vector2 _cell = new(100, 100);
    private int _columns;
    private bool _centersLastRow;

    public Vector2 Cell { get => _cell; set => Set(ref _cell, value); }

    /// 0: as many as fit.
    public int Columns { get => _columns; set => Set(ref _columns, value); }

    /// Else what is left over begins where full rows do.
    public bool CentersLastRow { get => _centersLastRow; set => Set(ref _centersLastRow, value); }

    /// <summary>
    /// The last column needs no spacing after it, so one is added to the width: 320 wide, cells of
    /// 100 and spacing 10 give 330 / 110 = 3. The 0.01 absorbs rounding.
    /// </summary>
    private int ColumnsFor(float width) =>
        _columns > 0 ? _columns : Math.Max(1, Maths.FloorToInt((width - Padding.X - Padding.Z + Spacing.X + 0.01f) / (_cell.X + Spacing.X)));

    protected override (float Least, float Preferred) Sum(int axis)
    {
        int columns = Math.Max(1, Math.Min(ColumnsFor(Rect.Width), Placed.Count)), rows = (Placed.Count + columns - 1) / columns;
        float size = MathF.Max(0, (axis == 0 ? columns : rows) * (_cell[axis] + Spacing[axis]) - Spacing[axis]);
        // With free columns the width may shrink to a single cell.
        return (axis == 0 && _columns == 0 ? _cell.X : size, size);
    }

    protected override void Arrange(int axis, float size)
    {
        int columns = ColumnsFor(Rect.Width);
        float step = _cell[axis] + Spacing[axis], room = size - (axis == 0 ? Padding.X + Padding.Z : Padding.Y + Padding.W);
        float used = Sum(axis).Preferred;
        // Of 7 cells in 3 columns, cell 6 is left over and moves by (3 - 1) / 2 = 1 step, to the
        // middle.
        int left = Placed.Count % columns, firstLeft = _centersLastRow && Placed.Count > columns ? Placed.Count - left : Placed.Count;
        for (int i = 0; i < Placed.Count; i++)
            Put(Placed[i], axis, axis == 0
                ? Padding.X + (room - used) * Alignment.X + (i % columns + (i >= firstLeft ? (columns - left) / 2f : 0)) * step
                : size - Padding.W - (room - used) * (1 - Alignment.Y) - _cell.Y - i / columns * step, _cell[axis]);
    }
}
