namespace Engine;

public enum SpriteMode
{
    /// Scaled to the area, or cut down to its `Fill`.
    Plain,
    /// The borders keep their size, the middle is stretched.
    Stretched,
    /// Repeated at its own size from the lower left.
    Tiled,
}

/// Where a filled picture starts, and how it goes on. Round ones start at the top.
public enum FillWay { FromLeft, FromRight, FromBottom, FromTop, Clockwise, CounterClockwise }

/// How a sprite fills an area.
public record struct SpriteLook(Sprite Sprite)
{
    public Color32 Tint = Color32.White;
    public SpriteMode Mode = SpriteMode.Plain;
    public bool FlipX = false, FlipY = false;
    public float Fill = 1;
    public FillWay FillWay = FillWay.FromLeft;
}
