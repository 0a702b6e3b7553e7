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

internal static class FillWays
{
    /// The part that is shown of a picture filled in a line, as shares from its lower left.
    public static Rect Part(this FillWay way, float share) => way switch
    {
        FillWay.FromLeft => new Rect(0, 0, share, 1),
        FillWay.FromRight => new Rect(1 - share, 0, share, 1),
        FillWay.FromBottom => new Rect(0, 0, 1, share),
        FillWay.FromTop => new Rect(0, 1 - share, 1, share),
        _ => new Rect(0, 0, 1, 1),
    };

    /// Where the hand of a clock points at the rim of a picture filled round, for a share of the full circle.
    public static Vector2 Rim(this FillWay way, float share)
    {
        var (sin, cos) = MathF.SinCos(share * MathF.Tau);
        float reach = 0.5f / MathF.Max(MathF.Abs(sin), MathF.Abs(cos));
        return new Vector2(0.5f + (way == FillWay.Clockwise ? sin : -sin) * reach, 0.5f + cos * reach);
    }
}

/// How a sprite fills an area.
public record struct SpriteLook(Sprite Sprite)
{
    public Color32 Tint = Color32.White;
    public SpriteMode Mode = SpriteMode.Plain;
    public bool FlipX = false, FlipY = false;
    public float Fill = 1;
    public FillWay FillWay = FillWay.FromLeft;
}
