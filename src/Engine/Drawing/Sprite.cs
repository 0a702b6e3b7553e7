namespace Engine;

/// A piece of a texture, with its middle, its size in the world and the borders that keep their size when it is stretched.
public sealed class Sprite(string name, Texture texture, RectInt area) : EngineObject
{
    public override string Name { get; set; } = name;
    public Texture Texture { get; private set; } = texture;

    /// Freed by a purge, or with its texture: there is nothing to see any more.
    internal bool IsGone => IsDestroyed || Texture.IsDestroyed;

    /// Pixels of the texture, from its upper left.
    public RectInt Area { get; private set; } = area;

    /// Share of the size, from the lower left.
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// Left, bottom, right, top, in logical units.
    public Vector4 Border { get; init; }

    /// Texture pixels for each logical unit: pieces are rasterised finer than they are drawn on large windows.
    public float PixelsPerUnit { get => _pixelsPerUnit; init => _pixelsPerUnit = value; }
    private float _pixelsPerUnit = 1;

    /// Vector art draws the same picture anew for another number of pixels a unit.
    public Func<float, Sprite>? Redrawn { get; init; }

    /// In logical units. That of the pixels, unless the picture knows better.
    public Vector2 Size { get => _size ?? new Vector2(Area.Width / PixelsPerUnit, Area.Height / PixelsPerUnit); init => _size = value; }
    private readonly Vector2? _size;

    /// Texture coordinates: x and y of the upper left corner, width and height.
    public Rect Uv { get; private set; } = UvOf(texture, area);

    /// The picture lies elsewhere now.
    public void Move(Texture texture, RectInt area, float pixelsPerUnit)
    {
        (Texture, Area, _pixelsPerUnit) = (texture, area, pixelsPerUnit);
        Uv = UvOf(texture, area);
    }

    private static Rect UvOf(Texture texture, RectInt area) => new(
        area.X / (float)texture.Size.X, area.Y / (float)texture.Size.Y,
        area.Width / (float)texture.Size.X, area.Height / (float)texture.Size.Y);
}
