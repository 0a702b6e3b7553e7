namespace Engine;

public sealed partial class SceneObject
{
    /// Keeps the template from being purged while this lives.
    internal Template? MadeFrom;

    /// Another object like this one with all below it, as it is authored: fields that are set, not what the game made of it since.
    public SceneObject Copy(Transform? parent = null, Action<SceneObject>? prepare = null)
    {
        var made = TreeCopy.Make(this, parent ?? Transform.Parent, Scene);
        prepare?.Invoke(made);
        made.ActiveSelf = ActiveSelf;
        return made;
    }
}
