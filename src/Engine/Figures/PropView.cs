namespace Engine.Figures;

/// Shows a thing made of solids on its object: an arrow, a puff, a hit star. It points along `Forward`.
public sealed class PropView : Renderer
{
    private AssetHandle<Prop>? _claim;

    [NotAuthored] public Prop? Prop { get; set; }

    /// The address of the prop, for templates: `figures/rooms/props[plinth rare]`.
    public string Address { get; set; } = "";

    public FigureLook Look { get; set; } = FigureLook.Plain;

    /// Of the shadow on the floor; 0 for none.
    public float ShadowRadius { get; set; }

    /// Width of the outlines, in logical units of the window.
    public float Ink { get; set; } = FigureSetting.BattleInk;

    protected internal override void OnCreated()
    {
        if (Address.Length > 0) (_claim = Assets.Load<Prop>(Address)).Completed += _ => Prop ??= _claim.Result;
        TestsDepth = true;
    }

    protected internal override void OnDestroyed() => _claim?.Release();

    public override void Draw(Painter painter, Camera camera)
    {
        if (!Prop.Exists() || Transform.ToWorld.MultiplyVector(Vector3.Up).SqrLength < 1e-6f || !Host.TryPart<IFigureGraphics>(out var graphics)) return;
        painter.Flush();
        var (room, toWorld) = (Room, RoomToWorld);
        var place = toWorld.Inverse * Transform.ToWorld * Matrix.Scale(new Vector3(-1, 1, 1));
        graphics.Draw(Prop.Mesh, [place], new FigureSetting(toWorld, room?.Room?.Light ?? FigureLight.Plain, Ink), Look, AmbientLight.On(room, place.Position));
    }

    private RoomView? Room => RoomView.Shown;
    internal Matrix RoomToWorld => Room?.RoomToWorld ?? FigureSetting.PlainToWorld;
}
