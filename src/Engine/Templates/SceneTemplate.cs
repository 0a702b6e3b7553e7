namespace Engine;

/// The objects of a scene as they are authored.
public sealed class SceneTemplate : EngineObject
{
    private readonly List<SceneObject> _roots;

    internal SceneTemplate(string name, List<SceneObject> roots) => (Name, _roots) = (name, roots);

    public override string Name { get; set; }

    /// All objects stand before the first of them wakes, and who wakes first may keep the others asleep.
    internal void Fill(Scene scene)
    {
        var made = TreeCopy.Make(_roots, scene);
        for (int i = 0; i < made.Count; i++) made[i].Mark(_roots[i].ActiveSelf);
        foreach (var root in made) root.RefreshActivity();
    }

    internal void Free()
    {
        foreach (var root in _roots) root.Destroy();
    }
}

internal sealed class SceneTemplateLoader() : AssetLoader<SceneTemplate>(".scene")
{
    protected override object Read(AssetFile file) => new TreeReader(file).Read();

    protected override SceneTemplate Finish(AssetFile file, object read) => new(file.Address, new TreeBuilder(file).Build((List<ObjectText>)read));

    protected override void Free(SceneTemplate scene) => scene.Free();
}
