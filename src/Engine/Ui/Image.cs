/*
 * Turns a sprite, or a plain colour, into quads that fill the rectangle. Setters mark the graphic
 * dirty only on a real change, and Build then chooses by kind how to draw. Aspect is settled
 * before that choice, while CoversArea and the corner radius matter only for simple pictures and,
 * for the radius, plain areas.
 */
namespace Engine.Ui;

public enum ImageKind { Simple, Sliced, Tiled, Filled }

/// A picture, stretched between its fixed borders, tiled or partly filled. Without a sprite, a plain area.
public sealed partial class Image : Graphic
{
    private Sprite? _sprite;
    private ImageKind _kind;
    private float _fill = 1;
    private bool _keepsAspect, _coversArea;
    private FillWay _fillWay;

    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            if (_sprite == value) return;
            _sprite = value;
            // Only a simple image changes its kind by itself. It stays sliced when a sprite
            // without borders follows, and Build then draws that one as a simple picture.
            if (_kind == ImageKind.Simple && value is not null && value.Border != default) _kind = ImageKind.Sliced;
            MarkDirty();
        }
    }

    public ImageKind Kind { get => _kind; set => Set(ref _kind, value); }
    public FillWay FillWay { get => _fillWay; set => Set(ref _fillWay, value); }

    /// From 0 to 1, for the kind `Filled`.
    public float Fill { get => _fill; set => Set(ref _fill, value); }
    /// <summary>
    /// Has no effect while CoversArea is on.
    /// </summary>
    public bool KeepsAspect { get => _keepsAspect; set => Set(ref _keepsAspect, value); }

    /// Keeps its shape, too, but fills the rectangle: what is too wide or too high is cut off on both sides. For simple pictures.
    public bool CoversArea { get => _coversArea; set => Set(ref _coversArea, value); }

    /// <summary>
    /// Every setting that changes the quads must pass here or call MarkDirty, or the old quads
    /// stay.
    /// </summary>
    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkDirty();
    }

    /// Makes the rectangle as large as the picture.
    public void SetNativeSize() { if (_sprite is { } sprite) Rect.SetSize(sprite.Size); }

    protected override void Build(QuadList quads)
    {
        var area = Rect.Area;
        if (_sprite is not { } sprite)
        {
            Show(quads, area, default, 0);
            return;
        }
        // Sizes must be above 0 from here on: the methods below divide by them, and Tile steps by
        // them and would not end.
        if (sprite.IsGone || sprite.Size.X <= 0 || sprite.Size.Y <= 0) return;
        if (_keepsAspect && !_coversArea) area = Fitted(area, sprite.Size);
        switch (_kind)
        {
            case ImageKind.Sliced when sprite.Border != default: Slice(quads, area, sprite); break;
            case ImageKind.Tiled: Tile(quads, area, sprite); break;
            case ImageKind.Filled: FillUp(quads, area, Fine(sprite, area.Width / sprite.Size.X)); break;
            default:
                sprite = Fine(sprite, area.Width / sprite.Size.X);
                Show(quads, area, _coversArea ? Cut(sprite.Uv, area, sprite.Size) : sprite.Uv, sprite.Texture.DeviceId);
                break;
        }
    }

    private void Show(QuadList quads, Rect area, Rect uv, int texture)
    {
        // Round divides by width and height, so an empty area must not get there.
        if (_cornerRadius > 0 && area is { Width: > 0, Height: > 0 }) Round(quads, area, uv, texture);
        else quads.Add(area, uv, Color, texture);
    }

    /// Vector art is drawn as large as it is shown.
    private Sprite Fine(Sprite sprite, float scale) => sprite.Redrawn?.Invoke(Host.Screen.ArtScale * MathF.Abs(scale)) ?? sprite;

    /// <summary>
    /// The largest size of the same shape that fits, centred: a square picture of 100 in an area of
    /// 200 by 100 stays 100 by 100.
    /// </summary>
    private static Rect Fitted(Rect area, Vector2 size)
    {
        var fitted = size * MathF.Min(area.Width / size.X, area.Height / size.Y);
        return new Rect(area.Center - fitted / 2, fitted);
    }

    /// <summary>
    /// The side that needs the larger scale shows the whole picture, the other only its middle. A
    /// square picture of 100 in 200 by 100 has scales 2 and 1, so it shows its full width and half
    /// its height.
    /// </summary>
    private static Rect Cut(Rect uv, Rect area, Vector2 size)
    {
        var shown = new Vector2(area.Width / size.X, area.Height / size.Y);
        shown = new Vector2(uv.Width, uv.Height) * shown / MathF.Max(shown.X, shown.Y);
        return new Rect(uv.Center - shown / 2, shown);
    }

    /// Borders keep their size as long as they fit. A picture without borders at top and bottom keeps its shape there:
    /// the height scales its ends too.
    private void Slice(QuadList quads, Rect area, Sprite sprite)
    {
        var (border, size) = (sprite.Border, sprite.Size);
        // With a border at top or bottom the ends never grow, and shrink once the area is lower
        // than the whole picture.
        float scale = border.Y + border.W == 0 ? area.Height / size.Y : MathF.Min(1, area.Height / size.Y);
        // Left and right ends must not overlap: two of 20 in a width of 30 are scaled by 0.75 at
        // most.
        if (border.X + border.Z > 0) scale = MathF.Min(scale, area.Width / (border.X + border.Z));
        // Border and size were read before this, so the proportions stay those of the given
        // sprite; a redrawn one brings only its texture and its place there.
        if (scale < 0.99f || scale > 1.01f) sprite = Fine(sprite, scale);
        var uv = sprite.Uv;

        ReadOnlySpan<float> x = [area.X, area.X + border.X * scale, area.XMax - border.Z * scale, area.XMax];
        ReadOnlySpan<float> y = [area.Y, area.Y + border.Y * scale, area.YMax - border.W * scale, area.YMax];
        ReadOnlySpan<float> u = [uv.X, uv.X + uv.Width * border.X / size.X, uv.XMax - uv.Width * border.Z / size.X, uv.XMax];
        // Runs from the bottom of the picture to its top, like y, and so falls, because the
        // texture counts downwards.
        ReadOnlySpan<float> v = [uv.YMax, uv.YMax - uv.Height * border.Y / size.Y, uv.Y + uv.Height * border.W / size.Y, uv.Y];
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
                if (x[column + 1] - x[column] > 0.001f && y[row + 1] - y[row] > 0.001f)
                    quads.Add(new Rect(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]),
                        new Rect(u[column], v[row + 1], u[column + 1] - u[column], v[row] - v[row + 1]), Color, sprite.Texture.DeviceId);
    }

    private void Tile(QuadList quads, Rect area, Sprite sprite)
    {
        var (size, uv) = (sprite.Size, sprite.Uv);
        // Starts at the lower left and cuts the last tiles: a width of 250 with tiles of 100 gives
        // 100, 100 and 50. The 0.01 avoids slivers left by rounding.
        for (float y = area.Y; y < area.YMax - 0.01f; y += size.Y)
            for (float x = area.X; x < area.XMax - 0.01f; x += size.X)
            {
                float width = MathF.Min(size.X, area.XMax - x), height = MathF.Min(size.Y, area.YMax - y);
                // A tile cut in height keeps its lower part.
                float shown = uv.Height * height / size.Y;
                quads.Add(new Rect(x, y, width, height), new Rect(uv.X, uv.YMax - shown, uv.Width * width / size.X, shown), Color, sprite.Texture.DeviceId);
            }
    }
}
