namespace Engine.Ui;

/// Keys and gamepads do what a finger does: arrows carry a ring from one control to the next, and Enter presses the one that has it.
/// A touch takes the ring away; the next arrow brings it back to where it was.
public sealed class KeyChoice
{
    private const float Aside = 3, OffCentre = 0.2f;      // how much worse a way to the side is than one straight on
    private const float ScrollStep = 0.4f;                 // of what a list shows
    private const float Fills = 0.95f;                      // of the window: such a control stands for the whole screen
    private static readonly (Key Key, Vector2 Way)[] Arrows =
        [(Key.Left, new Vector2(-1, 0)), (Key.Right, new Vector2(1, 0)), (Key.Up, new Vector2(0, 1)), (Key.Down, new Vector2(0, -1))];

    private readonly Host _host = Host.Current;
    private readonly Interface _ui;
    private readonly List<(Component Control, Rect Area)> _near = [];
    private PointerEvent? _press;
    private ChoiceRing? _ring;
    private Rect _area;
    private (Key Key, Vector2 Way)? _held;
    private double _repeatsAt;
    private Vector2 _further;      // the way that a list has moved for the next step

    internal KeyChoice(Interface ui) => _ui = ui;

    /// Steps a second while an arrow is held, and how long it is held before that.
    public float ActionsPerSecond { get; set; } = 10;
    public float RepeatDelay { get; set; } = 0.5f;

    /// None while nobody uses keys.
    public Component? Chosen { get; private set; }

    internal void Run()
    {
        if (Chosen is not null && _host.Input.Pointers.Count > 0) Forget();
        if (TextField.Focused is null && _ui.Pointers.IsEnabled)
        {
            Step();
            Submit();
        }
        else LetGo();
        ShowRing();
    }

    public void Forget()
    {
        LetGo();
        Chosen = null;
    }

    /// Puts the ring on a control.
    public void Choose(Component control)
    {
        LetGo();
        (Chosen, _area) = (control, AreaOf(control));
        BringIntoView(control);
    }

    private void Step()
    {
        if (_further.SqrLength > 0 && IsInReach(Chosen))
        {
            Move(_further);
            return;
        }
        foreach (var arrow in Arrows)
            if (_host.Input.WasPressed(arrow.Key)) (_held, _repeatsAt) = (arrow, _host.Clock.UnscaledTime);
        if (_held is not { } held || _host.Clock.UnscaledTime < _repeatsAt) return;
        bool isNew = _host.Input.WasPressed(held.Key);      // and perhaps up again already
        if (!isNew && !_host.Input.IsDown(held.Key))
        {
            _held = null;
            return;
        }
        _repeatsAt = _host.Clock.UnscaledTime + (isNew ? RepeatDelay : 1 / ActionsPerSecond);
        if (!IsInReach(Chosen)) ChooseNearest();
        else if (!((IChoosable)Chosen!).TakesArrow(held.Way)) Move(held.Way);
    }

    private void Move(Vector2 way)
    {
        _further = default;
        LookAround();
        _area = AreaOf(Chosen!);
        var list = ListAround(Chosen!, way);
        if (Next(way, list) is { } within) Choose(within);
        else if (list is not null && Scroll(list, way)) _further = way;      // with the next frame, once new rows are there
        else if (Next(way, null) is { } beyond) Choose(beyond);
    }

    private Component? Next(Vector2 way, ScrollView? within)
    {
        Component? best = null;
        float least = float.PositiveInfinity;
        foreach (var (control, area) in _near)
        {
            if (control == Chosen || within is not null && !IsBelow(control.Transform, within.Transform)) continue;
            var apart = area.Center - _area.Center;
            float ahead = Vector2.Dot(apart, way), aside = way.X != 0 ? apart.Y : apart.X;
            float gap = way.X != 0 ? Gap(area.Y, area.YMax, _area.Y, _area.YMax) : Gap(area.X, area.XMax, _area.X, _area.XMax);
            if (ahead < 2 || gap > 2 * ahead) continue;
            float cost = ahead + Aside * gap + OffCentre * MathF.Abs(aside);
            if (cost < least) (best, least) = (control, cost);
        }
        return best;
    }

    private static float Gap(float low, float high, float otherLow, float otherHigh) => MathF.Max(0, MathF.Max(low - otherHigh, otherLow - high));

    private void ChooseNearest()
    {
        LookAround();
        var from = _area.Width > 0 ? _area.Center : new Vector2(_host.Screen.Size.X / 2f, _host.Screen.Size.Y / 2f);
        if (_near.Count > 0) Choose(_near.MinBy(near => (near.Area.Center - from).SqrLength).Control);
    }

    /// All that a finger could press now.
    private void LookAround()
    {
        _near.Clear();
        var seen = new HashSet<Component>();
        foreach (var canvas in _ui.Canvases)
            foreach (var item in canvas.Items)
                if (item.Drawn is Graphic { TakesHits: true } graphic && PointerRouter.Taker<IChoosable>(graphic.Object) is { } control && !seen.Contains(control)
                    && ((IChoosable)control).CanBeChosen && IsOn(control, graphic.Transform.PointToWorld(graphic.Rect.Area.Center), _ui.Pointers.Hit) && seen.Add(control))
                    _near.Add((control, AreaOf(control)));
        var window = _host.Screen.Size;
        if (!_near.TrueForAll(IsSpare)) _near.RemoveAll(IsSpare);

        bool IsSpare((Component Control, Rect Area) near) => !((IChoosable)near.Control).IsSeen || near.Area.Width > window.X * Fills && near.Area.Height > window.Y * Fills;
    }

