using System.Runtime.InteropServices;

namespace Engine.Ui;

/// Places the children of a rectangle. After a change it is rebuilt once in that frame, or at once when asked.
/// First come all widths, then all heights: how high a text is depends on its width.
public abstract class LayoutGroup : Component, ILayoutElement
{
    /// What a child wants along one axis.
    protected record struct Wish(UiRect Child, float Least, float Preferred, float Flexible);

    private readonly List<UiRect> _placed = [];
    private readonly List<Wish>[] _wishes = [[], []];
    private int _axis;      // whose wishes count now
    private Vector4 _padding;
    private Vector2 _spacing, _alignment = new(0.5f, 1), _least = default, _preferred = default, _arranged = new(-1, -1);
    private bool _fitsWidth, _fitsHeight, _isDirty;

    /// Left, bottom, right, top.
    public Vector4 Padding { get => _padding; set => Set(ref _padding, value); }
    public Vector2 Spacing { get => _spacing; set => Set(ref _spacing, value); }

    /// Where the children stand when there is room left; shares from the lower left.
    public Vector2 Alignment { get => _alignment; set => Set(ref _alignment, value); }

    /// The rectangle itself becomes as large as its content wants.
    public bool FitsWidth { get => _fitsWidth; set => Set(ref _fitsWidth, value); }
    public bool FitsHeight { get => _fitsHeight; set => Set(ref _fitsHeight, value); }

    public Vector2 Minimum { get { Settle(); return _least; } }
    public Vector2 Preferred { get { Settle(); return _preferred; } }
    public virtual Vector2 Flexible => new(-1, -1);

    protected IReadOnlyList<UiRect> Placed => _placed;
    protected ReadOnlySpan<Wish> Wishes => CollectionsMarshal.AsSpan(_wishes[_axis]);

    protected internal override void OnCreated() => Rect.ChildrenChanged += MarkDirty;
    protected internal override void OnDestroyed() => Rect.ChildrenChanged -= MarkDirty;
    protected internal override void OnEnabled()
    {
        _isDirty = false;      // what was asked for when it went to sleep may never have been done
        MarkDirty();
    }

    /// The groups inside are on their own now, and the one around asks for this size instead of the content's.
    protected internal override void OnDisabled()
    {
        foreach (var child in _placed) child.Object.Get<LayoutGroup>()?.MarkDirty();
        MarkAbove(Transform);
    }

    protected internal override void OnResized()
    {
        if (Rect.Size != _arranged) MarkDirty();
    }

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkDirty();
    }

    /// This and the groups around it are placed anew before the frame is drawn.
    public void MarkDirty()
    {
        if (_isDirty || Object is null || !Object.IsActive) return;
        _isDirty = true;
        Host.Part<Interface>().MarkDirty(this);
        GroupAbove(Transform)?.MarkDirty();
    }

    /// A child wants another size.
    public static void MarkAbove(Transform child)
    {
        child.Object.Get<LayoutGroup>()?.MarkDirty();
        GroupAbove(child)?.MarkDirty();
    }

    private static LayoutGroup? GroupAbove(Transform child) =>
        child.Parent?.Object is { IsActive: true } parent && parent.Get<LayoutGroup>() is { IsRunning: true } group
            && child.Object.Get<LayoutElement>() is not { IsIgnored: true } ? group : null;

    /// The outermost of those that are dirty places all below it.
    internal void RebuildIfDirty()
    {
        if (GroupAbove(Transform) is { _isDirty: true }) return;
        if (_isDirty && !IsDestroyed && IsRunning) Host.Guard(this, static group => group.Rebuild());
        _isDirty = false;
    }

    /// Places everything below at once, for whoever needs the sizes now.
    public void Rebuild()
    {
        _isDirty = true;
        Measure(0);
        Arrange(0);
        Measure(1);
        Arrange(1);
    }

    private void Settle()
    {
        if (!_isDirty) return;
        Measure(0);
        Measure(1);
    }

    private void Measure(int axis)
    {
        if (!_isDirty) return;
        Gather();
        var wishes = _wishes[axis];
        wishes.Clear();
        foreach (var child in _placed)
        {
            if (child.Object.Get<LayoutGroup>() is { IsRunning: true } inner) inner.Measure(axis);
            wishes.Add(WishOf(child, axis));
        }
        _axis = axis;
        var (least, preferred) = Sum(axis);
        float padding = axis == 0 ? _padding.X + _padding.Z : _padding.Y + _padding.W;
        (_least[axis], _preferred[axis]) = (least + padding, preferred + padding);
        if (!(axis == 0 ? _fitsWidth : _fitsHeight) || GroupAbove(Transform) is not null) return;
        if (axis == 0) Rect.SetWidth(_preferred.X);
        else Rect.SetHeight(_preferred.Y);
    }

    private void Arrange(int axis)
    {
        float size = Rect.Size[axis];
        if (!_isDirty && _arranged[axis] == size) return;
        if (!_isDirty)
        {
            // Only the room has changed: the wishes still hold, but for texts that now wrap elsewhere.
            _isDirty = true;
            Measure(axis);
        }
        (_arranged[axis], _axis) = (size, axis);
        Arrange(axis, size);
        foreach (var child in _placed)
            if (child.Object.Get<LayoutGroup>() is { IsRunning: true } inner) inner.Arrange(axis);
        if (axis == 1) _isDirty = false;
    }

    private void Gather()
    {
        _placed.Clear();
        var children = Transform.Children;
        for (int i = 0; i < children.Count; i++)
            if (children[i] is UiRect rect && rect.Object.IsActive && rect.Object.Get<LayoutElement>() is not { IsIgnored: true }) _placed.Add(rect);
    }

    /// Its own wish, that of its content, or else the size it has by itself.
    private Wish WishOf(UiRect child, int axis)
    {
        var (element, content) = (child.Object.Get<LayoutElement>(), ContentOf(child.Object));
        float least = element?.Minimum[axis] ?? -1, preferred = element?.Preferred[axis] ?? -1, flexible = element?.Flexible[axis] ?? -1;
        if (least < 0) least = MathF.Max(0, content?.Minimum[axis] ?? 0);
        if (child.Size[axis] != child.Given[axis]) child.Own[axis] = child.Size[axis];
        if (preferred < 0) preferred = content is null ? child.Own[axis] : content.Preferred[axis];
        if (flexible < 0) flexible = MathF.Max(0, content?.Flexible[axis] ?? 0);
        return new Wish(child, least, MathF.Max(least, preferred), flexible);
    }

    private static ILayoutElement? ContentOf(SceneObject child)
    {
        for (int i = 0; i < child.Components.Count; i++)
            if (child.Components[i] is ILayoutElement content && child.Components[i].IsRunning) return content;
        return null;
    }

    /// The room that the children take together, without padding.
    protected abstract (float Least, float Preferred) Sum(int axis);

    protected abstract void Arrange(int axis, float size);

    /// Puts a child so that its lower left corner is `corner` away from that of this rectangle.
    protected static void Put(UiRect child, int axis, float corner, float size)
    {
        var (min, max) = (child.AnchorMin, child.AnchorMax);
        if (min[axis] != 0 || max[axis] != 0)
        {
            min[axis] = max[axis] = 0;
            (child.AnchorMin, child.AnchorMax) = (min, max);
        }
        var (delta, place) = (child.SizeDelta, child.AnchoredPosition);
        delta[axis] = size;
        place[axis] = corner + size * child.Pivot[axis];
        child.Given[axis] = size;
        (child.SizeDelta, child.AnchoredPosition) = (delta, place);
    }
}
