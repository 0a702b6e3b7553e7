namespace Engine;

/// Shows a sprite where its object is. One world unit is one logical unit of the sprite.
public sealed class SpriteRenderer : Renderer
{
    public Sprite? Sprite { get; set; }
    public Color Color { get; set; } = Color.White;
    public bool FlipX { get; set; }
    public bool FlipY { get; set; }
    public SpriteMode Mode { get; set; }

    /// Used when stretched or tiled; else the sprite has its own size.
    public Vector2 Size { get; set; } = Vector2.One;

    /// Where the object is within the picture, as a share from its lower left. None: where the sprite says.
    public Vector2? Pivot { get; set; }

    public float Fill { get; set; } = 1;
    public FillWay FillWay { get; set; }

    /// In the space of the object, around the sprite's pivot.
    public Rect Area
    {
        get
        {
            if (Sprite is not { } sprite) return default;
            var (size, pivot) = (Mode == SpriteMode.Plain ? sprite.Size : Size, Pivot ?? sprite.Pivot);
            return new Rect((FlipX ? pivot.X - 1 : -pivot.X) * size.X, (FlipY ? pivot.Y - 1 : -pivot.Y) * size.Y, size.X, size.Y);
        }
    }

    public override Sphere Reach
    {
        get
        {
            var area = Area;
            ref readonly var toWorld = ref Transform.ToWorld;
            var halfWidth = toWorld.MultiplyVector(new Vector3(area.Width / 2, 0, 0));
            var halfHeight = toWorld.MultiplyVector(new Vector3(0, area.Height / 2, 0));
            var center = toWorld.MultiplyPoint3x4(new Vector3(area.X + area.Width / 2, area.Y + area.Height / 2, 0));
            return new Sphere(center, halfWidth.Length + halfHeight.Length);
        }
    }

    public override void Draw(Painter painter, Camera camera)
    {
        if (Sprite is not { } sprite || Color.A <= 0) return;
        var look = new SpriteLook(sprite) { Tint = Color, Mode = Mode, FlipX = FlipX, FlipY = FlipY, Fill = Fill, FillWay = FillWay };
        painter.Sprite(StateOf(sprite.Texture), Transform.ToWorld, Area, look);
    }
}
