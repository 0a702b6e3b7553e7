namespace Engine.Figures;

using System.Numerics;

/// A part of a room that is drawn in one go. The ground takes its light from the room's light map.
public sealed record RoomPart(SolidMesh Mesh, string? Pattern, bool IsGround);

/// The shine of a lamp, always facing the viewer.
public readonly record struct Glow(Engine.Vector3 At, Engine.Vector3 Colour, float Radius);

/// Where a battle takes place: floor, props, and the light between them. x to the right, y up, z towards the player.
public sealed class Room : EngineObject
{
    /// Figures are a little too large for their cells.
    public const float FigureSize = 1.2f;

    internal Room(RoomText text, FigureLibrary library, Baked kept)
    {
        Name = text.Name;
        Light = new FigureLight(text.Light.From, text.Light.Sun * text.Light.Strength, text.Light.Shade, text.Light.Rim);
        GroundLightArea = LightMap.AreaOf(text.Light);
        (SkyTop, SkyBottom) = (Colour(text.Light.SkyTop), Colour(text.Light.SkyBottom));
        (Parts, Glows, GroundLight) = kept.Get(RoomMesh.Read, () => RoomMesh.Make(text, library), (writer, mesh) => mesh.Write(writer));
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
    public Engine.Vector4 GroundLightArea { get; }

    /// The light on a figure that stands there. It takes on less colour than the ground under it, and is never darker than two thirds.
    public Engine.Vector3 LightAt(Engine.Vector3 place)
    {
        int x = Math.Clamp((int)((place.X * GroundLightArea.X + GroundLightArea.Z) * LightMap.Width), 0, LightMap.Width - 1);
        int y = Math.Clamp((int)((place.Z * GroundLightArea.Y + GroundLightArea.W) * LightMap.Height), 0, LightMap.Height - 1);
        var half = GroundLight[y * LightMap.Width + x];
        var ground = new Vector3(half.R, half.G, half.B) * 2 / 255;
        float brightness = Vector3.Dot(ground, new Vector3(0.30f, 0.59f, 0.11f));
        return Vector3.Lerp(ground, new Vector3(0.68f + 0.35f * brightness), 0.6f);
    }

    private static Color Colour(Vector3 colour) => new(colour.X, colour.Y, colour.Z);
}
