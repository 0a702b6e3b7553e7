namespace Engine;

/// The scenes that are loaded, in the order they were loaded in.
public sealed partial class SceneList
{
    private readonly Host _host;
    private readonly List<Scene> _all = [];
    private int _replacements;      // scenes that took the place of all others

    internal SceneList(Host host)
    {
        _host = host;
        Lasting = new Scene(host, "Lasting");
        Active = Create("Start");
    }

    public IReadOnlyList<Scene> All => _all;
    public Scene Active { get; private set; }

    /// Home of the objects that survive every scene load.
    public Scene Lasting { get; }

    public event Action<Scene>? Loaded;
    public event Action<Scene>? Unloaded;
    public event Action<Scene, Scene>? ActiveChanged;

    public Scene Create(string name)
    {
        var scene = new Scene(_host, name);
        _all.Add(scene);
        Active ??= scene;
        return scene;
    }

    public Scene? Find(string name) => _all.Find(scene => scene.Name == name);

    public void SetActive(Scene scene)
    {
        if (scene == Active) return;
        var before = Active;
        Active = scene;
        ActiveChanged.Tell(before, scene);
    }

    /// The objects of the scene go at the end of the frame, as if each had been destroyed.
    public void Unload(Scene scene)
    {
        if (!_all.Remove(scene)) return;
        scene.IsLoaded = false;
        foreach (var root in scene.Roots.ToArray()) root.Destroy();
        if (Active == scene) SetActive(_all.Count > 0 ? _all[^1] : Create("Empty"));
        scene.Source?.Release();
        Unloaded.Tell(scene);
    }

    /// For whoever fills a scene: tells the listeners that it stands.
    public void Announce(Scene scene) => Loaded.Tell(scene);

    public void KeepThroughLoads(SceneObject kept) => Move(kept, Lasting);

    /// Makes the object the last root of a scene. It keeps its place in the world.
    public void Move(SceneObject moved, Scene to)
    {
        if (moved.IsDestroyed) return;
        moved.Transform.SetParent(null);
        moved.Scene.RootTransforms.Remove(moved.Transform);
        moved.MoveTo(to);
        to.AddRoot(moved);
    }

    /// Over all loaded scenes, in load order and then in the order of the tree. Every frame, ask `Host.Running` instead.
    public List<T> FindAll<T>(bool inactiveToo = false) where T : class
    {
        var found = new List<T>();
        foreach (var scene in _all.Append(Lasting))
            foreach (var root in scene.RootTransforms)
                root.Object.GetAllInChildren(found, inactiveToo);
        return found;
    }

    public T? FindFirst<T>(bool inactiveToo = false) where T : class
    {
        foreach (var scene in _all.Append(Lasting))
            foreach (var root in scene.RootTransforms)
                if (root.Object.GetInChildren<T>(inactiveToo) is { } found) return found;
        return null;
    }
}
