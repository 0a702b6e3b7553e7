namespace Engine.Figures;

/// Loads rooms: `figures/rooms/courtyard`.
internal sealed class RoomLoader(FigureLibrary library) : AssetLoader<Room>(".json")
{
    protected internal override bool IsFor(string address) =>
        address.StartsWith("figures/rooms/", StringComparison.Ordinal) && address != "figures/rooms/props.json";

    protected override object Read(AssetFile file) =>
        new Room(library.ReadRoom(file), library, new Baked(file.Address, file, library.FileOf("rooms/props"), library.FileOf("palette")));
}
