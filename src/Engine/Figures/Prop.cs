namespace Engine.Figures;

using System.Numerics;

/// A thing without joints: a plinth, whatever stands in rooms.
public sealed class Prop(string name, SolidMesh mesh) : EngineObject
{
    public override string Name { get; set; } = name;
    public SolidMesh Mesh { get; } = mesh;
}

/// Loads `figures/rooms/props[plinth rare]`.
internal sealed class PropLoader(FigureLibrary library) : AssetLoader<Prop>(".json")
{
    /// Only their parts are assets.
    protected internal override bool IsFor(string address) => false;

    protected override object Read(AssetFile file)
    {
        var props = library.Props;
        if (!props.TryGetValue(file.Part, out var solids))
            throw new AssetException($"{file.Address} has no \"{file.Part}\"{Spelling.DidYouMean(Spelling.Nearest(file.Part, props.Keys))}");

        var kept = new Baked(file.Address + file.Part, file, library.FileOf("palette"));
        return new Prop(file.Part, kept.Get(reader => reader.Mesh(), () => Make(solids), (writer, mesh) => writer.Mesh(mesh)));
    }

    private SolidMesh Make(SolidText[] solids)
    {
        var mesh = new MeshBuilder(library.Palette).Add(solids.Where(solid => solid.Light is null), new SolidMaker(2.4f));
        var shade = new ContactShade(reach: 16);
        shade.AddCasters(mesh, [Matrix4x4.Identity]);
        shade.Apply(mesh, [Matrix4x4.Identity]);
        return mesh.Build();
    }
}
