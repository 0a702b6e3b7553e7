namespace Engine.Ui;

/// Finds what each pointer touches, and tells it.
public sealed partial class PointerRouter(Interface ui)
{
    private readonly Host _host = Host.Current;
    private readonly Dictionary<int, PointerEvent> _active = [];
    private readonly List<Component> _above = [];
    private readonly PointerEvent _mouse = new();

    // The last click
    private Canvas? _clickedCanvas;
    private Vector2 _clickedPlace;
    private double _clickedAt = double.NegativeInfinity;

    /// Off: nothing of the interface is touched.
    public bool IsEnabled { get; set; } = true;

    /// Input filters answer false for what may not be touched now; what lies behind it is not touched either.
    public Func<Graphic, bool>? Filter { get; set; }

    /// Answers where a touch is meant to go: a hand that points at something stands for it.
    public Func<Vector2, Vector2>? Aim { get; set; }

    /// Off: lists and whatever else follows a finger stay where they are.
    public bool CanDrag { get; set; } = true;

    /// Pixels that a finger may tremble before it drags. What it has gone by then shows where it is going.
    public int DragThreshold { get; set; } = UsualDragThreshold;
    public const int UsualDragThreshold = 10;

    /// Seconds within which a second tap belongs to the first.
    public const float DoubleTapTime = 0.35f;
    private const float LongestFrame = 0.1f;
    private const int DoubleTapRoom = 4;                                 // times what a finger may tremble

    /// Seconds in which players have seen what is on the screen. A new one may take a long frame: nobody has seen it by then.
    public double SeenTime { get; private set; }

    /// For moments in which nothing can answer: what fingers do meanwhile is told afterwards. Nobody notices such a moment, and would miss the tap.
    public bool IsOnHold { get; set; }

    private readonly Queue<(Pointer Pointer, double TapTime)> _heldBack = [];
    private double _lastAnswer;      // by `SeenTime`
    private double? _lateTapTime;
    private float _scroll;           // and not told yet

    /// Until when players had seen the screen that they tapped, by `SeenTime`: what is told late was meant for an older one.
    public double TapTime => _lateTapTime ?? SeenTime;

    /// The mouse or a finger is on the interface, not on the scene behind it.
    public bool IsOverInterface(Vector2 screen) => Foremost(screen) is not null;

    internal void Run()
    {
        SeenTime += MathF.Min(Clock.UnscaledDelta, LongestFrame);
        if (!IsOnHold) _lastAnswer = SeenTime;
        var pointers = _host.Input.Pointers;
        for (int i = 0; i < pointers.Count; i++)
            if (IsHeldBack(pointers[i])) _heldBack.Enqueue((pointers[i], _lastAnswer));
            else Follow(pointers[i]);
        TellHeldBack();

        _mouse.Position = _host.Input.MousePosition;
        _mouse.Under = Hit(_mouse.Position);
        Hover(_mouse, _mouse.Under);
        _scroll += _host.Input.Scroll;
        if (_scroll == 0 || IsOnHold) return;
        (_mouse.Scroll, _scroll) = (_scroll, 0);
        if (_mouse.Under is { } under) Send<IScrolled>(under.Object, _mouse, static (taker, p) => taker.OnScroll(p));
    }

    /// A list goes on following the finger that moves it: nothing else can come of that.
    private bool IsHeldBack(in Pointer pointer) =>
        (IsOnHold || _heldBack.Count > 0) && !(_active.TryGetValue(pointer.Id, out var now) && now.IsClickCancelled);

    /// One tap a frame: what it sets off may put the next one on hold again.
    private void TellHeldBack()
    {
        while (!IsOnHold && _heldBack.TryDequeue(out var held))
        {
            _lateTapTime = held.TapTime;
            Follow(held.Pointer);
            _lateTapTime = null;
            if (held.Pointer.Phase == PointerPhase.Released) break;
        }
    }

    /// Another page is in front: what is held back was not meant for it. Only what was pressed before comes up again.
    public void ForgetHeldBack()
    {
        _scroll = 0;
        while (_heldBack.TryDequeue(out var held))
        {
            if (held.Pointer.Phase != PointerPhase.Released || !_active.TryGetValue(held.Pointer.Id, out var now)) continue;
            now.CancelClick();
            Follow(held.Pointer);
        }
    }

    private void Follow(Pointer pointer)
    {
        bool isNew = !_active.TryGetValue(pointer.Id, out var now);
        if (isNew && pointer.Phase != PointerPhase.Pressed) return;
        if (isNew) _active[pointer.Id] = now = new PointerEvent { Id = pointer.Id, Start = pointer.Position, Position = pointer.Position };

        now!.Movement = pointer.Position - now.Position;
        now.Position = pointer.Position;
        now.RestTime = now.Movement.SqrLength > 0 ? 0 : now.RestTime + Clock.UnscaledDelta;
        now.Under = Hit(pointer.Position);
        if (now.Id != 0) Hover(now, now.Under);      // the mouse hovers all the time
        if (isNew && now.Under is { } pressed) Press(now, pressed);
        if (CanDrag && (now.IsDragging ? now.Movement.SqrLength > 0 : now.Pressed.Exists() && now.Way.Length >= DragThreshold)) Drag(now);
        if (now.IsClickCancelled) LetGo(now);
        if (pointer.Phase == PointerPhase.Released) Release(now);
    }

