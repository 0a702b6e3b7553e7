namespace Engine.Ui;

/// Places the children of a rectangle. Rebuilt once a frame after a change, or at once when asked.
public abstract class LayoutGroup : Component, ILayoutElement
{
    private Vector4 _padding;
    private Vector2 _spacing, _alignment = new(0.5f, 1);
    private bool _fitsWidth, _fitsHeight, _isDirty;

    /// Left, bottom, right, top.
    public Vector4 Padding { get => _padding; set { _padding = value; MarkDirty(); } }
    public Vector2 Spacing { get => _spacing; set { _spacing = value; MarkDirty(); } }

    /// Where the children stand when there is room left; shares from the lower left.
    public Vector2 Alignment { get => _alignment; set { _alignment = value; MarkDirty(); } }

    /// The rectangle itself becomes as large as its children want.
    public bool FitsWidth { get => _fitsWidth; set { _fitsWidth = value; MarkDirty(); } }
    public bool FitsHeight { get => _fitsHeight; set { _fitsHeight = value; MarkDirty(); } }

    public Vector2 Minimum => Wish(static child => MinimumOf(child));
    public Vector2 Preferred => Wish(static child => PreferredOf(child));
    public virtual Vector2 Flexible => new(-1, -1);

    protected List<UiRect> Placed { get; } = [];

    protected internal override void OnCreated() => Rect.ChildrenChanged += MarkDirty;
    protected internal override void OnDestroyed() => Rect.ChildrenChanged -= MarkDirty;
    protected internal override void OnEnabled() => MarkDirty();
    protected internal override void OnResized() => MarkDirty();

    public void MarkDirty()
    {
        if (Object is null || !Object.IsActive) return;
        if (!_isDirty)
        {
            _isDirty = true;
            Host.Part<Interface>().MarkDirty(this);
        }
        MarkAbove(Transform);
    }

    /// A child wants another size.
    public static void MarkAbove(Transform child)
    {
        if (child.Parent?.Object is not { IsActive: true } parent) return;
        foreach (var component in parent.Components)
            if (component is LayoutGroup { _isDirty: false } group) group.MarkDirty();
    }

    internal void RebuildIfDirty()
    {
        if (_isDirty && !IsDestroyed && IsRunning) Rebuild();
        _isDirty = false;
    }

    /// Inner groups first: their wishes decide the places here.
    public void Rebuild()
    {
        _isDirty = false;
        Gather();
        foreach (var child in Placed.ToArray())
            if (child.Object.Get<LayoutGroup>() is { _isDirty: true } inner) inner.Rebuild();
        Gather();
        if (_fitsWidth || _fitsHeight)
        {
            var wish = Preferred;
            if (_fitsWidth && MathF.Abs(Rect.Width - wish.X) > 0.01f) Rect.SetWidth(wish.X);
            if (_fitsHeight && MathF.Abs(Rect.Height - wish.Y) > 0.01f) Rect.SetHeight(wish.Y);
        }
        Gather();
        Place(Rect.Size);
        _isDirty = false;
    }

    private Vector2 Wish(Func<UiRect, Vector2> of)
    {
        Gather();
        return Sum(of) + new Vector2(_padding.X + _padding.Z, _padding.Y + _padding.W);
    }

    private void Gather()
    {
        Placed.Clear();
        foreach (var child in Transform.Children)
            if (child is UiRect rect && child.Object.IsActive && child.Object.Get<LayoutElement>() is not { IsIgnored: true }) Placed.Add(rect);
    }

    /// The room that the children take together, without padding.
    protected abstract Vector2 Sum(Func<UiRect, Vector2> of);
    protected abstract void Place(Vector2 size);

    protected static Vector2 MinimumOf(UiRect child) => Asked(child, static e => e.Minimum, static e => e.Minimum, Vector2.Zero);

    /// What a child wants: its own wish, that of its content, or else the size it has.
    protected static Vector2 PreferredOf(UiRect child) => Vector2.Max(MinimumOf(child), Asked(child, static e => e.Preferred, static e => e.Preferred, child.Size));
    protected static Vector2 FlexibleOf(UiRect child) => Vector2.Max(Vector2.Zero, Asked(child, static e => e.Flexible, static e => e.Flexible, Vector2.Zero));

    private static Vector2 Asked(UiRect child, Func<LayoutElement, Vector2> own, Func<ILayoutElement, Vector2> content, Vector2 otherwise)
    {
        var wish = child.Object.Get<LayoutElement>() is { } element ? own(element) : new Vector2(-1, -1);
        if (wish.X >= 0 && wish.Y >= 0) return wish;
        var rest = child.Object.Get<ILayoutElement>() is { } inner ? content(inner) : otherwise;
        return new Vector2(wish.X >= 0 ? wish.X : rest.X, wish.Y >= 0 ? wish.Y : rest.Y);
    }

    /// Puts a child so that its lower left corner is at `corner`, counted from the lower left of this rectangle.
    protected static void Put(UiRect child, Vector2 corner, Vector2 size)
    {
        if (!(child.AnchorMin == Vector2.Zero && child.AnchorMax == Vector2.Zero)) (child.AnchorMin, child.AnchorMax) = (Vector2.Zero, Vector2.Zero);
        if ((child.SizeDelta - size).SqrLength > 1e-6f) child.SizeDelta = size;
        var place = corner + size * child.Pivot;
        if ((child.AnchoredPosition - place).SqrLength > 1e-6f) child.AnchoredPosition = place;
    }
}
