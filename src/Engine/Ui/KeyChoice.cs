namespace Engine.Ui;

/// Keys and gamepads do what a finger does: arrows carry a ring from one control to the next, and Enter or Space presses the one that has it.
/// On a page that has opened, it comes to the largest button, but only arrows carry it to what costs something or throws something away.
/// A touch takes the ring away; the next arrow brings it back to where it was.
public sealed partial class KeyChoice
{
    private static readonly (Key Key, Vector2 Way)[] Arrows =
        [(Key.Left, new Vector2(-1, 0)), (Key.Right, new Vector2(1, 0)), (Key.Up, new Vector2(0, 1)), (Key.Down, new Vector2(0, -1))];

    private readonly Host _host = Host.Current;
    private readonly Interface _ui;
    private readonly List<(Component Control, Rect Area)> _near = [];
    private readonly List<(Component Control, bool WasMeant)> _behind = [];      // had the ring on pages that others lie over
    private PointerEvent? _press;
    private ChoiceRing? _ring;
    private ScrollView? _list;     // around what has the ring
    private Rect _area;
    private bool _isMeant;         // it had its price when the ring came
    private bool _isGuess;         // the ring came by itself
    private (Key Key, Vector2 Way)? _held;
    private double _repeatsAt;
    private Vector2 _further;      // the way that a list has moved for the next step
    private float _roomBefore;     // that it had there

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
        _behind.Clear();
        Remember();
        Chosen = null;
    }

    /// Puts the ring on a control.
    public void Choose(Component control)
    {
        LetGo();
        (Chosen, _list, _area) = (control, control.Object.GetInParents<ScrollView>(), AreaOf(control));
        (_isMeant, _isGuess) = (control is IChoosable { MayComeFirst: false }, false);
        BringIntoView(control);
    }

    private void Step()
    {
        if (_further.SqrLength > 0 && IsInReach)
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
        if (!IsInReach) ChooseAnew(isMeant: true);
        else if (!((IChoosable)Chosen!).TakesArrow(held.Way)) Move(held.Way);
    }

    private void Move(Vector2 way)
    {
        bool isGoingOn = _further.SqrLength > 0;
        _further = default;
        LookAround();
        _area = AreaOf(Chosen!);
        var list = ListAround(Chosen!, way);
        float room = list is null ? 0 : Room(list, way);
        if (Next(way, list) is { } within) Choose(within);
        else if (list is not null && !(isGoingOn && room >= _roomBefore) && Scroll(list, way))      // some put themselves back into their place
            (_further, _roomBefore) = (way, room);      // with the next frame, once new rows are there
        else if (Next(way, null) is { } beyond) Choose(beyond);
    }

    private void Submit()
    {
        var input = _host.Input;
        if (input.WasPressed(Key.Enter) || input.WasPressed(Key.Space))
        {
            bool wasInReach = IsInReach;
            if (!wasInReach) ChooseAnew(isMeant: false);
            if (!IsInReach) return;      // pages that go on wherever they are touched take the key themselves
            input.Use(Key.Enter);
            input.Use(Key.Space);
            if (!wasInReach) return;
            if (_isGuess && FindBetter()) return;
            var place = AreaOf(Chosen!).Center;
            _press = new PointerEvent { Position = place, Start = place };
            PointerRouter.Tell<IEntered>(Chosen, _press, static (taker, p) => taker.OnEnter(p));
            PointerRouter.Tell<IPressed>(Chosen, _press, static (taker, p) => taker.OnPress(p));
        }
        else if (_press is not null && !input.IsDown(Key.Enter) && !input.IsDown(Key.Space)) LetGo(clicks: IsInReach);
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

    private void ShowRing()
    {
        bool isShown = Chosen is not null && IsInReach;
        if (!isShown && _ring is null) return;
        _ring ??= ChoiceRing.Create(_host);
        _ring.Show(isShown ? AreaOf(Chosen!) : null);
    }
}
