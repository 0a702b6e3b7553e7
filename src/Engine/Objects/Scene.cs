namespace Engine;

/// A tree of objects that is loaded and unloaded as one.
public sealed class Scene
{
    internal readonly List<Transform> RootTransforms = [];

    internal Scene(Host host, string name) => (Host, Name) = (host, name);

    public Host Host { get; }
    public string Name { get; }

    /// The address it was loaded from; its name when it was made by hand.
    public string Path => Source?.Address ?? Name;
    public bool IsLoaded { get; internal set; } = true;

    /// What it was loaded from, claimed as long as it stands.
    internal AssetHandle? Source;

    public IEnumerable<SceneObject> Roots => RootTransforms.Select(root => root.Object);

    internal void AddRoot(SceneObject root) => RootTransforms.Add(root.Transform);

    public override string ToString() => Name;
}
