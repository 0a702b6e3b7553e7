namespace Engine.Figures;

using System.Numerics;
using System.Runtime.InteropServices;

/// A part of a room that is drawn in one go. The ground takes its light from the room's light map.
public sealed record RoomPart(SolidMesh Mesh, string? Pattern, bool IsGround);

/// The shine of a lamp, always facing the viewer.
public readonly record struct Glow(Engine.Vector3 At, Engine.Vector3 Colour, float Radius);

/// Where a battle takes place: floor, props, and the light between them. x to the right, y up, z towards the player.
public sealed class Room : EngineObject
{
    /// Figures are a little too large for their cells.
    public const float FigureSize = 1.2f;

    private readonly LightMap _map;

    internal Room(RoomText text, FigureLibrary library)
    {
        Name = text.Name;
        Light = new FigureLight(text.Light.From, text.Light.Sun * text.Light.Strength, text.Light.Shade, text.Light.Rim);
        (SkyTop, SkyBottom) = (Colour(text.Light.SkyTop), Colour(text.Light.SkyBottom));

        var builder = new RoomBuilder(text, library.Props);
        Glows = builder.Glows;
        _map = new LightMap(text.Light, builder.Lamps, builder.Solids.Where(solid => !solid.Flat).Select(solid => solid.Surface));
        GroundLight = _map.Paint();
        Parts = MakeParts(builder.Solids, library.Palette);
    }

    public override string Name { get; set; }
    public IReadOnlyList<RoomPart> Parts { get; }
    public IReadOnlyList<Glow> Glows { get; }
    public FigureLight Light { get; }
    public Color SkyTop { get; }
    public Color SkyBottom { get; }

    /// Half of the light on the ground, as a picture.
    public Color32[] GroundLight { get; }
    public static Vector2Int GroundLightSize => new(LightMap.Width, LightMap.Height);

    /// From x and z on the ground to a place in that picture: scale and offset.
    public static Engine.Vector4 GroundLightArea => LightMap.Area;

    /// The light on a figure that stands there.
    public Engine.Vector3 LightAt(Engine.Vector3 place) => _map.OnFigure(place);

    private List<RoomPart> MakeParts(List<RoomSolid> solids, Palette palette)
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
            if (!flat) BakeLight(mesh);
            parts.Add(new RoomPart(mesh.Build(), pattern, flat));
        }
        return parts;
    }

    /// Props have the light of lamps in their colours; only the ground takes it from the map.
    private void BakeLight(MeshBuilder mesh)
    {
        foreach (ref var vertex in CollectionsMarshal.AsSpan(mesh.Vertices))
            if (vertex.Finish != Finish.Glow) vertex.Colour *= _map.OnSurface(vertex.Position, vertex.Normal);
    }

    private static Color Colour(Vector3 colour) => new(colour.X, colour.Y, colour.Z);
}
