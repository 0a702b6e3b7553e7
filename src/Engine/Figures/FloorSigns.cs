namespace Engine.Figures;

/// Draws what lies on the floor around all figures: shadows, then the rings of the teams with the studs of rarity. All in one call.
public sealed class FloorSigns : Renderer
{
    private const float SmallestRing = 38;

    private AssetHandle<Sprite>? _shadow, _rings;

    public FloorSigns() => (Order, TestsDepth) = (-999_999, true);

    protected internal override void OnCreated()
    {
        _shadow = Assets.Load<Sprite>("figures/signs/shadow");
        _rings = Assets.Load<Sprite>("figures/signs/rings");
    }

    protected internal override void OnDestroyed()
    {
        _shadow?.Release();
        _rings?.Release();
    }

    public override void Draw(Painter painter, Camera camera)
    {
        // The first picture is complete, even if it has to wait for a moment.
        if (!_shadow!.IsDone) Assets.LoadNow<Sprite>(_shadow.Address).Release();
        if (!_rings!.IsDone) Assets.LoadNow<Sprite>(_rings.Address).Release();
        if (_shadow.Result is not { } shadow || _rings.Result is not { } rings) return;

        var figures = Host.Running<FigureView>();
        foreach (var view in figures)
            if (IsSeen(view, camera) && view.HasShadow) DrawShadow(painter, view, shadow, view.RoomToWorld);
        foreach (var view in Host.Running<PropView>())
            if (view is { ShadowRadius: > 0, Prop: not null } && IsShownTo(view, camera)) DrawShadow(painter, view, shadow, view.RoomToWorld);
        foreach (var view in figures)
            if (IsSeen(view, camera) && view.Team != Team.None) DrawRing(painter, view, rings, view.RoomToWorld);
    }

    private static bool IsSeen(FigureView view, Camera camera) => view.Player is not null && IsShownTo(view, camera);
    private static bool IsShownTo(Renderer view, Camera camera) => view.IsVisible && (camera.LayerMask & 1 << view.Object.Layer) != 0;

    private void DrawShadow(Painter painter, FigureView view, Sprite sprite, in Matrix toWorld)
    {
        view.Place(toWorld);
        var (at, size) = Spot(view, toWorld);
        DrawShadow(painter, sprite, toWorld, at, size / Room.FigureSize, view.Player!.FeetHeight, view.Figure!.ShadowRadius * size);
    }

    private void DrawShadow(Painter painter, PropView view, Sprite sprite, in Matrix toWorld)
    {
        var (at, size) = Spot(view, toWorld);
        DrawShadow(painter, sprite, toWorld, at, size, MathF.Max(0, toWorld.Inverse.MultiplyPoint3x4(view.Transform.Position).Y), view.ShadowRadius * size);
    }

    /// The higher a thing is above its shadow, the wider and weaker that is.
    private void DrawShadow(Painter painter, Sprite sprite, in Matrix toWorld, Vector3 at, float unit, float height, float radius)
    {
        height /= unit;
        radius *= 1 + height / 500;
        var colour = new Color32(24, 16, 44, (byte)(150 / (1 + height / 160)));
        Lay(painter, toWorld, at + new Vector3(8, 3, -6) * unit, 1.18f * radius, 1.05f * radius, sprite, sprite.Uv, colour);
    }

    /// The picture holds six rings, with some room around each: a row for each team, a column for each rarity.
    private void DrawRing(Painter painter, FigureView view, Sprite sprite, in Matrix toWorld)
    {
        var (at, size) = Spot(view, toWorld);
        float radius = 1.28f * MathF.Max(SmallestRing, 1.12f * view.Figure!.ShadowRadius) * size;
        var all = sprite.Uv;
        var part = new Rect(all.X + all.Width * (int)view.Figure.Rarity / 3, all.Y + (view.Team == Team.Ours ? 0 : all.Height / 2), all.Width / 3,
            all.Height / 2);
        Lay(painter, toWorld, at + new Vector3(0, 4, 0) * (size / Room.FigureSize), radius, radius, sprite, part, new Color32(255, 255, 255, 235));
    }

    /// The floor below the object, and the size of one of its units there.
    private static (Vector3 At, float Size) Spot(Renderer view, in Matrix toWorld)
    {
        var fromWorld = toWorld.Inverse;
        var at = fromWorld.MultiplyPoint3x4(((view as FigureView)?.Ground ?? view.Transform).Position);
        return (new Vector3(at.X, 0, at.Z), fromWorld.MultiplyVector(view.Transform.ToWorld.MultiplyVector(Vector3.Up)).Length);
    }

    private void Lay(Painter painter, in Matrix toWorld, Vector3 at, float width, float depth, Sprite sprite, in Rect uv, Color32 colour) => painter.Quad(
        StateOf(sprite.Texture),
        toWorld.MultiplyPoint3x4(at + new Vector3(-width, 0, depth)), toWorld.MultiplyPoint3x4(at + new Vector3(-width, 0, -depth)),
        toWorld.MultiplyPoint3x4(at + new Vector3(width, 0, -depth)), toWorld.MultiplyPoint3x4(at + new Vector3(width, 0, depth)), uv, colour);
}
