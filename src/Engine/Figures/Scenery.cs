namespace Engine.Figures;

/// A thing that stands about: `figures/rooms/props[fir]`, x to the right and z towards the viewer.
public readonly record struct StandingProp(string Name, Vector2 At, float Turn, float Size);

/// What stands in a room without being a part of it: whoever shows the room draws it.
public sealed class Scenery(string name, StandingProp[] props) : EngineObject
{
    public override string Name { get; set; } = name;
    public IReadOnlyList<StandingProp> Props { get; } = props;
}

/// Loads what a room's file has `apart`, without the room.
internal sealed class SceneryLoader(FigureLibrary library) : AssetLoader<Scenery>(".json")
{
    /// The file is a room's.
    protected internal override bool IsFor(string address) => false;

    protected override object Read(AssetFile file)
    {
        var room = library.ReadRoom(file);
        return new Scenery(room.Name, [.. room.Apart.Select(static piece =>
            new StandingProp(piece.Prop, new Vector2(piece.At.X, piece.At.Z), piece.Turn, piece.Size.X))]);
    }
}
