using System.Globalization;
using System.Text.Json;
using Engine;
using Proto.Tiled;
using PropertyType = Proto.Tiled.Properties.Types.Type;

namespace LocalBackend.Maps;

/// Turns the text of a room into the map that the client reads.
internal sealed class MapWriter(MapText text, string file)
{
    private const uint FlippedX = 1u << 31, FlippedY = 1u << 30, Turned = 1u << 29;

    private readonly Map _map = new() { TileWidth = (uint)text.TileSize, TileHeight = (uint)text.TileSize, PropertyPool = { new Properties() } };
    private readonly Dictionary<string, (uint Gid, TileText Tile)> _tiles = [];

    public Map Write()
    {
        var rows = text.Layers.Select(layer => layer.Rows).OfType<string[]>().FirstOrDefault()
            ?? throw Fault("Layers", "needs one with Rows: they give the size of the map.");
        (_map.Height, _map.Width) = ((uint)rows.Length, (uint)rows.Max(row => row.Length));
        CollectNames();
        _map.Properties = Add(text.Properties, null, "Properties");

        uint next = 1;
        foreach (var set in text.TileSets) next = AddTileSet(set, next);
        foreach (var layer in text.Layers) AddLayer(layer);
        return _map;
    }

    /// Names are found by halving, so the index lists them in order.
    private void CollectNames()
    {
        var all = new[] { text.Properties }
            .Concat(text.TileSets.SelectMany(set => set.Tiles.Values.Select(tile => tile.Properties).Append(set.Properties)))
            .Concat(text.Layers.SelectMany(layer => (layer.Objects ?? []).Select(obj => obj.Properties).Append(layer.Properties)));
        _map.PropertyNamePool.AddRange(all.SelectMany(properties => properties.Keys).Distinct().Order(StringComparer.Ordinal));
        for (uint i = 0; i < _map.PropertyNamePool.Count; i++) _map.PropertyNamePoolIndex.Add(i);
    }

    /// The index of the record; 0 for none.
    private uint Add(Dictionary<string, JsonElement> properties, string? color, string entry)
    {
        if (properties.Count == 0 && color is null) return 0;
        var record = new Properties { Color = ColorOf(color, entry) };
        foreach (var (name, value) in properties.OrderBy(property => property.Key, StringComparer.Ordinal))
        {
            var (type, raw) = value.ValueKind switch
            {
                JsonValueKind.True or JsonValueKind.False => (PropertyType.Bool, value.GetBoolean() ? 1L : 0),
                JsonValueKind.String => (PropertyType.String, TextOf(value.GetString()!)),
                // "1" is a whole number and "1.0" is not, as the reader of the property asks for one or the other.
                JsonValueKind.Number when value.TryGetInt32(out int whole) && !value.GetRawText().Contains('.') => (PropertyType.Int, whole),
                JsonValueKind.Number => (PropertyType.Float, BitConverter.SingleToInt32Bits(value.GetSingle())),
                _ => throw Fault($"{entry}.{name}", $"{value.GetRawText()} should be a number, a text, true or false."),
            };
            record.Names.Add((uint)_map.PropertyNamePool.IndexOf(name));
            record.Types_.Add(type);
            record.Values.Add(raw);
        }
        _map.PropertyPool.Add(record);
        return (uint)_map.PropertyPool.Count - 1;
    }

    private long TextOf(string value)
    {
        int known = _map.PropertyValuePool.IndexOf(value);
        if (known >= 0) return known;
        _map.PropertyValuePool.Add(value);
        return _map.PropertyValuePool.Count - 1;
    }

    private uint ColorOf(string? color, string entry)
    {
        if (color is null) return 0;
        if (!Color.TryParse(color, out var parsed)) throw Fault($"{entry}.Color", $"\"{color}\" is no colour like #FF8800.");
        Color32 c = parsed;
        return (uint)(c.A << 24 | c.R << 16 | c.G << 8 | c.B);
    }

