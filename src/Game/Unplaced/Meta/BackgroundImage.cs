using Engine.Ui;

namespace Game.Meta;

/// Fills its rectangle with a repeating texture at the texture's own size, turned about a pivot. Its material may lay a gradient over the whole of it.
public sealed partial class BackgroundImage : Graphic
{
    /// The place, that in the texture, and that in the gradient.
    public readonly record struct Corner(Vector2 Position, Vector2 Uv, Vector2 Gradient);

    [Authored] private Texture? texture;
    public float tiling = 1, rotationDegrees;
    public Vector2 rotationPivot;      // a share of the rectangle
    public float gradientScale = 1;
    public Vector2 gradientScalePivot;

    private Material? _own;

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
            return new Corner(area.Min + size * new Vector2(x, y), uv, gradientScalePivot + (new Vector2(x, y) - gradientScalePivot) / gradientScale);
        }
    }

    protected override void Build(QuadList quads)
    {
        texture?.SetFilter(TextureFilter.Repeating);
        var corners = Corners();
        quads.Add(Vertex(corners[0]), Vertex(corners[1]), Vertex(corners[2]), Vertex(corners[3]), texture?.DeviceId ?? 0);
        if (Material is null) return;
        if (Material != _own) Material = _own = Material.Copy();
        (_own["gradientX"], _own["gradientY"]) = GradientLines(corners);
    }

    /// The place in the gradient follows from that in the texture, in a straight line for each of its directions: x times the one, y times the other, and z.
    public static (Vector4 X, Vector4 Y) GradientLines(Corner[] corners)
    {
        var (start, up, across) = (corners[0], corners[1].Uv - corners[0].Uv, corners[3].Uv - corners[0].Uv);
        float area = across.X * up.Y - across.Y * up.X;
        if (area == 0) return default;
        var span = corners[2].Gradient - start.Gradient;
        return (Line(new Vector2(up.Y, -up.X) * (span.X / area), start.Gradient.X), Line(new Vector2(-across.Y, across.X) * (span.Y / area), start.Gradient.Y));

        Vector4 Line(Vector2 slope, float from) => new(slope.X, slope.Y, from - Vector2.Dot(slope, start.Uv), 0);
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