    private void Press(PointerEvent now, Graphic pressed)
    {
        now.Pressed = pressed;
        TellAllAbove<ITouchedBelow>(pressed.Object, now, static (taker, p) => taker.OnTouchBelow(p));
        now.PressTaker = Send<IPressed>(pressed.Object, now, static (taker, p) => taker.OnPress(p));
        now.ClickTaker = Taker<IClicked>(pressed.Object);
    }

    private static void Drag(PointerEvent now)
    {
        if (!now.IsDragging)
        {
            (now.IsDragging, now.Movement) = (true, now.Way);      // what is dragged catches up with the finger
            now.DragTaker = Send<IDragged>(now.Pressed!.Object, now, static (taker, p) => taker.OnDragStart(p));
        }
        Tell<IDragged>(now.DragTaker, now, static (taker, p) => taker.OnDrag(p));
    }

    /// A list took the finger over, or the finger left: what was pressed comes up again.
    private static void LetGo(PointerEvent now)
    {
        Tell<IReleased>(now.PressTaker, now, static (taker, p) => taker.OnRelease(p));
        now.PressTaker = null;
    }

    private void Release(PointerEvent now)
    {
        _active.Remove(now.Id);
        now.IsDown = false;
        LetGo(now);
        if (now.IsDragging)
        {
            if (now.DragTaker.Exists() && now.Under is { } target) Send<IDropTarget>(target.Object, now, static (taker, p) => taker.OnDrop(p));
            Tell<IDragged>(now.DragTaker, now, static (taker, p) => taker.OnDragEnd(p));
        }
        if (!now.IsClickCancelled && now.ClickTaker.Exists() && now.Under is { } under && Taker<IClicked>(under.Object) == now.ClickTaker
            && !IsEcho(now.Position, under.Object.GetInParents<Canvas>()))
            Send<IClicked>(now.ClickTaker!.Object, now, static (taker, p) => taker.OnClick(p));
        if (now.Id != 0) Hover(now, null);
    }

    /// For what took a click that was meant for something behind it, and went away by that. Nobody means an area that can't be seen.
    public void ClickIfThere(Graphic meant, PointerEvent pointer)
    {
        if (Hit(pointer.Position) == meant && Taker<IClicked>(meant.Object) is not IChoosable { IsSeen: false })
            Send<IClicked>(meant.Object, pointer, static (taker, p) => taker.OnClick(p));
    }

    /// The second half of a double tap is not meant for what the first half has opened or uncovered: a price there would be paid unread.
    private bool IsEcho(Vector2 place, Canvas? canvas)
    {
        if (canvas != _clickedCanvas && TapTime - _clickedAt < DoubleTapTime && (place - _clickedPlace).Length < DoubleTapRoom * DragThreshold) return true;
        (_clickedCanvas, _clickedPlace, _clickedAt) = (canvas, place, SeenTime);
        return false;
    }

    /// Enter and exit reach every object above the one under the pointer, too.
    private void Hover(PointerEvent pointer, Graphic? under)
    {
        _above.Clear();
        for (var at = under?.Transform; at is not null; at = at.Parent)
            for (int i = 0; i < at.Object.Components.Count; i++)
                if (at.Object.Components[i] is IEntered or IExited) _above.Add(at.Object.Components[i]);

        var hovered = pointer.Hovered;
        for (int i = hovered.Count - 1; i >= 0; i--)
        {
            var left = hovered[i];
            if (_above.Contains(left)) continue;
            hovered.RemoveAt(i);
            Tell<IExited>(left, pointer, static (taker, p) => taker.OnExit(p));
        }
        for (int i = 0; i < _above.Count; i++)
        {
            if (hovered.Contains(_above[i])) continue;
            hovered.Add(_above[i]);
            Tell<IEntered>(_above[i], pointer, static (taker, p) => taker.OnEnter(p));
        }
    }

    /// The graphic that a touch at a point of the window reaches.
    public Graphic? Hit(Vector2 screen) =>
        IsEnabled && Foremost(Aim?.Invoke(screen) ?? screen) is { } found && (Filter is null || Filter(found)) ? found : null;

    internal Graphic? Foremost(Vector2 screen)
    {
        var canvases = ui.Canvases;
        for (int c = canvases.Count - 1; c >= 0; c--)
        {
            var items = canvases[c].Items;
            for (int i = items.Length - 1; i >= 0; i--)
            {
                ref readonly var item = ref items[i];
                if (item.Drawn is not Graphic { TakesHits: true } graphic || !item.Canvas.AllTakeHits || item.Group is { AllTakeHits: false }) continue;
                if (item.Clip is { } clip && !clip.Pixels.Contains(Vector2Int.Floor(screen))) continue;
                if (graphic.IsHit(screen)) return graphic;
            }
        }
        return null;
    }
}
