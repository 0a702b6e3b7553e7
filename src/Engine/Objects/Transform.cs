/*
 * Keeps a tree of placements and works out world matrices only when somebody asks. A changed local
 * value calls MarkStale, which marks this and what hangs below; ToWorld then rebuilds on top of
 * the parent's matrix, and ToLocal inverts the result. Below a stale transform everything is stale
 * too, which lets MarkStale stop early. Parent must agree with the list this stands in, the
 * parent's children or the scene's RootTransforms, so moves go through SetParent, Join and Detach.
 */
namespace Engine;

/// Where an object is: position, turn and scale in its parent, and the parent itself.
public class Transform : EngineObject
{
    private readonly List<Transform> _children = [];
    private Vector3 _localPosition;
    private Quaternion _localRotation = Quaternion.Identity;
    private Vector3 _localScale = Vector3.One;
    private Matrix _toWorld = Matrix.Identity;
    private Matrix _toLocal = Matrix.Identity;
    private bool _stale = true;
    private bool _inverseStale = true;

    internal SortingGroup? Group;

    internal Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }
    public Transform? Parent { get; private set; }

    public ChildList Children => new(_children);

    /// Grows whenever the placement in the world may have changed: who keeps results compares it.
    public int Version { get; private set; }

    [NotAuthored]
    public override string Name { get => Object.Name; set => Object.Name = value; }

    public virtual Vector3 LocalPosition
    {
        get => _localPosition;
        // A value that is the Same leaves Version alone, so results kept by it stay good.
        set { if (!_localPosition.Same(value)) { _localPosition = value; MarkStale(); } }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set { if (!_localRotation.Same(value)) { _localRotation = value; MarkStale(); } }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set { if (!_localScale.Same(value)) { _localScale = value; MarkStale(); } }
    }

    public Vector3 LocalAngles { get => _localRotation.EulerAngles; set => LocalRotation = Quaternion.Euler(value.X, value.Y, value.Z); }

    public Vector3 Position
    {
        get => ToWorld.Position;
        // Goes through the parent's inverse, not this one's own, because LocalPosition is measured
        // in the parent's space.
        set => LocalPosition = Parent is null ? value : Parent.ToLocal.MultiplyPoint(value);
    }

    public Quaternion Rotation
    {
        // Multiplied up the parents on each read, without the matrices, so scale can't bend it.
        // The setter takes the parent's turn off again: 90 degrees wanted below a parent turned by
        // 30 about the same axis leaves 60.
        get => Parent is null ? _localRotation : Parent.Rotation * _localRotation;
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    public Vector3 Angles { get => Rotation.EulerAngles; set => Rotation = Quaternion.Euler(value.X, value.Y, value.Z); }

    /// The scale in the world; only a close answer below turned and unevenly scaled parents.
    public Vector3 WorldScale
    {
        get
        {
            // Measures how long each unit axis comes out in the world. A length has no sign, so -2
            // reads as 2.
            var m = ToWorld;
            return new Vector3(m.MultiplyVector(Vector3.Right).Length, m.MultiplyVector(Vector3.Up).Length, m.MultiplyVector(Vector3.Forward).Length);
        }
    }

    public Vector3 Right => Rotation * Vector3.Right;
    public Vector3 Up => Rotation * Vector3.Up;
    public Vector3 Forward => Rotation * Vector3.Forward;

    public ref readonly Matrix ToWorld
    {
        get
        {
            if (_stale)
            {
                // Asks the property, not the field, for the position: UiRect overrides it and
                // leaves the field unused.
                var local = Matrix.TRS(LocalPosition, _localRotation, _localScale);
                // The parent's matrix stands on the left, so a point passes through the local one
                // first. Asking for it also refreshes stale parents on the way up.
                _toWorld = Parent is null ? local : Parent.ToWorld * local;
                _stale = false;
                _inverseStale = true;
            }
            return ref _toWorld;
        }
    }

    public ref readonly Matrix ToLocal
    {
        get
        {
            if (_stale || _inverseStale)
            {
                // ToWorld may rebuild here and set _inverseStale itself, so the flag is cleared
                // only afterwards.
                _toLocal = ToWorld.Inverse;
                _inverseStale = false;
            }
            return ref _toLocal;
        }
    }

    public Vector3 PointToWorld(Vector3 local) => ToWorld.MultiplyPoint(local);
    public Vector3 PointToLocal(Vector3 world) => ToLocal.MultiplyPoint(world);
    public Vector3 VectorToWorld(Vector3 local) => ToWorld.MultiplyVector(local);
    public Vector3 VectorToLocal(Vector3 world) => ToLocal.MultiplyVector(world);

    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            if (IsDestroyed) return;
            var siblings = Siblings;
            siblings.Remove(this);
            // Count is read after the removal, so it means the last place: of three siblings, the
            // first one set to 5 is clamped to 2 and ends up last.
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent?.OnChildrenChanged();
        }
    }

    private List<Transform> Siblings => Parent?._children ?? Object.Scene.RootTransforms;

    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (parent == Parent || IsDestroyed) return;      // what is gone stays with what it goes with
        for (var at = parent; at is not null; at = at.Parent)
            if (at == this) throw new InvalidOperationException($"{Name} can't become a child of its own descendant {parent!.Name}.");

        // Read before Detach, as the same properties answer for the new parent once Parent
        // changes. That goes for Depth as well.
        var (place, turn, scale) = keepWorld ? (ToWorld.Position, Rotation, WorldScale) : default;
        int depth = Depth;
        Detach();
        Parent = parent;
        if (parent is null) Object.Scene.RootTransforms.Add(this);
        else parent._children.Add(this);
        if (parent is not null && parent.Object.Scene != Object.Scene) Object.MoveTo(parent.Object.Scene);
        // Forced, so that Version grows on the whole subtree even if this was stale already and
        // the walk would have ended here.
        MarkStale(force: true);
        OnMoved();

        if (keepWorld)
        {
            // The world setters read Parent, so they have to run after it is replaced.
            Position = place;
            Rotation = turn;
            var outer = parent?.WorldScale ?? Vector3.One;
            // A world scale of 2 below a parent of 4 becomes 0.5. On an axis that the parent
            // flattens to 0 the result is 0, not infinity.
            LocalScale = new Vector3(Ratio(scale.X, outer.X), Ratio(scale.Y, outer.Y), Ratio(scale.Z, outer.Z));
        }
        parent?.OnChildrenChanged();
        Object.RefreshActivity();
        if (Depth != depth) Object.Relist();

        static float Ratio(float a, float b) => b == 0 ? 0 : a / b;
    }

    /// For a new object, which nothing knows yet.
    internal void Join(Transform parent)
    {
        // Needs no MarkStale, since a new transform starts stale. Nothing is removed from another
        // list, so one that already has a place must use SetParent.
        Parent = parent;
        parent._children.Add(this);
        parent.OnChildrenChanged();
    }

    private int Depth
    {
        get
        {
            int depth = 0;
            for (var at = Parent; at is not null; at = at.Parent) depth++;
            return depth;
        }
    }

    internal void Detach()
    {
        // Has to come before Parent is cleared, because Siblings picks the list by it. Afterwards
        // this is in no list until the caller adds it to one.
        Siblings.Remove(this);
        if (Parent is { } parent)
        {
            Parent = null;
            parent.OnChildrenChanged();
        }
    }

    /// A child by name, or by names joined by slashes.
    public Transform? Find(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
        {
            // Takes the first child of that name and never goes back: with two children "arm",
            // "arm/hand" looks only into the first.
            at = at._children.Find(child => child.Name == name);
            if (at is null) return null;
        }
        return at;
    }

    protected internal void MarkStale(bool force = false)
    {
        Version++;
        // Version has grown by now even if the walk ends here.
        if (_stale && !force) return;
        _stale = true;
        for (int i = 0; i < _children.Count; i++) _children[i].MarkStale(force);
    }

    /// Places this in its parent as another one is in its own.
    internal virtual void TakeOver(Transform other)
    {
        LocalPosition = other.LocalPosition;
        LocalRotation = other.LocalRotation;
        LocalScale = other.LocalScale;
    }

    /// It has another parent.
    protected internal virtual void OnMoved() { }
    /// Children came, went, changed places, or became active or inactive.
    protected internal virtual void OnChildrenChanged() { }
    /// <summary>
    /// Does nothing here; UiRect passes it on as OnChildrenChanged of its parent.
    /// </summary>
    protected internal virtual void OnActivity(bool active) { }
}
