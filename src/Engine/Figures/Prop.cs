namespace Engine.Figures;

using System.Numerics;

/// A thing without joints: an effect, a plinth, whatever stands in rooms.
public sealed class Prop(string name, SolidMesh mesh) : EngineObject
{
    public override string Name { get; set; } = name;
    public SolidMesh Mesh { get; } = mesh;
}

/// Loads `figures/effects[hit star]` and `figures/rooms/props[plinth rare]`.
internal sealed class PropLoader(FigureLibrary library) : AssetLoader<Prop>(".json")
{
    /// Only their parts are assets.
    protected internal override bool IsFor(string address) => false;

    protected override object Read(AssetFile file)
    {
        bool isEffect = file.Address.EndsWith("effects.json");
        var props = isEffect ? library.Effects : library.Props;
        if (!props.TryGetValue(file.Part, out var solids))
            throw new AssetException($"{file.Address} has no \"{file.Part}\"{Spelling.DidYouMean(Spelling.Nearest(file.Part, props.Keys))}");

        var kept = new Baked(file.Address + file.Part, file, library.FileOf("palette"));
        return new Prop(file.Part, kept.Get(reader => reader.Mesh(), () => Make(solids, isEffect), (writer, mesh) => writer.Mesh(mesh)));
    }

    private SolidMesh Make(SolidText[] solids, bool isEffect)
    {
        var mesh = new MeshBuilder(library.Palette).Add(solids.Where(solid => solid.Light is null), new SolidMaker(isEffect ? 1 : 2.4f));
        if (!isEffect)
        {
            var shade = new ContactShade(reach: 16);
            shade.AddCasters(mesh, [Matrix4x4.Identity]);
            shade.Apply(mesh, [Matrix4x4.Identity]);
        }
        return mesh.Build();
    }
}
