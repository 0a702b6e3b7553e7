namespace Engine.Figures;

/// Shows a room on its object: `Up` is up, `Forward` leads away from the player. Figures that stand in it take its light.
public sealed class RoomView : Renderer
{
    private AssetHandle<Room>? _claim;

    [NotAuthored] public Room? Room { get; set; }

    /// The address of the room, for templates.
    public string Address { get; set; } = "";

    public RoomView() => Order = -1_000_010;      // there is room for marks between the ground and what lies on it

    /// The one that is seen: figures and things stand in it.
    public static RoomView? Shown
    {
        get
        {
            RoomView? hidden = null;
            foreach (var view in Host.Current.Running<RoomView>())
                if (view.IsVisible) return view;
                else hidden ??= view;
            return hidden;
        }
    }

    /// From the room's space, which has z towards the player.
    public Matrix RoomToWorld => Transform.ToWorld * FigureSetting.PlainToWorld;

    protected internal override void OnCreated()
    {
        if (Address.Length > 0) (_claim = Assets.Load<Room>(Address)).Completed += _ => Room ??= _claim.Result;
        Object.GetOrAdd<FloorSigns>();
    }

    protected internal override void OnDestroyed() => _claim?.Release();

    public override void Draw(Painter painter, Camera camera)
    {
        if (!Room.Exists() || !Host.TryPart<IFigureGraphics>(out var graphics)) return;
        painter.Flush();
        graphics.DrawRoom(Room, RoomToWorld);
    }
}
