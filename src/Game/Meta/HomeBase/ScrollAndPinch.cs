using Engine.Figures;
using Engine.Ui;

namespace Game.Meta;

/// The eye over the island: moves with the finger, comes nearer with two fingers or the wheel, looks down more steeply the higher it is,
/// and sees from one of two sides.
public sealed class ScrollAndPinch : Component, IDragged, ITouchedBelow, IScrolled
{
    /// What one finger does, and two. Whoever needs them otherwise pushes a state, and takes it back.
    public enum ScrollState { Disabled, Free, Edges }
    public enum ZoomState { Disabled, Free }

    private const float CameraMinY = 15, CameraMaxY = 60, HeightAtFullSize = 24;      // cells above the ground
    private const float CameraViewAngleAtMinY = 40, CameraViewAngleAtMaxY = 60;       // degrees
    private const float LargestPinch = 10;                                            // times as far apart in one step: a finger was mistaken for another
    private const float WheelStep = 1.12f, Glide = 10;                                // share of the way a second
    private const float EdgeShare = 0.12f, EdgeSpeed = 5;                             // of the view, cells a second
    private const float TurnTime = 0.5f;                                              // seconds
    private const float Nearly = 0.25f;                                               // cells

    /// Everything on the island has to look right from there.
    public static readonly EyeRange Tilts = new(CameraViewAngleAtMinY, CameraViewAngleAtMaxY);

    private static readonly Vector2 Border = new(16.7f, 16.5f);                       // of what can be brought into the middle, in cells

    private readonly Stack<ScrollState> _scrollStates = new([ScrollState.Disabled]);
    private readonly Stack<ZoomState> _zoomStates = new([ZoomState.Disabled]);
    private readonly List<PointerEvent> _fingers = [];               // also those that rest
    private (Vector2 Place, float Size)? _target, _lastPosition;      // what is in the middle, and how large the land shows
    private float _turnFrom, _turnTo, _turnTime = float.PositiveInfinity;
    private Vector2 _slope = SlopeOf(Eye.Plain.LookDown);

    [NotAuthored] public UiRect Land { get; set; } = null!;

    /// Degrees round the island: 0, or -45 from its other side.
    public float Yaw { get; private set; }

    /// Degrees that it looks down.
    public float Pitch { get; private set; } = Eye.Plain.LookDown;

    /// How much one sees of the depth of what lies flat, and of the height of what stands.
    public float Flat => _slope.X;
    public float Upright => _slope.Y;

    /// Where the middle of the view lies within it, in its logical units: dialogs cover its lower part.
    public Vector2 Middle { get; set; }

    private float Size => Land.LocalScale.X;
    private bool IsGliding => _target is not null || _turnTime < TurnTime;

