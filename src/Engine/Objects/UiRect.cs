namespace Engine;

/// The placement of an interface object: a rectangle that follows its parent's by anchors and offsets.
public sealed partial class UiRect : Transform
{
    private Vector2 _anchorMin = new(0.5f, 0.5f), _anchorMax = new(0.5f, 0.5f), _pivot = new(0.5f, 0.5f);
    private Vector2 _anchoredPosition, _sizeDelta = new(100, 100);
    private Vector2 _size;
    private Vector3 _place;
    private float _depth;
    private bool _stale = true;

    internal UiRect(SceneObject owner) : base(owner) => owner.Host.Resized.Add(this);

    /// Shares of the parent's size, from its lower left corner.
    public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value); }
    public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value); }
    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value); }

    /// Where the pivot is, measured from its place between the anchors.
    public Vector2 AnchoredPosition { get => _anchoredPosition; set => Set(ref _anchoredPosition, value); }

    /// How much larger than the distance of the anchors this is.
    public Vector2 SizeDelta { get => _sizeDelta; set => Set(ref _sizeDelta, value); }

    public Vector2 OffsetMin
    {
        get => _anchoredPosition - _sizeDelta * _pivot;
        set
        {
            var max = OffsetMax;
            SizeDelta = max - value;
            AnchoredPosition = value + _sizeDelta * _pivot;
        }
    }

    public Vector2 OffsetMax
    {
        get => _anchoredPosition + _sizeDelta * (Vector2.One - _pivot);
        set
        {
            var min = OffsetMin;
            SizeDelta = value - min;
            AnchoredPosition = min + _sizeDelta * _pivot;
        }
    }

    public Vector2 Size { get { Settle(); return _size; } }
    public float Width => Size.X;
    public float Height => Size.Y;

    /// The rectangle in its own space, around the pivot.
    public Rect Area { get { Settle(); return new Rect(-_size.X * _pivot.X, -_size.Y * _pivot.Y, _size.X, _size.Y); } }

    /// Sets the size whatever the anchors are.
    public void SetSize(Vector2 size) => SizeDelta = size - ParentSize * (_anchorMax - _anchorMin);
    public void SetWidth(float width) => SetSize(new Vector2(width, Height));
    public void SetHeight(float height) => SetSize(new Vector2(Width, height));

    /// Fills the parent, but for a border.
    public UiRect Fill(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        (OffsetMin, OffsetMax) = (new Vector2(left, bottom), new Vector2(-right, -top));
        return this;
    }

    /// World places of the corners: lower left, upper left, upper right, lower right.
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var area = Area;
        ref readonly var toWorld = ref ToWorld;
        corners[0] = toWorld.MultiplyPoint(new Vector3(area.X, area.Y, 0));
        corners[1] = toWorld.MultiplyPoint(new Vector3(area.X, area.Y + area.Height, 0));
        corners[2] = toWorld.MultiplyPoint(new Vector3(area.X + area.Width, area.Y + area.Height, 0));
        corners[3] = toWorld.MultiplyPoint(new Vector3(area.X + area.Width, area.Y, 0));
    }

    public override Vector3 LocalPosition
    {
        get { Settle(); return _place; }
        set
        {
            Settle();
            _depth = value.Z;
            AnchoredPosition += (Vector2)(value - _place);
            _place.Z = value.Z;
            MarkStale();
        }
    }

    internal override void TakeOver(Transform other)
    {
        var rect = (UiRect)other;
        (_anchorMin, _anchorMax, _pivot) = (rect._anchorMin, rect._anchorMax, rect._pivot);
        (_anchoredPosition, _sizeDelta, _depth) = (rect._anchoredPosition, rect._sizeDelta, rect._depth);
        (LocalRotation, LocalScale) = (rect.LocalRotation, rect.LocalScale);
        Restale();
    }

    private Vector2 ParentSize => (Parent as UiRect)?.Size ?? Vector2.Zero;

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field.X == value.X && field.Y == value.Y) return;
        field = value;
        Restale();
    }

    /// Sizes are worked out when somebody asks, or once before the frame is drawn.
    private void Restale()
    {
        MarkStale();
        if (_stale) return;      // then everything below is stale too
        _stale = true;
        Object.Host.Resized.Add(this);
        for (int i = 0; i < Children.Count; i++) (Children[i] as UiRect)?.Restale();
    }

    private void Settle()
    {
        if (!_stale) return;
        _stale = false;
        var outer = ParentSize;
        var outerPivot = (Parent as UiRect)?._pivot ?? Vector2.Zero;
        _size = outer * (_anchorMax - _anchorMin) + _sizeDelta;
        var reference = outer * (_anchorMin + (_anchorMax - _anchorMin) * _pivot) - outer * outerPivot;
        var place = reference + _anchoredPosition;
        _place = new Vector3(place.X, place.Y, _depth);
    }

    private Vector2 _told = new(float.NaN, float.NaN);

    internal void TellSize()
    {
        var size = Size;
        if (size.X == _told.X && size.Y == _told.Y) return;
        _told = size;
        if (IsDestroyed) return;
        Object.Resized();
        SizeChanged?.Invoke();
        if (size != Given) (Parent as UiRect)?.ChildrenChanged?.Invoke();
    }

    /// The size that a layout group gave this: no news for it. And the one it had by itself, which stays its wish.
    internal Vector2 Given = new(float.NaN, float.NaN), Own = default;
    internal event Action? SizeChanged;

    protected internal override void OnMoved()
    {
        Restale();
        ChildrenChanged?.Invoke();
    }

    protected internal override void OnChildrenChanged()
    {
        Object.Host.InterfaceVersion++;
        ChildrenChanged?.Invoke();
    }

    /// For layout groups: children came, went or have other sizes, or the group itself has another parent.
    internal event Action? ChildrenChanged;

    protected internal override void OnActivity(bool active)
    {
        Object.Host.InterfaceVersion++;
        Parent?.OnChildrenChanged();
    }
}
