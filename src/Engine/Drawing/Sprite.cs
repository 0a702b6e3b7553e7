namespace Engine;

/// A piece of a texture, with its middle, its size in the world and the borders that keep their size when it is stretched.
public sealed class Sprite(string name, Texture texture, RectInt area) : EngineObject
{
    public override string Name { get; set; } = name;
    public Texture Texture { get; } = texture;

    /// Pixels of the texture, from its upper left.
    public RectInt Area { get; } = area;

    /// Share of the size, from the lower left.
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// Left, bottom, right, top, in logical units.
    public Vector4 Border { get; init; }

    /// Texture pixels for each logical unit: pieces are rasterised finer than they are drawn on large windows.
    public float PixelsPerUnit { get; init; } = 1;

    /// In logical units.
    public Vector2 Size => new(Area.Width / PixelsPerUnit, Area.Height / PixelsPerUnit);

    /// Texture coordinates: x and y of the upper left corner, width and height.
    public Rect Uv { get; } = new(
        area.X / (float)texture.Size.X, area.Y / (float)texture.Size.Y,
        area.Width / (float)texture.Size.X, area.Height / (float)texture.Size.Y);
}
