using Engine.Ui;

namespace Game.Meta;

/// Fills its rectangle with a repeating texture at the texture's own size, turned about a pivot.
public sealed partial class BackgroundImage : Graphic
{
    public readonly record struct Corner(Vector2 Position, Vector2 Uv);      // the place, and that in the texture

    [Authored] private Texture? texture;
    public float tiling = 1, rotationDegrees;
    public Vector2 rotationPivot;      // a share of the rectangle

    /// Lower left, upper left, upper right, lower right.
    public Corner[] Corners()
    {
        var (size, area) = (Rect.Size, Rect.Area);
        var texels = texture is { } pattern ? (Vector2)pattern.Size : new Vector2(4, 4);      // of the plain white one
        var (sin, cos) = MathF.SinCos(-rotationDegrees * Maths.Deg2Rad);
        var pivot = size * tiling * rotationPivot;

        return [At(0, 0), At(0, 1), At(1, 1), At(1, 0)];

        Corner At(float x, float y)
        {
            var from = new Vector2(size.X * tiling * x, size.Y * tiling * (1 - y)) - pivot;
            // The pivot itself is not divided: it only shifts where the pattern begins.
            var uv = pivot + new Vector2((cos * from.X + sin * from.Y) / texels.X, (sin * from.X - cos * from.Y) / texels.Y);
            return new Corner(area.Min + size * new Vector2(x, y), uv);
        }
    }

    protected override void Build(QuadList quads)
    {
        texture?.SetFilter(TextureFilter.Repeating);
        var corners = Corners();
        quads.Add(Vertex(corners[0]), Vertex(corners[1]), Vertex(corners[2]), Vertex(corners[3]), texture?.DeviceId ?? 0);
    }

    private DrawVertex Vertex(Corner corner) => new(corner.Position, corner.Uv, Color);

    public Texture? Texture
    {
        get => texture;
        set
        {
            if (texture == value) return;
            texture = value;
            MarkDirty();
        }
    }
}