    private uint AddTileSet(TileSetText set, uint first)
    {
        var made = new TileSet { FirstGid = first, MaxTileId = (uint)Math.Max(0, set.Tiles.Count - 1),
            Properties = Add(set.Properties, null, "TileSets.Properties") };
        foreach (var (name, tile) in set.Tiles)
        {
            uint id = (uint)made.Tiles.Count;
            uint flips = (tile.FlipX ? FlippedX : 0) | (tile.FlipY ? FlippedY : 0) | (tile.Turned ? Turned : 0);
            if (!_tiles.TryAdd(name, (first + id | flips, tile))) throw Fault("TileSets.Tiles", $"\"{name}\" stands there twice.");
            var drawn = new Tile
            {
                Id = id, Type = tile.Type ?? "", Width = tile.Width, Height = tile.Height, Properties = Add(tile.Properties, tile.Color, $"Tiles.{name}"),
                Source = tile.Sprite is null
                    ? null : new TileSource { Atlas = tile.Atlas ?? throw Fault($"Tiles.{name}.Atlas", "is missing."), Sprite = tile.Sprite },
            };
            if (tile.Pivot is { } pivot)
                drawn.Objects.Add(pivot is [var x, var y]
                    ? new Proto.Tiled.Object { Type = "pivot", X = x, Y = y } : throw Fault($"Tiles.{name}.Pivot", "should be two numbers such as [50, 80]."));
            made.Tiles.Add(drawn);
        }
        _map.TileSets.Add(made);
        return first + (uint)set.Tiles.Count;
    }

    private void AddLayer(LayerText layer)
    {
        var made = new LayerOrObjectGroup { Id = (uint)_map.Layers.Count + 1, Name = layer.Name, Visible = true,
            Properties = Add(layer.Properties, layer.Color, $"Layers.{layer.Name}") };
        if (layer.Rows is { } rows)
        {
            if (rows.Length != _map.Height) throw Fault($"Layers.{layer.Name}.Rows", $"has {rows.Length} rows; the first layer has {_map.Height}.");
            made.TileLayer = new TileLayer();
            foreach (var row in rows)
                foreach (char letter in row.PadRight((int)_map.Width)[..(int)_map.Width])
                    made.TileLayer.Tiles.Add(letter == ' ' ? 0 : Find(letter.ToString(), layer).Gid);
        }
        else
        {
            made.ObjectGroup = new ObjectGroup();
            foreach (var obj in layer.Objects ?? []) made.ObjectGroup.Objects.Add(Write(obj, layer, (uint)made.ObjectGroup.Objects.Count + 1));
        }
        _map.Layers.Add(made);
    }

    private Proto.Tiled.Object Write(ObjectText obj, LayerText layer, uint id)
    {
        var (gid, tile) = Find(obj.Tile, layer);
        string entry = $"Layers.{layer.Name}.Objects[{id - 1}]";
        return new Proto.Tiled.Object
        {
            Id = id, Name = obj.Name, Gid = gid ^ (obj.FlipX ? FlippedX : 0) ^ (obj.FlipY ? FlippedY : 0), X = obj.X, Y = obj.Y,
            Width = obj.Width > 0 ? obj.Width : tile.Width, Height = obj.Height > 0 ? obj.Height : tile.Height, Rotation = obj.Rotation,
            PropertyColor = ColorOf(obj.Color, entry), Properties = Add(obj.Properties, null, entry),
        };
    }

    private (uint Gid, TileText Tile) Find(string name, LayerText layer) =>
        _tiles.TryGetValue(name, out var tile)
            ? tile : throw Fault($"Layers.{layer.Name}", $"\"{name}\" is no tile{Spelling.DidYouMean(Spelling.Nearest(name, _tiles.Keys))}");

    private InvalidDataException Fault(string entry, string why) => new(string.Create(CultureInfo.InvariantCulture, $"{file}: {entry} {why}"));
}