    /// What it glides to isn't in the middle yet, nearly.
    public bool IsOnItsWay => _target is { } target && (target.Place - PlaceInView).Length > Nearly;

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
        return new Vector2(ground.X * cos - ground.Y * sin, (ground.X * sin + ground.Y * cos) * Flat) * HomeBase.Cell;
    }

    private Vector2 ToGround(Vector2 land)
    {
        var (sin, cos) = MathF.SinCos(-Yaw * Maths.Deg2Rad);
        var (x, y) = (land.X / HomeBase.Cell, land.Y / HomeBase.Cell / Flat);
        return new Vector2(x * cos - y * sin, x * sin + y * cos);
    }

    /// The place on the ground under a pixel.
    public Vector2 PlanePosition(Vector2 pixel) => ToGround(Land.PointToLocal(pixel));

    /// The place on the ground in the middle of the view.
    public Vector2 PlaceInView => ToGround((Middle - Land.AnchoredPosition) / Size);

    /// The same, once it has come to where it glides.
    public Vector2 PlaceAhead => _target?.Place ?? PlaceInView;

    /// In cells: x and z on the ground, y above it. It looks down by `pitch` until it changes its height.
    public void StartAbove(Proto.Math.Vec3 place, float pitch)
    {
        Resize(Limited(HeightAtFullSize / place.Y));
        Tilt(pitch);
        Show(new Vector2(place.X, place.Z), Size);
    }

    /// Brings a place of the ground into the middle.
    public void CenterToObject(Vector2 place, bool instant, float size = 0)
    {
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
        Resize(size);
        Land.AnchoredPosition = Middle - ToLand(place) * size;
        Move(default);
    }

    private void Resize(float size)
    {
        if (size == Size) return;
        Land.LocalScale = new Vector3(size, size, 1);
        float share = (HeightAtFullSize / size - CameraMinY) / (CameraMaxY - CameraMinY);
        Tilt(Maths.Lerp(CameraViewAngleAtMinY, CameraViewAngleAtMaxY, share));
    }

    private void Tilt(float pitch) => (Pitch, _slope) = (pitch, SlopeOf(pitch));

    private static Vector2 SlopeOf(float pitch)
    {
        var (sin, cos) = MathF.SinCos(pitch * Maths.Deg2Rad);
        return new Vector2(sin, cos);
    }

    /// While a building is carried, the view follows a finger at its border.
    public void ScrollAtEdge(Vector2 pixel)
    {
        var (place, half) = (Transform.PointToLocal(pixel), Rect.Size / 2);
        bool isInside = MathF.Abs(place.X) < half.X * (1 - 2 * EdgeShare) && MathF.Abs(place.Y) < half.Y * (1 - 2 * EdgeShare);
        if (CurrentScrollState == ScrollState.Edges && !isInside && place.Length > 1)
            Move(place * new Vector2(1, Flat) * (-EdgeSpeed * HomeBase.Cell * Size * Clock.UnscaledDelta / place.Length));
    }

    public void OnTouchBelow(PointerEvent pointer) => _fingers.Add(pointer);

    /// The land follows the first finger; a second one draws it nearer, or pushes it away, from what lies under the first.
    public void OnDrag(PointerEvent pointer)
    {
        if (CurrentScrollState != ScrollState.Free) return;
        pointer.CancelClick();
        if (IsGliding) return;

        _fingers.RemoveAll(static finger => !finger.IsDown);
        var (first, second) = (_fingers.FirstOrDefault() ?? pointer, _fingers.ElementAtOrDefault(1));
        var held = PlanePosition(first.Position - (first == pointer ? pointer.Movement : default));
        if (second is not null && CurrentZoomState == ZoomState.Free)
        {
            first.CancelClick();
            second.CancelClick();
            float before = (PlanePosition(second.Position - (second == pointer ? pointer.Movement : default)) - held).Length,
                now = (PlanePosition(second.Position) - PlanePosition(first.Position)).Length;
            if (before > 0 && now > 0 && now <= before * LargestPinch) Resize(Limited(Size * now / before));
        }
        Hold(held, first.Position);
    }

    public void OnScroll(PointerEvent pointer)
    {
        if (CurrentZoomState != ZoomState.Free || IsGliding) return;
        var held = PlanePosition(pointer.Position);
        Resize(Limited(Size * MathF.Pow(WheelStep, pointer.Scroll)));
        Hold(held, pointer.Position);
    }

    private static float Limited(float size) => Math.Clamp(size, HeightAtFullSize / CameraMaxY, HeightAtFullSize / CameraMinY);

    /// Puts a place of the ground under a pixel.
    private void Hold(Vector2 place, Vector2 pixel) => Move((Vector2)Transform.PointToLocal(pixel) - (Land.AnchoredPosition + ToLand(place) * Size));

    protected override void OnDisabled() => _fingers.Clear();

    protected override void Update()
    {
        _fingers.RemoveAll(static finger => !finger.IsDown);
        if (_turnTime < TurnTime) Turn();
        if (_target is not { } target) return;
        float share = Maths.Clamp01(Glide * Clock.UnscaledDelta), size = Maths.Lerp(Size, target.Size, share);
        var before = PlaceInView;
        Show(Vector2.Lerp(before, target.Place, share), size);
        if ((PlaceInView - before).Length < 0.002f && MathF.Abs(target.Size - size) < 0.002f) _target = null;      // there, or at the border
    }

    /// As far as there is something to see.
    public void Move(Vector2 step)
    {
        var farthest = Border * new Vector2(1, Flat) * HomeBase.Cell * Size;
        Land.AnchoredPosition = Middle + Vector2.Max(-farthest, Vector2.Min(farthest, Land.AnchoredPosition + step - Middle));
    }
}
