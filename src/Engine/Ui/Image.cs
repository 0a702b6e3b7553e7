namespace Engine.Ui;

public enum ImageKind { Simple, Sliced, Tiled, Filled }
public enum FillWay { LeftToRight, RightToLeft, BottomToTop, TopToBottom, Clockwise }

/// A picture, stretched between its fixed borders, tiled or partly filled. Without a sprite, a plain area.
public sealed class Image : Graphic
{
    private Sprite? _sprite;
    private ImageKind _kind;
    private float _fill = 1;
    private bool _keepsAspect;
    private FillWay _fillWay;

    public Sprite? Sprite { get => _sprite; set { if (_sprite != value) { _sprite = value; if (value?.Border is { } b && _kind == ImageKind.Simple && b.SqrLength > 0) _kind = ImageKind.Sliced; MarkDirty(); } } }
    public ImageKind Kind { get => _kind; set { _kind = value; MarkDirty(); } }
    public FillWay FillWay { get => _fillWay; set { _fillWay = value; MarkDirty(); } }

    /// From 0 to 1, for the kind `Filled`.
    public float Fill { get => _fill; set { if (_fill != value) { _fill = value; MarkDirty(); } } }
    public bool KeepsAspect { get => _keepsAspect; set { _keepsAspect = value; MarkDirty(); } }

    /// Makes the rectangle as large as the picture.
    public void SetNativeSize() { if (_sprite is { } sprite) Rect.SetSize(sprite.Size); }

    /// A purged picture is seen no more; a loaded one has its place for good.
    protected override void Build(List<Quad> quads)
    {
        var area = Rect.Area;
        if (_sprite is not { } sprite)
        {
            quads.Add(Box(area, default, Color, 0));
            return;
        }
        if (_keepsAspect) area = Fitted(area, sprite.Size);
        switch (_kind)
        {
            case ImageKind.Sliced when sprite.Border.SqrLength > 0: Slice(quads, area, sprite); break;
            case ImageKind.Tiled: Tile(quads, area, sprite); break;
            case ImageKind.Filled: FillUp(quads, area, sprite); break;
            default: quads.Add(Box(area, sprite.Uv, Color, sprite.Texture.DeviceId)); break;
        }
    }

    private static Rect Fitted(Rect area, Vector2 size)
    {
        float scale = MathF.Min(area.Width / size.X, area.Height / size.Y);
        var fitted = size * scale;
        return new Rect(area.Center - fitted / 2, fitted);
    }

    /// Borders keep their size as long as they fit. Without borders at top and bottom, the height scales the ends too.
    private void Slice(List<Quad> quads, Rect area, Sprite sprite)
    {
        var (border, size, uv) = (sprite.Border, sprite.Size, sprite.Uv);
        float scale = border.Y + border.W == 0 ? area.Height / size.Y : 1;
        if (border.X + border.Z > 0) scale = MathF.Min(scale, area.Width / (border.X + border.Z));
        if (border.Y + border.W > 0) scale = MathF.Min(scale, area.Height / (border.Y + border.W));

        Span<float> x = [area.X, area.X + border.X * scale, area.XMax - border.Z * scale, area.XMax];
        Span<float> y = [area.Y, area.Y + border.Y * scale, area.YMax - border.W * scale, area.YMax];
        Span<float> u = [uv.X, uv.X + uv.Width * border.X / size.X, uv.XMax - uv.Width * border.Z / size.X, uv.XMax];
        Span<float> v = [uv.YMax, uv.YMax - uv.Height * border.Y / size.Y, uv.Y + uv.Height * border.W / size.Y, uv.Y];
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
            {
                if (x[column + 1] - x[column] < 0.001f || y[row + 1] - y[row] < 0.001f) continue;
                quads.Add(Box(
                    new Rect(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]),
                    new Rect(u[column], v[row + 1], u[column + 1] - u[column], v[row] - v[row + 1]), Color, sprite.Texture.DeviceId));
            }
    }

    private void Tile(List<Quad> quads, Rect area, Sprite sprite)
    {
        var (size, uv) = (sprite.Size, sprite.Uv);
        if (size.X <= 0 || size.Y <= 0) return;
        for (float y = area.Y; y < area.YMax - 0.01f; y += size.Y)
            for (float x = area.X; x < area.XMax - 0.01f; x += size.X)
            {
                float width = MathF.Min(size.X, area.XMax - x), height = MathF.Min(size.Y, area.YMax - y);
                float shown = uv.Height * height / size.Y;
                quads.Add(Box(new Rect(x, y, width, height), new Rect(uv.X, uv.YMax - shown, uv.Width * width / size.X, shown), Color, sprite.Texture.DeviceId));
            }
    }

    private void FillUp(List<Quad> quads, Rect area, Sprite sprite)
    {
        float share = Maths.Clamp01(_fill);
        if (share <= 0) return;
        var uv = sprite.Uv;
        if (_fillWay == FillWay.Clockwise)
        {
            FillRound(quads, area, sprite, share);
            return;
        }
        var (shown, part) = _fillWay switch
        {
            FillWay.LeftToRight => (area with { Width = area.Width * share }, uv with { Width = uv.Width * share }),
            FillWay.RightToLeft => (new Rect(area.XMax - area.Width * share, area.Y, area.Width * share, area.Height), uv with { X = uv.XMax - uv.Width * share, Width = uv.Width * share }),
            FillWay.BottomToTop => (area with { Height = area.Height * share }, uv with { Y = uv.YMax - uv.Height * share, Height = uv.Height * share }),
            _ => (new Rect(area.X, area.YMax - area.Height * share, area.Width, area.Height * share), uv with { Height = uv.Height * share }),
        };
        quads.Add(Box(shown, part, Color, sprite.Texture.DeviceId));
    }

    /// Columns, each cut where the hand of the clock crosses it.
    private void FillRound(List<Quad> quads, Rect area, Sprite sprite, float share)
    {
        const int cells = 24;
        var uv = sprite.Uv;
        float width = area.Width / cells, height = area.Height / cells;
        for (int row = 0; row < cells; row++)
            for (int column = 0; column < cells; column++)
            {
                float angle = MathF.Atan2(column + 0.5f - cells / 2f, row + 0.5f - cells / 2f) / MathF.Tau;
                if ((angle < 0 ? angle + 1 : angle) > share) continue;
                quads.Add(Box(new Rect(area.X + column * width, area.Y + row * height, width, height),
                    new Rect(uv.X + uv.Width * column / cells, uv.YMax - uv.Height * (row + 1) / cells, uv.Width / cells, uv.Height / cells), Color, sprite.Texture.DeviceId));
            }
    }
}
