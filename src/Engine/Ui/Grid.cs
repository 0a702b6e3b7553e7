namespace Engine.Ui;

/// Cells of one size, row by row from the upper left.
public sealed class Grid : LayoutGroup
{
    private Vector2 _cell = new(100, 100);
    private int _columns;

    public Vector2 Cell { get => _cell; set { _cell = value; MarkDirty(); } }

    /// 0: as many as fit.
    public int Columns { get => _columns; set { _columns = value; MarkDirty(); } }

    private int ColumnsFor(float width) =>
        _columns > 0 ? _columns : Math.Max(1, Maths.FloorToInt((width - Padding.X - Padding.Z + Spacing.X + 0.01f) / (_cell.X + Spacing.X)));

    protected override Vector2 Sum(Func<UiRect, Vector2> of)
    {
        int columns = Math.Max(1, Math.Min(ColumnsFor(Rect.Width), Placed.Count)), rows = (Placed.Count + columns - 1) / columns;
        return new Vector2(columns * (_cell.X + Spacing.X) - Spacing.X, MathF.Max(0, rows * (_cell.Y + Spacing.Y) - Spacing.Y));
    }

    protected override void Place(Vector2 size)
    {
        int columns = ColumnsFor(size.X), used = Math.Min(columns, Math.Max(1, Placed.Count));
        float width = used * (_cell.X + Spacing.X) - Spacing.X;
        float left = Padding.X + (size.X - Padding.X - Padding.Z - width) * Alignment.X;
        for (int i = 0; i < Placed.Count; i++)
            Put(Placed[i], new Vector2(left + i % columns * (_cell.X + Spacing.X), size.Y - Padding.W - _cell.Y - i / columns * (_cell.Y + Spacing.Y)), _cell);
    }
}
