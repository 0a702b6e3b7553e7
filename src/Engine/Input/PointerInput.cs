namespace Engine;

public enum PointerPhase { Pressed, Held, Released }

/// One finger, or the mouse button that stands in for it. Positions in pixels from the lower left.
public record struct Pointer(int Id, Vector2 Position, Vector2 Movement, PointerPhase Phase);

/// What the player does with pointers and keys in this frame. The window's assembly or a test's script fills it before each step.
public sealed class PointerInput
{
    private readonly List<Pointer> _pointers = [];
    private readonly HashSet<Key> _down = [], _pressed = [], _repeated = [], _released = [];
    private readonly List<int> _shortTouches = [];

    /// Fingers and held buttons. The mouse has id 0.
    public IReadOnlyList<Pointer> Pointers => _pointers;

    /// Where the mouse is, also while nothing is pressed.
    public Vector2 MousePosition { get; private set; }
    public float Scroll { get; set; }

    /// Characters typed in this frame.
    public System.Text.StringBuilder Typed { get; } = new();

    public bool AnyKeyPressed => _pressed.Count > 0;
    public bool IsDown(Key key) => _down.Contains(key);
    public bool WasPressed(Key key) => _pressed.Contains(key);

    /// Pressed now, or held for so long that it types again.
    public bool WasTyped(Key key) => _pressed.Contains(key) || _repeated.Contains(key);
    public bool WasReleased(Key key) => _released.Contains(key);

    /// Somebody has answered this press: nobody else sees it in this frame.
    public void Use(Key key) => _pressed.Remove(key);

    public void Move(Vector2 to) => MousePosition = to;

    /// Tells where pointer `id` is now and whether it touches. Who presses and releases within one frame is released in the next.
    public void Touch(int id, Vector2 at, bool isDown)
    {
        int index = Find(id);
        if (id == 0) MousePosition = at;
        if (index < 0)
        {
            if (isDown) _pointers.Add(new Pointer(id, at, Vector2.Zero, PointerPhase.Pressed));
            return;
        }
        var (_, before, moved, phase) = _pointers[index];
        if (phase == PointerPhase.Pressed)
        {
            if (!isDown && !_shortTouches.Contains(id)) _shortTouches.Add(id);
            return;
        }
        _pointers[index] = new Pointer(id, at, moved + at - before, isDown ? PointerPhase.Held : PointerPhase.Released);
    }

    private int Find(int id)
    {
        for (int i = 0; i < _pointers.Count; i++)
            if (_pointers[i].Id == id) return i;
        return -1;
    }

    public void Press(Key key) { if (_down.Add(key)) _pressed.Add(key); }
    public void Repeat(Key key) => _repeated.Add(key);
    public void Release(Key key) { if (_down.Remove(key)) _released.Add(key); }

    public void Type(System.Text.Rune character)
    {
        Span<char> units = stackalloc char[2];
        Typed.Append(units[..character.EncodeToUtf16(units)]);
    }

    /// After a frame: what was released is gone, what was pressed is held.
    public void EndFrame()
    {
        _pointers.RemoveAll(static pointer => pointer.Phase == PointerPhase.Released);
        for (int i = 0; i < _pointers.Count; i++) _pointers[i] = _pointers[i] with { Phase = PointerPhase.Held, Movement = Vector2.Zero };
        foreach (int id in _shortTouches)
            if (Find(id) is >= 0 and var index) _pointers[index] = _pointers[index] with { Phase = PointerPhase.Released };
        _shortTouches.Clear();
        _pressed.Clear();
        _repeated.Clear();
        _released.Clear();
        Typed.Clear();
        Scroll = 0;
    }
}

public enum Key
{
    Escape, Enter, Space, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown, Shift, Control, Alt, LeftShift, RightShift,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12, Backquote, Minus, Equals, Comma, Period, Slash,
}
