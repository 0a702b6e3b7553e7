namespace Engine;

/// An object with all below it, authored in a file, to be made as often as wanted.
public sealed class Template : EngineObject
{
    /// Instances keep the template, and the pictures that it brought, through purges.
    internal int Instances;

    internal Template(string name, SceneObject prototype) => (Name, Prototype) = (name, prototype);

    public override string Name { get; set; }

    /// Never wakes. Read authored values from it; what you change on it changes later instances.
    public SceneObject Prototype { get; }

    /// The components wake when all fields are set and `prepare` has run. Without a parent it stands in the active scene.
    public SceneObject Instantiate(Transform? parent = null, Action<SceneObject>? prepare = null)
    {
        var made = TreeCopy.Make(Prototype, parent);
        Instances++;
        made.MadeFrom = this;
        prepare?.Invoke(made);
        made.ActiveSelf = Prototype.ActiveSelf;
        return made;
    }

    /// An instance's component; fails when the template has none.
    public T Instantiate<T>(Transform? parent = null, Action<T>? prepare = null) where T : class
    {
        if (Prototype.Get<T>() is null) throw new InvalidOperationException($"{Name} has no {typeof(T).Name}.");
        return Instantiate(parent, prepare is null ? null : made => prepare(made.Get<T>()!)).Get<T>()!;
    }
}

internal sealed class TemplateLoader() : AssetLoader<Template>(".template")
{
    protected override object Read(AssetFile file)
    {
        var roots = new TreeReader(file).Read();
        return roots.Count == 1 ? roots : throw new AssetException($"content/{file.Address}: a template has one object at the top, not {roots.Count}.");
    }

    protected override Template Finish(AssetFile file, object read) => new(file.Address, new TreeBuilder(file).Build((List<ObjectText>)read)[0]);

    protected override void Free(Template template) => template.Prototype.Destroy();
}
