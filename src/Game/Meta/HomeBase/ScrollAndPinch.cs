using Engine.Ui;

namespace Game.Meta;

/// The eye over the island: moves with the finger and glides out, comes nearer with two fingers or the wheel, and looks from one of two sides.
public sealed class ScrollAndPinch : Component, IDragged, ITouchedBelow, IScrolled
{
    /// What one finger does, and two. Whoever needs them otherwise pushes a state, and takes it back.
    public enum ScrollState { Disabled, Free, Edges }
    public enum ZoomState { Disabled, Free }

    private const float CameraMinY = 15, CameraMaxY = 60, HeightAtFullSize = 24;      // cells above the ground
    private const float Friction = 0.05f;                                             // share of the speed left after a second
    private const float Rest = 0.1f;                                                  // seconds: whoever holds still for so long throws nothing
    private const float ClickSlack = 12;                                              // logical units a finger may tremble on a building
    private const float WheelStep = 1.12f, Glide = 10;                                // share of the way a second
    private const float EdgeShare = 0.12f, EdgeSpeed = 300;                           // of the view, units a second
    private const float TurnTime = 0.5f;                                              // seconds

    private static readonly Vector2 Border = new(1000, 700);                          // of what can be brought into the middle, in units of the land

    private readonly Stack<ScrollState> _scrollStates = new([ScrollState.Disabled]);
    private readonly Stack<ZoomState> _zoomStates = new([ZoomState.Disabled]);
    private readonly List<PointerEvent> _fingers = [];               // also those that rest
    private (Vector2 Place, float Size)? _target, _lastPosition;      // what is in the middle, and how large the land shows
    private Vector2 _speed, _zoomPlace;
    private float _way, _movedAt, _zoomSpeed, _turnFrom, _turnTo, _turnTime = float.PositiveInfinity;

    [NotAuthored] public UiRect Land { get; set; } = null!;

    /// Degrees round the island: 0, or -45 from its other side.
    public float Yaw { get; private set; }

    /// Where the middle of the view lies within it, in its logical units: dialogs cover its lower part.
    public Vector2 Middle { get; set; }

    private float PixelsPerUnit => MathF.Max(0.01f, Transform.WorldScale.X);
    private float Size => Land.LocalScale.X;

    /// Two fingers are on the island: neither means what lies under it.
    public bool IsPinched => _fingers.Count > 1;

    public ScrollState CurrentScrollState => _scrollStates.Peek();
    public ZoomState CurrentZoomState => _zoomStates.Peek();
    public void PushScrollState(ScrollState state) => _scrollStates.Push(state);
    public void PushZoomState(ZoomState state) => _zoomStates.Push(state);
    public void RevertScrollState() { if (_scrollStates.Count > 1) _scrollStates.Pop(); }
    public void RevertZoomState() { if (_zoomStates.Count > 1) _zoomStates.Pop(); }

    // Between the ground, a cell a unit, the land as it is seen, and the window

    public Vector2 ToLand(Vector2 ground)
    {
        var (sin, cos) = MathF.SinCos(Yaw * Maths.Deg2Rad);
        return new Vector2(ground.X * cos - ground.Y * sin, (ground.X * sin + ground.Y * cos) * HomeBase.Flat) * HomeBase.Cell;
    }

    private Vector2 ToGround(Vector2 land)
    {
        var (sin, cos) = MathF.SinCos(-Yaw * Maths.Deg2Rad);
        var (x, y) = (land.X / HomeBase.Cell, land.Y / HomeBase.Cell / HomeBase.Flat);
        return new Vector2(x * cos - y * sin, x * sin + y * cos);
    }

    /// The place on the ground under a pixel.
    public Vector2 PlanePosition(Vector2 pixel) => ToGround(Land.PointToLocal(pixel));

    /// The place on the ground in the middle of the view.
    public Vector2 PlaceInView => ToGround((Middle - Land.AnchoredPosition) / Size);

    /// In cells: x and z on the ground, y above it.
    public void StartAbove(Proto.Math.Vec3 place) =>
        CenterToObject(new Vector2(place.X, place.Z), true, HeightAtFullSize / Math.Clamp(place.Y, CameraMinY, CameraMaxY));

    /// Brings a place of the ground into the middle.
    public void CenterToObject(Vector2 place, bool instant, float size = 0)
    {
        (_speed, _zoomSpeed) = (default, 0);
        _target = (place, size > 0 ? size : Size);
        if (!instant) return;
        Show(place, _target.Value.Size);
        _target = null;
    }

    /// The same, to come back from.
    public void SetCameraGoalObject(Vector2 place, float size)
    {
        _lastPosition = (PlaceInView, Size);
        CenterToObject(place, false, size);
    }

    public void ResetFocus()
    {
        if (_lastPosition is { } last) CenterToObject(last.Place, false, last.Size);
        _lastPosition = null;
    }

    /// Goes round to the other side; what is in the middle stays there.
    public void SetCameraYaw(float yaw, bool instant)
    {
        (_turnFrom, _turnTo, _turnTime) = (Yaw, yaw, instant ? TurnTime : 0);
        if (instant) Turn();
    }

