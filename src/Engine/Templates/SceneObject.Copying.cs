namespace Engine;

public sealed partial class SceneObject
{
    /// Keeps the template from being purged while this lives.
    internal Template? MadeFrom;

    /// Events of its components that were bound in a file.
    internal IReadOnlyList<Wire> Wires => _wires ?? [];
    private List<Wire>? _wires;

    internal void AddWire(Wire wire)
    {
        (_wires ??= []).Add(wire);
        wire.Connect();
    }

    /// Another object like this one with all below it, as it is authored: fields that are set, not what the game made of it since.
    public SceneObject Copy(Transform? parent = null, Action<SceneObject>? prepare = null)
    {
        var made = TreeCopy.Make(this, parent ?? Transform.Parent, Scene);
        prepare?.Invoke(made);
        made.ActiveSelf = ActiveSelf;
        return made;
    }
}
