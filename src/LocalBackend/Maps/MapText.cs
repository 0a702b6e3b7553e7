using System.Text.Json;

namespace LocalBackend.Maps;

/// A room as content/maps holds it: letters stand for tiles, rows are written from the top.
public sealed class MapText
{
    public int TileSize = 100;                                  // pixels
    public Dictionary<string, JsonElement> Properties = [];
    public TileSetText[] TileSets = [];
    public LayerText[] Layers = [];
}

public sealed class TileSetText
{
    public Dictionary<string, JsonElement> Properties = [];
    public Dictionary<string, TileText> Tiles = [];             // by the letter, or a name for objects
}

public sealed class TileText
{
    public string? Type, Atlas, Sprite;
    public uint Width = 100, Height = 100;
    public bool FlipX, FlipY, Turned;                           // Turned is for tiles in rows: columns become rows
    public int[]? Pivot;                                        // where an effect stands, in pixels from the upper left
    public string? Color;
    public Dictionary<string, JsonElement> Properties = [];
}

/// Rows of letters, with spaces where nothing is; or objects.
public sealed class LayerText
{
    public string Name = "";
    public string? Color;
    public Dictionary<string, JsonElement> Properties = [];
    public string[]? Rows;
    public ObjectText[]? Objects;
}

/// A picture that stands freely; its place is that of its lower left corner, in pixels from the upper left of the map.
public sealed class ObjectText
{
    public string Tile = "", Name = "";
    public int X, Y;
    public uint Width, Height;                                  // 0: as the tile
    public float Rotation;
    public bool FlipX, FlipY;
    public string? Color;
    public Dictionary<string, JsonElement> Properties = [];
}