    private static bool IsOn(Component control, Vector2 place, Func<Vector2, Graphic?> find) => find(place) is { } found && PointerRouter.Taker<IChoosable>(found.Object) == control;

    /// Lessons keep fingers and arrows from what they don't need now; what is chosen already can always be pressed.
    private bool IsInReach(Component? control) => control.Exists() && control.IsRunning && ((IChoosable)control).CanBeChosen
        && (IsOn(control, AreaOf(control).Center, _ui.Pointers.Foremost) || PartsOf(control).Any(part => IsOn(control, part, _ui.Pointers.Foremost)));

    private static IEnumerable<Vector2> PartsOf(Component control) =>
        control.Object.GetAllInChildren<Graphic>().Where(part => part.TakesHits).Select(part => (Vector2)part.Transform.PointToWorld(part.Rect.Area.Center));

    private void Submit()
    {
        if (_host.Input.WasPressed(Key.Enter))
        {
            _host.Input.Use(Key.Enter);
            if (!IsInReach(Chosen))
            {
                ChooseNearest();
                return;
            }
            var place = AreaOf(Chosen!).Center;
            _press = new PointerEvent { Position = place, Start = place };
            PointerRouter.Tell<IEntered>(Chosen, _press, static (taker, p) => taker.OnEnter(p));
            PointerRouter.Tell<IPressed>(Chosen, _press, static (taker, p) => taker.OnPress(p));
        }
        else if (_press is not null && !_host.Input.IsDown(Key.Enter)) LetGo(clicks: IsInReach(Chosen));
    }

    private void LetGo(bool clicks = false)
    {
        if (_press is not { } press) return;
        (_press, press.IsDown) = (null, false);
        var pressed = Chosen;
        PointerRouter.Tell<IReleased>(pressed, press, static (taker, p) => taker.OnRelease(p));
        if (clicks) PointerRouter.Tell<IClicked>(pressed, press, static (taker, p) => taker.OnClick(p));
        PointerRouter.Tell<IExited>(pressed, press, static (taker, p) => taker.OnExit(p));
    }

    /// The innermost list that can still go that way.
    private static ScrollView? ListAround(Component control, Vector2 way)
    {
        for (var list = control.Object.GetInParents<ScrollView>(); list is not null; list = list.Transform.Parent?.Object.GetInParents<ScrollView>())
            if (Room(list, way) > 1) return list;
        return null;
    }

    private static float Room(ScrollView list, Vector2 way) => way switch
    {
        { X: > 0 } => list.IsHorizontal ? list.Range.X - list.Offset.X : 0,
        { X: < 0 } => list.IsHorizontal ? list.Offset.X : 0,
        { Y: < 0 } => list.IsVertical ? list.Range.Y - list.Offset.Y : 0,
        _ => list.IsVertical ? list.Offset.Y : 0,
    };

    private static bool Scroll(ScrollView list, Vector2 way)
    {
        float room = Room(list, way);
        var step = new Vector2(way.X * list.Rect.Width, -way.Y * list.Rect.Height) * ScrollStep;
        list.Offset += step.Length > room ? step * (room / step.Length) : step;
        return room > 1;
    }

    private void BringIntoView(Component control)
    {
        if (control.Object.GetInParents<ScrollView>() is not { Content: not null } list) return;
        var (view, area) = (AreaOf(list), _area);
        float scale = MathF.Max(0.01f, list.Transform.WorldScale.X);
        float right = Beyond(area.X, area.XMax, view.X, view.XMax), up = Beyond(area.Y, area.YMax, view.Y, view.YMax);
        list.Offset = Vector2.Max(Vector2.Zero, Vector2.Min(list.Range, list.Offset + new Vector2(list.IsHorizontal ? right : 0, list.IsVertical ? -up : 0) / scale));

        static float Beyond(float low, float high, float viewLow, float viewHigh) => high - low > viewHigh - viewLow ? 0 : MathF.Min(0, low - viewLow) + MathF.Max(0, high - viewHigh);
    }

    private static bool IsBelow(Transform? at, Transform above)
    {
        while (at is not null && at != above) at = at.Parent;
        return at is not null;
    }

    /// In pixels of the window.
    private static Rect AreaOf(Component control)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        control.Rect.GetWorldCorners(corners);
        float left = MathF.Min(corners[0].X, corners[2].X), bottom = MathF.Min(corners[0].Y, corners[2].Y);
        return new Rect(left, bottom, MathF.Abs(corners[2].X - corners[0].X), MathF.Abs(corners[2].Y - corners[0].Y));
    }

    private void ShowRing()
    {
        bool isShown = Chosen is not null && IsInReach(Chosen);
        if (!isShown && _ring is null) return;
        _ring ??= ChoiceRing.Create(_host);
        _ring.Show(isShown ? AreaOf(Chosen!) : null);
    }
}
