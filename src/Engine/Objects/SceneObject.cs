namespace Engine;

/// A named thing in a scene: a place in the tree, a transform, and the components that make it do something.
public sealed partial class SceneObject : EngineObject
{
    private readonly List<Component> _components = [];
    private bool _activeSelf;

    public override string Name { get; set; }
    public int Layer { get; set; }
    public Transform Transform { get; }
    public Scene Scene { get; internal set; }
    public Host Host => Scene.Host;
    public IReadOnlyList<Component> Components => _components;

    /// Active itself and below active parents only.
    public bool IsActive { get; private set; }

    [Authored("Active")]
    public bool ActiveSelf
    {
        get => _activeSelf;
        set
        {
            if (_activeSelf == value) return;
            _activeSelf = value;
            RefreshActivity();
        }
    }

    public SceneObject(string name, Transform? parent = null, bool isRect = false, Scene? scene = null, bool active = true)
    {
        Name = name;
        Scene = parent?.Object.Scene ?? scene ?? Host.Current.Scenes.Active;
        Transform = isRect ? new UiRect(this) : new Transform(this);
        if (parent is not null) Transform.Join(parent);
        else Scene.AddRoot(this);
        _activeSelf = active;
        RefreshActivity();
    }

    /// Makes an object whose components wake up only when `build` has finished with it.
    public static SceneObject Build(string name, Transform? parent, Action<SceneObject> build, bool isRect = false, bool active = true)
    {
        var made = new SceneObject(name, parent, isRect, active: false);
        build(made);
        made.ActiveSelf = active;
        return made;
    }

    public T Add<T>(Action<T>? configure = null) where T : Component, new()
    {
        var component = new T();
        configure?.Invoke(component);
        Add(component);
        return component;
    }

    public void Add(Component component)
    {
        if (component.Object is not null) throw new InvalidOperationException($"{component} already belongs to an object.");
        component.Object = this;
        component.IsDestroyed = IsDestroyed;
        _components.Add(component);
        component.Refresh();
    }

    /// The interface is drawn and laid out without it from this frame on.
    internal void Forget(Component component)
    {
        _components.Remove(component);
        Transform.OnChildrenChanged();
        Transform.Parent?.OnChildrenChanged();
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found) return found;
        return Transform as T;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// The first match on this object or below, in the order of the tree.
    public T? GetInChildren<T>(bool inactiveToo = false) where T : class
    {
        if (!IsActive && !inactiveToo) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in Transform.Children)
            if (child.Object.GetInChildren<T>(inactiveToo) is { } found) return found;
        return null;
    }

    public T? GetInParents<T>(bool inactiveToo = false) where T : class
    {
        for (Transform? at = Transform; at is not null; at = at.Parent)
            if ((at.Object.IsActive || inactiveToo) && at.Object.Get<T>() is { } found) return found;
        return null;
    }

    public List<T> GetAllInChildren<T>(bool inactiveToo = false) where T : class
    {
        var found = new List<T>();
        GetAllInChildren(found, inactiveToo);
        return found;
    }

    public void GetAllInChildren<T>(List<T> found, bool inactiveToo = false) where T : class
    {
        if (!IsActive && !inactiveToo) return;
        if (Transform is T transform) found.Add(transform);
        foreach (var component in _components)
            if (component is T match) found.Add(match);
        foreach (var child in Transform.Children)
            child.Object.GetAllInChildren(found, inactiveToo);
    }

    /// The object and all below it are gone for `Exists` at once; their hooks run at the end of the frame.
    public void Destroy()
    {
        if (IsDestroyed) return;
        MarkDestroyed();
        Transform.Detach();
        Host.Bury(this);
    }

    private void MarkDestroyed()
    {
        IsDestroyed = true;
        Transform.IsDestroyed = true;
        foreach (var component in _components) component.MarkDestroyed();
        foreach (var child in Transform.Children) child.Object.MarkDestroyed();
    }

    internal void BuryTree()
    {
        IsDestroyed = Transform.IsDestroyed = true;      // also for what was put below it since
        IsActive = false;
        if (MadeFrom is { } template) template.Instances--;
        MadeFrom = null;
        foreach (var component in _components.ToArray()) component.Bury();
        foreach (var child in Transform.Children.ToArray()) child.Object.BuryTree();
    }

    /// Sets `ActiveSelf` before anything of it is felt; `RefreshActivity` follows.
    internal void Mark(bool active) => _activeSelf = active;

    internal void RefreshActivity()
    {
        bool active = _activeSelf && (Transform.Parent?.Object.IsActive ?? true) && !IsDestroyed;
        if (active == IsActive) return;
        IsActive = active;

        RefreshAll(_components, static component => component.Refresh());
        if (!active) Host.Routines.Leave(this);
        RefreshAll(Transform.Children, static child => child.Object.RefreshActivity());
        Transform.OnActivity(active);
    }

    /// Hooks may add and remove parts, change their order, or switch this object over again. After a change in the order
    /// all are looked at anew, so that none is missed; who is up to date already does nothing.
    private void RefreshAll<T>(IReadOnlyList<T> parts, Action<T> refresh) where T : class
    {
        bool active = IsActive;
        for (int i = 0; i < parts.Count && IsActive == active;)
        {
            var part = parts[i];
            refresh(part);
            i = i < parts.Count && parts[i] == part ? i + 1 : 0;
        }
    }

    /// Updates run from parents to children, so a new depth means a new place among them.
    internal void Relist()
    {
        for (int i = 0; i < _components.Count; i++) Host.Relist(_components[i]);
        foreach (var child in Transform.Children) child.Object.Relist();
    }

    internal void MoveTo(Scene scene)
    {
        Scene = scene;
        foreach (var child in Transform.Children) child.Object.MoveTo(scene);
    }

    internal void Resized()
    {
        for (int i = 0; i < _components.Count; i++)
            if (_components[i].WasCreated && !_components[i].IsDestroyed)
                Host.Guard(_components[i], static c => c.OnResized());
    }
}
