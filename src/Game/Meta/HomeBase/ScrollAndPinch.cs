using Engine.Ui;

namespace Game.Meta;

/// Moves a land under the finger, lets it glide out, and brings it nearer with two fingers or the wheel.
public sealed class ScrollAndPinch : Component, IDragged, ITouchedBelow, IScrolled
{
    private const float Friction = 0.05f;       // share of the speed left after a second
    private const float ClickSlack = 12;        // logical units a finger may tremble on a building
    private const float Nearest = 1.9f, WheelStep = 1.12f;

    private const float EdgeShare = 0.12f, EdgeSpeed = 420, Glide = 10;      // of the view, units a second, share of the way a second

    /// What one finger does. Whoever needs it otherwise pushes a state, and takes it back.
    public enum ScrollState { Disabled, Free, Edges }

    private readonly Stack<ScrollState> _scrollStates = new([ScrollState.Disabled, ScrollState.Free]);
    private readonly List<PointerEvent> _fingers = [];
    private Vector2? _targetPosition;
    private Vector2 _speed;
    private float _way;

    [NotAuthored] public UiRect Land { get; set; } = null!;

    private float PixelsPerUnit => MathF.Max(0.01f, Transform.WorldScale.X);
    private float Farthest => MathF.Max(0.6f, MathF.Max(Rect.Width / Land.Width, Rect.Height / Land.Height));

    public ScrollState CurrentScrollState => _scrollStates.Peek();
    public void PushScrollState(ScrollState state) => _scrollStates.Push(state);
    public void RevertScrollState() { if (_scrollStates.Count > 1) _scrollStates.Pop(); }

    /// Brings a place of the land into the middle.
    public void CenterTo(Vector2 place, bool instant)
    {
        _speed = default;
        _targetPosition = -place * Land.LocalScale.X;
        if (!instant) return;
        Land.AnchoredPosition = _targetPosition.Value;
        _targetPosition = null;
        Move(default);
    }

    /// While a building is carried, the view follows a finger at its border.
    public void ScrollAtEdge(Vector2 pixel)
    {
        var (place, half) = (Transform.PointToLocal(pixel), Rect.Size / 2);
        bool isInside = MathF.Abs(place.X) < half.X * (1 - 2 * EdgeShare) && MathF.Abs(place.Y) < half.Y * (1 - 2 * EdgeShare);
        if (!isInside && place.Length > 1) Move(place * (-EdgeSpeed * Clock.UnscaledDelta / place.Length));
    }

    public void OnTouchBelow(PointerEvent pointer)
    {
        _targetPosition = null;
        if (_speed.Length > 60) pointer.CancelClick();
        _speed = default;
    }

    public void OnDragStart(PointerEvent pointer)
    {
        _way = 0;
        _fingers.Add(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (CurrentScrollState != ScrollState.Free) return;
        var step = pointer.Movement / PixelsPerUnit;
        _way += step.Length;
        if (_way > ClickSlack || _fingers.Count > 1) pointer.CancelClick();
        if (_fingers.Find(finger => finger != pointer) is { } other)
        {
            float before = (pointer.Position - pointer.Movement - other.Position).Length, now = (pointer.Position - other.Position).Length;
            if (before > 1 && now > 1 && now < before * 10) Zoom((pointer.Position + other.Position) / 2, now / before);
            Move(step / 2);
            _speed = default;
            return;
        }
        Move(step);
        if (Clock.UnscaledDelta > 0) _speed = Vector2.Lerp(_speed, step / Clock.UnscaledDelta, 0.4f);
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        _fingers.Remove(pointer);
        if (pointer.Movement.SqrLength == 0) _speed *= 0.5f;
    }

    public void OnScroll(PointerEvent pointer) => Zoom(pointer.Position, MathF.Pow(WheelStep, pointer.Scroll));

    protected override void OnDisabled()
    {
        _fingers.Clear();
        _speed = default;
    }

    protected override void Update()
    {
        if (_targetPosition is { } target)
        {
            Land.AnchoredPosition = Vector2.Lerp(Land.AnchoredPosition, target, Maths.Clamp01(Glide * Clock.UnscaledDelta));
            if ((target - Land.AnchoredPosition).Length < 1) _targetPosition = null;
            Move(default);
            return;
        }
        if (CurrentScrollState != ScrollState.Free) _speed = default;
        if (_fingers.Count > 0 || _speed.Length < 4) return;
        _speed *= MathF.Pow(Friction, Clock.UnscaledDelta);
        Move(_speed * Clock.UnscaledDelta);
    }

    /// What lies under the fingers stays there.
    private void Zoom(Vector2 pixel, float factor)
    {
        float old = Land.LocalScale.X, scale = Math.Clamp(old * factor, Farthest, Nearest);
        var middle = Transform.Position;
        var point = (pixel - new Vector2(middle.X, middle.Y)) / PixelsPerUnit;
        Land.LocalScale = new Vector3(scale, scale, 1);
        Land.AnchoredPosition = point + (Land.AnchoredPosition - point) * (scale / old);
        Move(default);
    }

    /// The sea has no end that one could see.
    public void Move(Vector2 step)
    {
        var free = Vector2.Max(Vector2.Zero, (Land.Size * Land.LocalScale.X - Rect.Size) / 2);
        Land.AnchoredPosition = Vector2.Max(-free, Vector2.Min(free, Land.AnchoredPosition + step));
    }
}
