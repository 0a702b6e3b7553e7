namespace Engine.Figures;

using System.Numerics;

/// The grid of a room: one slab a cell, some of them broken into smaller stones.
internal sealed class Floor(FloorText floor, SolidMaker maker, Random random)
{
    private const int Columns = 9, Rows = 11;
    private const float CellWidth = 100, CellDepth = 140, Thickness = 16;

    private readonly List<RoomSolid> _stones = [];

    public List<RoomSolid> Lay()
    {
        var bed = maker.Box(new Vector3(Columns * CellWidth + 4, 6, Rows * CellDepth + 4), 1).Moved(Matrix4x4.CreateTranslation(0, -10, 0));
        _stones.Add(new RoomSolid(bed, floor.Bed, 0, null, 1, true));
        for (int column = 0; column < Columns; column++)
            for (int row = 0; row < Rows; row++)
                LayCell((column - Columns / 2f) * CellWidth, (row - Rows / 2f) * CellDepth, StoneFor(column, row));
        return _stones;
    }

    private Paint StoneFor(int column, int row)
    {
        var inlay = floor.Inlay.LastOrDefault(inlay => column >= inlay.From.X && column <= inlay.To.X && row >= inlay.From.Y && row <= inlay.To.Y);
        var stones = inlay?.Stones ?? floor.Stones;
        return stones[(column + row) % stones.Length];
    }

    private void LayCell(float left, float far, Paint paint)
    {
        float chance = random.NextSingle();
        bool broken = chance <= floor.Broken;
        bool twice = chance <= floor.Broken * 0.55f;
        float depth = !broken ? CellDepth : twice ? 50 + random.NextSingle() * 40 : 44 + random.NextSingle() * 50;
        float width = !twice ? CellWidth : 36 + random.NextSingle() * 28;

        LaySlab(left, far, CellWidth, depth, paint, broken ? 1.02f : 1);
        if (broken) LaySlab(left, far + depth, width, CellDepth - depth, paint, 0.98f);
        if (twice) LaySlab(left + width, far + depth, CellWidth - width, CellDepth - depth, paint, 1.01f);
    }

    /// Slabs lie slightly uneven, and no two are equally bright.
    private void LaySlab(float left, float far, float width, float depth, Paint paint, float brightness)
    {
        float Vary(float most) => (random.NextSingle() * 2 - 1) * most;
        var centre = new Vector3(left + width / 2, Vary(1.2f) - Thickness / 2, far + depth / 2);
        var place = Matrix4x4.CreateRotationX(Vary(0.006f)) * Matrix4x4.CreateRotationZ(Vary(0.006f)) * Matrix4x4.CreateTranslation(centre);
        paint = paint.Tinted(new Vector3(brightness * (1 + Vary(floor.Jitter))));
        var slab = maker.Box(new Vector3(width - floor.Gap, Thickness, depth - floor.Gap * 1.7f), 5);
        _stones.Add(new RoomSolid(slab.Moved(place), paint, 0, floor.Pattern, floor.Tile, true));
    }
}
