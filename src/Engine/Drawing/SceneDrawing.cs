/*
 * Turns the running cameras and renderers into draw calls. Run copies the cameras into its own
 * list, sorts them and calls Draw for each. Draw collects the renderers in view into a DrawOrder,
 * has it draw through the painter, then gives the camera its turn. ListOf nests the lists of
 * sorting groups on the way. Run resets PlainWindow, and cameras without a target update it.
 */
namespace Engine;

/// Draws what the cameras see, once a frame: those that fill textures first, then by their order.
internal sealed class SceneDrawing(Host host)
{
    private readonly List<Camera> _cameras = [];
    private readonly DrawOrder _order = new();

    /// The window's one colour, for as long as nothing has been drawn into it.
    public Color? PlainWindow { get; private set; }

    public void Run()
    {
        if (!host.TryPart<Painter>(out var painter)) return;
        var cameras = host.RunningNow<Camera>();
        for (int i = 0; i < cameras.Count; i++) _cameras.Add(cameras[i]);
        _cameras.Sort(static (a, b) => Comparer(a).CompareTo(Comparer(b)));
        PlainWindow = Color.Black;
        foreach (var camera in _cameras) Draw(camera, painter);
        _cameras.Clear();

        // False sorts before true, so cameras with a target come first. The id settles ties, as
        // List.Sort isn't stable.
        static (bool, int, int) Comparer(Camera camera) => (camera.Target is null, camera.Order, camera.InstanceId);
    }

    public void Draw(Camera camera, Painter painter)
    {
        var view = camera.View;
        if (view.Area.Width <= 0 || view.Area.Height <= 0 || camera.Target is { IsDestroyed: true }) return;
        var coarse = camera.TakeCoarse();
        painter.Graphics.Begin(coarse?.Shrink(view, camera.Resolution) ?? view);

        var cone = new ViewCone(view.Projection * view.ToEye);
        var (eye, forward) = (camera.Transform.Position, camera.Transform.Forward);
        bool hasGroups = host.RunningNow<SortingGroup>().Count > 0;
        var renderers = host.RunningNow<Renderer>();
        for (int i = 0; i < renderers.Count; i++)
        {
            var renderer = renderers[i];
            // The shift binds tighter than the `&`: layer 3 tests the mask for 8.
            if (!renderer.IsVisible || (camera.LayerMask & 1 << renderer.Object.Layer) == 0) continue;
            if (!TryReach(renderer, out var reach) || !cone.Sees(reach)) continue;
            var list = hasGroups ? ListOf(renderer.Transform, eye, forward) : _order;
            list.Add(renderer, renderer.SortingLayer, renderer.Order, Vector3.Dot(reach.Center - eye, forward));
        }
        if (camera.Target is null)
        {
            // A clear over the full window hides whatever earlier cameras drew. A smaller one may
            // leave two colours, hence null; without a clear the value stays.
            if (view.Clear is { } color) PlainWindow = view.Area.Size == host.Screen.Size ? color : null;
            if (_order.Count > 0) PlainWindow = null;
        }
        _order.Draw(painter, camera);
        // Triangles still held by the painter must reach the device before whatever AfterDrawing
        // sends there itself.
        painter.Flush();
        camera.AfterDrawing(painter);
        painter.Flush();
        coarse?.Spread(painter, view);
    }

    private static bool TryReach(Renderer renderer, out Sphere reach)
    {
        try
        {
            reach = renderer.Reach;
            return true;
        }
        catch (Exception error)
        {
            renderer.Fail(error);
            reach = default;
            return false;
        }
    }

    /// The list of the nearest group above, which joins the list of the next one when it gets its first member.
    private DrawOrder ListOf(Transform? at, Vector3 eye, Vector3 forward)
    {
        while (at is not null && at.Group is null) at = at.Parent;
        if (at?.Group is not { } group) return _order;
        // An empty list means that the group hasn't joined yet. The caller adds a member right
        // afterwards, so of ten renderers only the first enters the group above, at the depth of
        // the group's own place.
        if (group.Members.Count == 0)
            ListOf(at.Parent, eye, forward).Add(group, group.SortingLayer, group.Order, Vector3.Dot(at.Position - eye, forward));
        return group.Members;
    }
}
