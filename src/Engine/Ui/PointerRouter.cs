namespace Engine.Ui;

/// Finds what each pointer touches, and tells it.
public sealed class PointerRouter(Interface ui)
{
    private readonly Host _host = Host.Current;
    private readonly Dictionary<int, PointerEvent> _active = [];
    private readonly List<Component> _hovered = [], _above = [];
    private readonly PointerEvent _hover = new();

    /// Off: nothing of the interface is touched.
    public bool IsEnabled { get; set; } = true;

    /// Asked before a press counts: input filters answer false for what may not be touched now.
    public Func<Graphic, bool>? Filter { get; set; }

    /// The mouse or a finger is on the interface, not on the scene behind it.
    public bool IsOverInterface(Vector2 screen) => Hit(screen) is not null;

    internal void Run()
    {
        foreach (var pointer in _host.Input.Pointers) Follow(pointer);
        Hover();
        if (_host.Input.Scroll != 0 && Hit(_host.Input.MousePosition) is { } under)
        {
            _hover.Scroll = _host.Input.Scroll;
            Send<IScrolled>(under.Object, _hover, static (taker, pointer) => taker.OnScroll(pointer));
        }
    }

    private void Follow(Pointer pointer)
    {
        bool isNew = !_active.TryGetValue(pointer.Id, out var now);
        if (isNew && pointer.Phase == PointerPhase.Released) return;
        if (isNew) _active[pointer.Id] = now = new PointerEvent { Id = pointer.Id, Start = pointer.Position, Position = pointer.Position };

        now!.Movement = pointer.Position - now.Position;
        now.Position = pointer.Position;
        now.Under = Hit(pointer.Position);

        if (isNew && now.Under is { } pressed)
        {
            now.Pressed = pressed;
            now.PressTaker = Send<IPressed>(pressed.Object, now, static (taker, p) => taker.OnPress(p));
            now.ClickTaker = Taker<IClicked>(pressed.Object);
        }
        if (now.Pressed is { } start && start.Exists() && (now.Movement.X != 0 || now.Movement.Y != 0))
        {
            if (!now.IsDragging)
            {
                now.IsDragging = true;
                now.DragTaker = Send<IDragged>(start.Object, now, static (taker, p) => taker.OnDragStart(p));
            }
            Tell<IDragged>(now.DragTaker, now, static (taker, p) => taker.OnDrag(p));
        }
        if (pointer.Phase == PointerPhase.Released) Release(now);
    }

    private void Release(PointerEvent now)
    {
        _active.Remove(now.Id);
        if (now.PressTaker is { } pressed) Tell<IReleased>(pressed, now, static (taker, p) => taker.OnRelease(p));
        else if (now.Pressed.Exists()) Send<IReleased>(now.Pressed!.Object, now, static (taker, p) => taker.OnRelease(p));

        if (now.IsDragging)
        {
            if (now.DragTaker.Exists() && now.Under is { } target) Send<IDropTarget>(target.Object, now, static (taker, p) => taker.OnDrop(p));
            Tell<IDragged>(now.DragTaker, now, static (taker, p) => taker.OnDragEnd(p));
        }
        if (!now.IsClickCancelled && now.ClickTaker.Exists() && now.Under is { } under && Taker<IClicked>(under.Object) == now.ClickTaker)
            Send<IClicked>(now.ClickTaker!.Object, now, static (taker, p) => taker.OnClick(p));
    }

    /// Enter and exit reach every object above the one under the mouse, too.
    private void Hover()
    {
        var under = Hit(_host.Input.MousePosition);
        _hover.Position = _host.Input.MousePosition;
        _hover.Under = under;
        _above.Clear();
        for (var at = under?.Transform; at is not null; at = at.Parent)
            foreach (var component in at.Object.Components)
                if (component is IEntered or IExited) _above.Add(component);

        for (int i = _hovered.Count - 1; i >= 0; i--)
        {
            var left = _hovered[i];
            if (_above.Contains(left)) continue;
            _hovered.RemoveAt(i);
            Tell<IExited>(left, _hover, static (taker, p) => taker.OnExit(p));
        }
        foreach (var entered in _above)
        {
            if (_hovered.Contains(entered)) continue;
            _hovered.Add(entered);
            Tell<IEntered>(entered, _hover, static (taker, p) => taker.OnEnter(p));
        }
    }

    /// The foremost graphic at a point of the window.
    public Graphic? Hit(Vector2 screen)
    {
        if (!IsEnabled) return null;
        var canvases = ui.Canvases;
        for (int c = canvases.Count - 1; c >= 0; c--)
        {
            var items = canvases[c].Items;
            for (int i = items.Count - 1; i >= 0; i--)
            {
                var item = items[i];
                if (item.Drawn is not Graphic { TakesHits: true } graphic || !item.Canvas.TakesHits || item.Group is { AllTakeHits: false }) continue;
                if (item.Clip is { } clip && !clip.Pixels.Contains(Vector2Int.Floor(screen))) continue;
                if (graphic.IsHit(screen) && (Filter is null || Filter(graphic))) return graphic;
            }
        }
        return null;
    }

    private static Component? Taker<T>(SceneObject from)
    {
        for (Transform? at = from.Transform; at is not null; at = at.Parent)
            foreach (var component in at.Object.Components)
                if (component is T && component.IsRunning && !component.IsDestroyed) return component;
        return null;
    }

    /// Upwards from an object, until somebody keeps the event.
    private Component? Send<T>(SceneObject from, PointerEvent pointer, Action<T, PointerEvent> tell) where T : class
    {
        for (Transform? at = from.Transform; at is not null; at = at.Parent)
        {
            var components = at.Object.Components;
            for (int i = 0; i < components.Count; i++)
            {
                if (components[i] is not T || !components[i].IsRunning) continue;
                var taker = components[i];
                pointer.IsPassedUp = false;
                Tell(taker, pointer, tell);
                if (!pointer.IsPassedUp) return taker;
            }
        }
        return null;
    }

    private static void Tell<T>(Component? taker, PointerEvent pointer, Action<T, PointerEvent> tell) where T : class
    {
        if (taker is not T listener || taker.IsDestroyed) return;
        try { tell(listener, pointer); }
        catch (Exception error) { EngineConsole.Exception(error, taker.ToString()); }
    }
}
