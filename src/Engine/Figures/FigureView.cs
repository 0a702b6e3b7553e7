namespace Engine.Figures;

public enum Team { None, Ours, Theirs }

/// Shows a figure on its object: it looks along `Forward`, and `Up` is up. One unit of a figure is one of the object's.
public sealed partial class FigureView : Renderer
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
            if (value is not null) Loaded.Tell(this);
        }
    }

    /// What hangs on its joints now: that of another figure with the same ones. None: its own.
    [NotAuthored] public Figure? Worn { get; set; }

    /// There is a figure now.
    public event Action<FigureView>? Loaded;

    /// The address of the figure, for templates.
    public string Address { get; set; } = "";

    /// What it does. None without a figure.
    public FigurePlayer? Player { get; private set; }

    /// The colour of the ring on the floor.
    public Team Team { get; set; }
    public bool HasShadow { get; set; } = true;

    /// Has the shadow and the ring below it, for a figure that swings about. None: the figure's own object.
    [NotAuthored] public Transform? Ground { get; set; }

    /// For a figure that fills the screen: stronger outlines, and grain in the wood.
    public bool IsCloseUp { get; set; }

    public FigureLook Look { get; set; } = FigureLook.Plain;

    /// What shows through where it stands behind a figure that fades, while the rest stays solid. None: all of the figure fades.
    [NotAuthored] public Sphere? Window { get; set; }

    /// Colours from shade to light, from the left. None: those of the room.
    public Texture? Ramp { get; set; }

    /// How far each thing is pushed aside for each unit that it is above the floor: to the right, and towards the viewer.
    public Vector2 Lean { get; set; }

    /// The room that it stands in; the first that is shown, unless set.
    public RoomView? Room
    {
        get => field.Exists() ? field : RoomView.Shown;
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

    /// The same with its turn.
    public Vector3 Point(string name, out Quaternion turn)
    {
        turn = Transform.Rotation;
        if (Player is null) return Transform.Position;
        var toWorld = RoomToWorld;
        Place(toWorld);
        var point = Player.Point(name, out var forward, out var up);
        turn = Quaternion.LookRotation(toWorld.MultiplyVector(forward), toWorld.MultiplyVector(up));
        return toWorld.MultiplyPoint3x4(point);
    }

    /// A joint comes off. None without a figure that has it.
    public LoosePart? Loosen(string joint)
    {
        if (Player is null) return null;
        Place(RoomToWorld);
        bool isNew = Player.FindLoose(joint) is null;
        var part = Player.Loosen(joint);
        if (isNew && PartsStartAsleep) part?.Rest();
        return part;
    }

    /// What comes off waits for a push before it falls.
    public bool PartsStartAsleep { get; set; }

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

    protected internal override void OnDestroyed()
    {
        _claim?.Release();
        _picture?.Destroy();
    }

    protected internal override void Update()
    {
        _flashTime += Clock.Delta;
        _pictureAge += Clock.UnscaledDelta;
        Player?.Advance(Clock.Delta);
    }

    public override void Draw(Painter painter, Camera camera)
    {
        if (Player is null || !Figure.Exists() || !Host.TryPart<IFigureGraphics>(out var graphics)) return;
        painter.Flush();
        if (IsSmall && !camera.IsPerspective && !painter.Graphics.SmoothsEdges) DrawPicture(painter, camera, graphics);
        else DrawFigure(graphics);
    }

    /// `finer` than the window is, outlines are wider.
    private void DrawFigure(IFigureGraphics graphics, float finer = 1)
    {
        var (room, toWorld) = (Room, RoomToWorld);
        Place(toWorld);
        var setting = new FigureSetting(toWorld, room?.Room?.Light ?? FigureLight.Plain,
            (IsCloseUp ? FigureSetting.CloseInk : FigureSetting.BattleInk) * finer, IsCloseUp ? FigureSetting.CloseGrain : 0, Ramp?.DeviceId ?? 0);
        graphics.Draw((Worn ?? Figure!).Mesh, Player!.JointMatrices, setting, LookNow() with { Window = WindowIn(toWorld) },
            AmbientLight.On(room, Player.Joints[0].Translation));
    }

    private Vector4 WindowIn(in Matrix roomToWorld)
    {
        if (Window is not var (center, radius)) return default;
        var toRoom = roomToWorld.Inverse;
        var place = toRoom.MultiplyPoint3x4(center);
        return new Vector4(place.X, place.Y, place.Z, toRoom.MultiplyVector(Vector3.Up * radius).Length);
    }

    /// Loose parts and joints have their places in the room.
    public Matrix RoomToWorld => Room?.RoomToWorld ?? FigureSetting.PlainToWorld;

    internal void Place(in Matrix roomToWorld)
    {
        var place = roomToWorld.Inverse * Transform.ToWorld * Matrix.Scale(new Vector3(-1, 1, 1));      // x is to the figure's left
        if (Lean != Vector2.Zero) place = new Matrix(1, Lean.X, 0, 0, 0, 1, 0, 0, 0, Lean.Y, 1, 0, 0, 0, 0, 1) * place;
        Player!.Place(place);
    }

    private FigureLook LookNow()
    {
        float left = Maths.Clamp01(1 - (_flashTime - FullFlash) / FlashFade);
        if (left <= 0) return Look;
        var white = FigureLook.Hit.Flash;
        return Look with { Flash = new Vector4(white.X, white.Y, white.Z, MathF.Max(white.W * left, Look.Flash.W)) };
    }
}
