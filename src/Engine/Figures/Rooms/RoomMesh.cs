namespace Engine.Figures;

using System.Numerics;
using System.Runtime.InteropServices;

/// All of a room that takes long to work out.
internal sealed record RoomMesh(List<RoomPart> Parts, Glow[] Glows, Color32[] GroundLight)
{
    public static RoomMesh Make(RoomText text, FigureLibrary library)
    {
        var builder = new RoomBuilder(text, library.Props);
        var light = new LightMap(text.Light, builder.Lamps, builder.Solids.Concat(builder.Apart).Where(solid => !solid.Flat).Select(solid => solid.Surface));
        return new RoomMesh(MakeParts(builder.Solids, library.Palette, light), [.. builder.Glows], light.Paint());
    }

    private static List<RoomPart> MakeParts(List<RoomSolid> solids, Palette palette, LightMap light)
    {
        var groups = new Dictionary<(string? Pattern, bool Flat), MeshBuilder>();
        foreach (var solid in solids)
        {
            if (!groups.TryGetValue((solid.Pattern, solid.Flat), out var mesh)) groups[(solid.Pattern, solid.Flat)] = mesh = new MeshBuilder(palette);
            mesh.Add(solid.Surface, solid.Paint, solid.Line, pattern: solid.PlaceInPattern);
        }

        var shade = new ContactShade(reach: 38);
        foreach (var mesh in groups.Values) shade.AddCasters(mesh, [Matrix4x4.Identity]);
        var parts = new List<RoomPart>();
        foreach (var ((pattern, flat), mesh) in groups)
        {
            shade.Apply(mesh, [Matrix4x4.Identity], strength: 1.15f);
            if (!flat) BakeLight(mesh, light);
            parts.Add(new RoomPart(mesh.Build(), pattern, flat));
        }
        return parts;
    }

    /// Props have the light of lamps in their colours; only the ground takes it from the map.
    private static void BakeLight(MeshBuilder mesh, LightMap light)
    {
        foreach (ref var vertex in CollectionsMarshal.AsSpan(mesh.Vertices))
            if (vertex.Finish != Finish.Glow) vertex.Colour *= light.OnSurface(vertex.Position, vertex.Normal);
    }

    public void Write(BakedWriter writer)
    {
        writer.Value(Parts.Count);
        foreach (var part in Parts)
        {
            writer.Mesh(part.Mesh);
            writer.Values<char>(part.Pattern);
            writer.Value(part.IsGround);
        }
        writer.Values<Glow>(Glows);
        writer.Values<Color32>(GroundLight);
    }

    public static RoomMesh Read(BakedReader reader)
    {
        var parts = new List<RoomPart>();
        for (int left = reader.Value<int>(); left > 0; left--)
            parts.Add(new RoomPart(reader.Mesh(), reader.Values<char>() is { Length: > 0 } pattern ? new string(pattern) : null, reader.Value<bool>()));
        return new RoomMesh(parts, reader.Values<Glow>(), reader.Values<Color32>());
    }
}
