namespace Engine.Ui;

/// A window onto a larger content, dragged by the finger with swing and soft edges. Inside another one it takes only what begins in its own direction.
public class ScrollView : Component, IDragged, ITouchedBelow, IScrolled
{
    private const float Friction = 0.135f;       // share of the speed left after a second
    private const float Rest = 0.1f;              // seconds
    private const float Notch = 90;               // logical units, for each that the wheel turns
    private const float WheelPull = 16;           // how fast the list follows the wheel

    private Vector2 _speed, _owed;                // by the wheel, and not gone yet
    private bool _isHeld;
    private UiRect? _content;
    private Routine? _swing;

    public UiRect? Content
    {
        get => _content;
        set
        {
            if (_content is { } old) old.SizeChanged -= ComeBack;
            _content = value;
            if (value is not null) value.SizeChanged += ComeBack;
        }
    }

    public bool IsHorizontal { get; set; }
    public bool IsVertical { get; set; } = true;
    public bool HasInertia { get; set; } = true;
    public bool IsElastic { get; set; } = true;

    /// No edge stops it; whoever fills it brings the content round.
    public bool IsEndless { get; set; }

    public event Action? Moved;

    /// A finger or the wheel sets out to move it, also where it is at its end.
    public event Action? Pulled;

    public bool IsHeld => _isHeld;
    public bool IsMoving => _isHeld || _speed.SqrLength > 1 || _owed.SqrLength > 1;

    /// How far the content has moved to the left and up, in logical units.
    public Vector2 Offset
    {
        get => Content is { } content ? new Vector2(-Left(content), Top(content)) : default;
        set
        {
            if (Content is not { } content) return;
            var change = value - Offset;
            if (change.SqrLength == 0) return;
            content.AnchoredPosition += new Vector2(-change.X, change.Y);
            Moved.Tell();
        }
    }

    /// The offset at the far end.
    public Vector2 Range => Content is { } content ? Vector2.Max(Vector2.Zero, content.Size * Scale(content) - Rect.Size) : default;

    /// 0 at the start, 1 at the end.
    public Vector2 Position
    {
        get => new(Range.X > 0 ? Offset.X / Range.X : 0, Range.Y > 0 ? Offset.Y / Range.Y : 0);
        set
        {
            _speed = _owed = default;
            Offset = value * Range;
        }
    }

    private float Left(UiRect content) => content.LocalPosition.X + content.Area.X * Scale(content) - Rect.Area.X;
    private float Top(UiRect content) => content.LocalPosition.Y + content.Area.YMax * Scale(content) - Rect.Area.YMax;
    private static float Scale(UiRect content) => content.LocalScale.X;

    /// A finger stops the swing, and presses nothing by that.
    public void OnTouchBelow(PointerEvent pointer)
    {
        if (_speed.Length > 60) pointer.CancelClick();
        _speed = _owed = default;
    }

    /// A thumb begins in an arc: what goes aside at first moves the list all the same, unless the one around it is meant.
    public void OnDragStart(PointerEvent pointer)
    {
        float across = MathF.Abs(pointer.Way.X) - MathF.Abs(pointer.Way.Y);
        bool isAcross = across > 0 ? !IsHorizontal : across < 0 && !IsVertical;
        _isHeld = (IsHorizontal || IsVertical) && !(isAcross && Transform.Parent?.Object.GetInParents<ScrollView>() is { IsRunning: true });
        if (_isHeld) Pulled.Tell();
        else pointer.PassUp();
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!_isHeld) return;
        if (Along(pointer.Way).Length >= Interface.Current.Pointers.DragThreshold) pointer.CancelClick();      // a finger that trembles aside still presses
        float scale = MathF.Max(0.01f, Transform.WorldScale.X);
        var step = Along(pointer.Movement) / scale;

        var beyond = Beyond(Offset + step);
        if (IsElastic)
        {
            if (beyond.X != 0) step.X *= 0.45f;
            if (beyond.Y != 0) step.Y *= 0.45f;
        }
        else step -= beyond;
        Offset += step;
        if (Clock.UnscaledDelta > 0) _speed = Vector2.Lerp(_speed, step / Clock.UnscaledDelta, 0.4f);
    }

    /// How far a finger's way takes the content.
    private Vector2 Along(Vector2 way) => new(IsHorizontal ? -way.X : 0, IsVertical ? way.Y : 0);

    public void OnDragEnd(PointerEvent pointer)
    {
        if (!_isHeld) return;
        _isHeld = false;
        if (pointer.Movement.SqrLength == 0) _speed *= 0.5f;
        if (!HasInertia || pointer.RestTime > Rest) _speed = default;      // who rests the finger wants to read here
        StartSwing();
    }

    /// The content has become smaller than where it stands.
    private void ComeBack()
    {
        if (!_isHeld && Beyond(Offset).SqrLength > 0.01f) StartSwing();
    }

    private void StartSwing()
    {
        if (!IsRunning) return;
        _owed = default;
        _swing?.Stop();
        _swing = StartRoutine(Swing());
    }

    protected internal override void OnResized() => ComeBack();

    protected internal override void OnDisabled() => (_isHeld, _speed, _owed) = (false, default, default);

    public void OnScroll(PointerEvent pointer)
    {
        if (Range.SqrLength == 0)
        {
            pointer.PassUp();
            return;
        }
        _speed = default;
        var to = Offset + _owed + (IsVertical ? new Vector2(0, -pointer.Scroll * Notch) : new Vector2(-pointer.Scroll * Notch, 0));
        _owed = to - Beyond(to) - Offset;
        Pulled.Tell();
        if (_owed.Length < 0.5f) Moved.Tell();      // as far as it goes
        _swing?.Stop();
        _swing = StartRoutine(FollowWheel());
    }

    private System.Collections.IEnumerator FollowWheel()
    {
        while (_owed.SqrLength > 0)
        {
            var step = _owed.Length < 0.5f ? _owed : _owed * (1 - MathF.Exp(-WheelPull * Clock.UnscaledDelta));
            _owed -= step;
            var to = Offset + step;
            Offset = to - Beyond(to);
            yield return null;
        }
    }

    private Vector2 Beyond(Vector2 offset)
    {
        var range = Range;
        return IsEndless
            ? default : new Vector2(offset.X < 0 ? offset.X : MathF.Max(0, offset.X - range.X), offset.Y < 0 ? offset.Y : MathF.Max(0, offset.Y - range.Y));
    }

    private System.Collections.IEnumerator Swing()
    {
        while (!_isHeld)
        {
            float step = Clock.UnscaledDelta;
            _speed *= MathF.Pow(Friction, step);
            var offset = Offset + _speed * step;
            var beyond = Beyond(offset);
            if (beyond.SqrLength > 0)
            {
                // Back to the edge, quickly at first.
                float pull = 1 - MathF.Exp(-14 * step);
                offset -= beyond * pull;
                _speed *= MathF.Exp(-18 * step);
                if (Beyond(offset).Length < 0.3f)
                {
                    offset -= Beyond(offset);
                    _speed = default;
                }
            }
            Offset = offset;
            if (_speed.Length < 4 && Beyond(Offset).SqrLength == 0) break;
            yield return null;
        }
        if (!_isHeld) _speed = default;
    }
}
