using Engine.Ui;

namespace Game.Meta;

/// Fills its rectangle with a repeating texture at the texture's own size, turned about a pivot.
/// The gradient of a material runs across the rectangle, whatever the texture does.
public sealed class BackgroundImage : Graphic
{
    /// Of one corner: place, place in the texture, place in the gradient.
    public readonly record struct Corner(Vector2 Position, Vector2 Uv, Vector2 Gradient);

    private Texture? _texture;

    public Texture? Texture
    {
        get => _texture;
        set
        {
            if (_texture == value) return;
            _texture = value;
            MarkDirty();
        }
    }

    public float Tiling { get; set; } = 1;
    public float RotationDegrees { get; set; }
    public Vector2 RotationPivot { get; set; }             // a share of the rectangle
    public float GradientScale { get; set; } = 1;
    public Vector2 GradientScalePivot { get; set; }

    /// Lower left, upper left, upper right, lower right.
    public Corner[] Corners()
    {
        var (size, area) = (Rect.Size, Rect.Area);
        var texels = _texture is { } texture ? (Vector2)texture.Size : new Vector2(4, 4);      // of the plain white one
        var (sin, cos) = MathF.SinCos(-RotationDegrees * Maths.Deg2Rad);
        var pivot = size * Tiling * RotationPivot;

        return [At(0, 0), At(0, 1), At(1, 1), At(1, 0)];

        Corner At(float x, float y)
        {
            var from = new Vector2(size.X * Tiling * x, size.Y * Tiling * (1 - y)) - pivot;
            // The pivot itself is not divided: it only shifts where the pattern begins.
            var uv = pivot + new Vector2((cos * from.X + sin * from.Y) / texels.X, (sin * from.X - cos * from.Y) / texels.Y);
            return new Corner(area.Min + size * new Vector2(x, y), uv, GradientScalePivot + (new Vector2(x, y) - GradientScalePivot) / GradientScale);
        }
    }

    protected override void Build(QuadList quads)
    {
        var corners = Corners();
        quads.Add(Vertex(corners[0]), Vertex(corners[1]), Vertex(corners[2]), Vertex(corners[3]), _texture?.DeviceId ?? 0);
    }

    private DrawVertex Vertex(Corner corner) => new(corner.Position, corner.Uv, Color);
}
