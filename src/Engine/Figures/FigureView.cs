namespace Engine.Figures;

public enum Team { None, Ours, Theirs }

/// Shows a figure on its object: it looks along `Forward`, and `Up` is up. One unit of a figure is one of the object's.
public sealed class FigureView : Renderer
{
    private const float FullFlash = 0.08f, FlashFade = 0.12f;      // seconds

    private float _flashTime = float.PositiveInfinity;
    private Figure? _figure;
    private AssetHandle<Figure>? _claim;

    [NotAuthored]
    public Figure? Figure
    {
        get => _figure;
        set
        {
            if (_figure == value) return;
            _figure = value;
            Player = value is null ? null : new FigurePlayer(value);
            Player?.Play("Stand");
        }
    }

    /// The address of the figure, for templates.
    public string Address { get; set; } = "";

    /// What it does. None without a figure.
    public FigurePlayer? Player { get; private set; }

    /// The colour of the ring on the floor.
    public Team Team { get; set; }
    public bool HasShadow { get; set; } = true;

    /// For a figure that fills the screen: stronger outlines, and grain in the wood.
    public bool IsCloseUp { get; set; }

    public FigureLook Look { get; set; } = FigureLook.Plain;

    /// The room that it stands in; the first that is shown, unless set.
    public RoomView? Room
    {
        get => field.Exists() ? field : Host.Running<RoomView>() is [var first, ..] ? first : null;
        set;
    }

    /// Turns white for a moment.
    public void Flash() => _flashTime = 0;

    /// A named point in the world: hand, weapon, head, chest, feet.
    public Vector3 Point(string name)
    {
        if (Player is null) return Transform.Position;
        var toWorld = RoomToWorld;
        Place(toWorld);
        return toWorld.MultiplyPoint3x4(Player.Point(name));
    }

    public override Sphere Reach
    {
        get
        {
            if (Figure is null) return new Sphere(Transform.Position, 0);
            ref readonly var toWorld = ref Transform.ToWorld;
            float height = toWorld.MultiplyVector(Vector3.Up).Length * Figure.Height;
            return new Sphere(toWorld.MultiplyPoint3x4(new Vector3(0, Figure.Height / 2, 0)), height * 1.5f);
        }
    }

    protected internal override void OnCreated()
    {
        if (Address.Length > 0) (_claim = Assets.Load<Figure>(Address)).Completed += _ => Figure ??= _claim.Result;
        TestsDepth = true;
    }

    protected internal override void OnDestroyed() => _claim?.Release();

    protected internal override void Update()
    {
        _flashTime += Clock.Delta;
        Player?.Advance(Clock.Delta);
    }

    public override void Draw(Painter painter, Camera camera)
    {
        if (Player is null || !Figure.Exists() || !Host.TryPart<IFigureGraphics>(out var graphics)) return;
        painter.Flush();
        var (room, toWorld) = (Room, RoomToWorld);
        Place(toWorld);
        var light = room?.Room is { } around ? around.LightAt(Player.Joints[0].Translation) : Vector3.One;
        var setting = new FigureSetting(toWorld, room?.Room?.Light ?? FigureLight.Plain,
            IsCloseUp ? FigureSetting.CloseInk : FigureSetting.BattleInk, IsCloseUp ? FigureSetting.CloseGrain : 0);
        graphics.Draw(Figure.Mesh, Player.JointMatrices, setting, LookNow(), light);
    }

    internal Matrix RoomToWorld => Room?.RoomToWorld ?? FigureSetting.PlainToWorld;

    internal void Place(in Matrix roomToWorld) =>
        Player!.Place(roomToWorld.Inverse * Transform.ToWorld * Matrix.Scale(new Vector3(-1, 1, 1)));      // x is to the figure's left

    private FigureLook LookNow()
    {
        float left = Maths.Clamp01(1 - (_flashTime - FullFlash) / FlashFade);
        if (left <= 0) return Look;
        var white = FigureLook.Hit.Flash;
        return Look with { Flash = new Vector4(white.X, white.Y, white.Z, MathF.Max(white.W * left, Look.Flash.W)) };
    }
}