    private void Turn()
    {
        var middle = PlaceInView;
        _turnTime += Clock.UnscaledDelta;
        float share = Maths.Clamp01(_turnTime / TurnTime);
        Yaw = _turnFrom + (_turnTo - _turnFrom) * share * share * (3 - 2 * share);
        Show(middle, Size);
        if (share >= 1) _turnTime = float.PositiveInfinity;
    }

    private void Show(Vector2 place, float size)
    {
        Land.LocalScale = new Vector3(size, size, 1);
        Land.AnchoredPosition = Middle - ToLand(place) * size;
        Move(default);
    }

    /// While a building is carried, the view follows a finger at its border.
    public void ScrollAtEdge(Vector2 pixel)
    {
        var (place, half) = (Transform.PointToLocal(pixel), Rect.Size / 2);
        bool isInside = MathF.Abs(place.X) < half.X * (1 - 2 * EdgeShare) && MathF.Abs(place.Y) < half.Y * (1 - 2 * EdgeShare);
        if (CurrentScrollState == ScrollState.Edges && !isInside && place.Length > 1) Move(place * (-EdgeSpeed * Clock.UnscaledDelta / place.Length));
    }

    public void OnTouchBelow(PointerEvent pointer)
    {
        if (_speed.Length > 60) pointer.CancelClick();
        (_speed, _zoomSpeed) = (default, 0);
        if (CurrentScrollState == ScrollState.Free) _target = null;
        _fingers.Add(pointer);
    }

    public void OnDragStart(PointerEvent pointer) => _way = 0;

    public void OnDrag(PointerEvent pointer)
    {
        if (CurrentScrollState != ScrollState.Free) return;
        var step = pointer.Movement / PixelsPerUnit;
        _way += step.Length;
        _movedAt = Clock.UnscaledTime;
        if (_way > ClickSlack) pointer.CancelClick();
        if (_fingers.Find(finger => finger != pointer && finger.IsDown) is { } other)
        {
            pointer.CancelClick();
            other.CancelClick();
            float before = (pointer.Position - pointer.Movement - other.Position).Length, now = (pointer.Position - other.Position).Length;
            if (CurrentZoomState == ZoomState.Free && before > 1 && now > 1 && now < before * 10)
            {
                _zoomPlace = (pointer.Position + other.Position) / 2;
                Zoom(_zoomPlace, now / before);
                if (Clock.UnscaledDelta > 0) _zoomSpeed = Maths.Lerp(_zoomSpeed, MathF.Log(now / before) / Clock.UnscaledDelta, 0.3f);
            }
            Move(step / 2);
            _speed = default;
            return;
        }
        Move(step);
        if (Clock.UnscaledDelta > 0) _speed = Vector2.Lerp(_speed, step / Clock.UnscaledDelta, 0.4f);
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        if (pointer.Movement.SqrLength == 0) _speed *= 0.5f;
        if (Clock.UnscaledTime - _movedAt > Rest) (_speed, _zoomSpeed) = (default, 0);
    }

    public void OnScroll(PointerEvent pointer)
    {
        if (CurrentZoomState != ZoomState.Free) return;
        _zoomPlace = pointer.Position;
        _zoomSpeed += pointer.Scroll * MathF.Log(WheelStep) * -MathF.Log(Friction);      // glides that far
    }

    protected override void OnDisabled()
    {
        _fingers.Clear();
        (_speed, _zoomSpeed) = (default, 0);
    }

    protected override void Update()
    {
        _fingers.RemoveAll(static finger => !finger.IsDown);
        if (_turnTime < TurnTime) Turn();
        if (_target is { } target)
        {
            float share = Maths.Clamp01(Glide * Clock.UnscaledDelta), size = Maths.Lerp(Size, target.Size, share);
            var before = PlaceInView;
            Show(Vector2.Lerp(before, target.Place, share), size);
            if ((PlaceInView - before).Length < 0.002f && MathF.Abs(target.Size - size) < 0.002f) _target = null;      // there, or at the border
            return;
        }
        if (CurrentScrollState != ScrollState.Free) (_speed, _zoomSpeed) = (default, 0);
        if (_fingers.Count > 0) return;
        float left = MathF.Pow(Friction, Clock.UnscaledDelta);
        if (MathF.Abs(_zoomSpeed) > 0.02f)
        {
            _zoomSpeed *= left;
            Zoom(_zoomPlace, MathF.Exp(_zoomSpeed * Clock.UnscaledDelta));
        }
        if (_speed.Length < 4) return;
        _speed *= left;
        Move(_speed * Clock.UnscaledDelta);
    }

    /// What lies under the fingers stays there.
    private void Zoom(Vector2 pixel, float factor)
    {
        float old = Size, size = Math.Clamp(old * factor, HeightAtFullSize / CameraMaxY, HeightAtFullSize / CameraMinY);
        Vector2 point = Transform.PointToLocal(pixel);
        Land.LocalScale = new Vector3(size, size, 1);
        Land.AnchoredPosition = point + (Land.AnchoredPosition - point) * (size / old);
        Move(default);
    }

    /// As far as there is something to see.
    public void Move(Vector2 step)
    {
        var farthest = Border * Size;
        Land.AnchoredPosition = Middle + Vector2.Max(-farthest, Vector2.Min(farthest, Land.AnchoredPosition + step - Middle));
    }
}
