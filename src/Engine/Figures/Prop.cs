/*
 * Loads single props out of a shared JSON file, by the part named in the brackets of the address.
 * Read finds the solids in the library and asks Baked for their mesh, handing it Make for building
 * one. The prefix "coarse " picks a lower detail for the same solids.
 */
namespace Engine.Figures;

using System.Numerics;

/// A thing without joints: a plinth, whatever stands in rooms.
public sealed class Prop(string name, SolidMesh mesh) : EngineObject
{
    public override string Name { get; set; } = name;
    public SolidMesh Mesh { get; } = mesh;
}

/// Loads `figures/rooms/props[plinth rare]`, or `props[coarse slingshot fork]` for what is small on the screen.
internal sealed class PropLoader(FigureLibrary library) : AssetLoader<Prop>(".json")
{
    private const string Coarse = "coarse ";
    private const float FineDetail = 2.4f;

    /// Only their parts are assets.
    protected internal override bool IsFor(string address) => false;

    protected override object Read(AssetFile file)
    {
        var props = library.Props;
        bool isCoarse = file.Part.StartsWith(Coarse, StringComparison.Ordinal);
        string name = isCoarse ? file.Part[Coarse.Length..] : file.Part;
        if (!props.TryGetValue(name, out var solids))
            throw new AssetException($"{file.Address} has no \"{name}\"{Spelling.DidYouMean(Spelling.Nearest(name, props.Keys))}");

        // The key uses the whole part, prefix included, so that the coarse and the fine mesh of a
        // prop stay apart. The palette file is passed along because the mesh takes its colours
        // from there.
        var kept = new Baked(file.Address + file.Part, file, library.FileOf("palette"));
        return new Prop(name, kept.Get(reader => reader.Mesh(), () => Make(solids, isCoarse ? Figure.BattleDetail : FineDetail),
            (writer, mesh) => writer.Mesh(mesh)));
    }

    /// <summary>
    /// Solids with a Light get no geometry. The mesh casts contact shade on itself, with one
    /// identity matrix in place of joints, and this has to happen before Build.
    /// </summary>
    private SolidMesh Make(SolidText[] solids, float detail)
    {
        var mesh = new MeshBuilder(library.Palette).Add(solids.Where(solid => solid.Light is null), new SolidMaker(detail));
        var shade = new ContactShade(reach: 16);
        shade.AddCasters(mesh, [Matrix4x4.Identity]);
        shade.Apply(mesh, [Matrix4x4.Identity]);
        return mesh.Build();
    }
}
