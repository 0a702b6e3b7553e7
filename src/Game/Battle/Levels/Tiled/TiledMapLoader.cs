/*
 * CreateMap is a coroutine that runs the whole build: fetch, decode, tile table, atlases, map
 * node, then layers. Each step fills fields that the next one reads, so the order is fixed, and
 * sprites must be loaded before meshes are made from them. BuildLayers walks the layers from the
 * bottom up, handing runs of tile layers to the tile builder and the others to the object builder.
 * Failures end up in Warnings: without data or with a faulty map the coroutine stops and Map stays
 * null, while a missing atlas only leaves its tiles undrawn.
 */
using System.Collections;
using Game.Backend;
using Game.Floor;
using Proto.Tiled;

namespace Game.Battle;

/// Builds the backdrop of a room from a tile map of the map pack, a step a frame.
/// World units are 100 a tile, and rows count from the top in the map but from the bottom in the world.
public sealed partial class TiledMapLoader
{
    /// <summary>
    /// The three top bits of a gid are flags and the rest is the tile: 0x80000005 is tile 5,
    /// flipped horizontally.
    /// </summary>
    private const uint GidMask = 0x1FFFFFFF, FlippedHorizontally = 1u << 31, FlippedVertically = 1u << 30, FlippedDiagonally = 1u << 29;

    private readonly string _levelId;
    private readonly bool _buildMesh, _previewMode;
    private readonly List<string> _warnings = [];
    /// <summary>
    /// Keyed by gid without the flip flags, so go through TileOf, which masks them off.
    /// </summary>
    private readonly Dictionary<uint, Tile> _gidTiles = [];
    /// <summary>
    /// Atlas name to the tiles that wait for it, so each atlas is asked for once per map.
    /// </summary>
    private readonly Dictionary<string, List<Tile>> _assetLoaders = [];
    private readonly HashSet<uint> _unknownTiles = [];
    private byte[]? _data;
    /// <summary>
    /// Empty at first and not null, so that property lookups work before decoding.
    /// </summary>
    private Map _tiledMap = new();
    private TiledBackdrop _map = null!;
    private int _atlasesLoading;

    /// A tile with its set and picture.
    private sealed record Tile(Proto.Tiled.Tile ProtoTile, TileSet ProtoTileSet)
    {
        public LevelAtlasSprites.Entry? Sprite;
    }

    public TiledMapLoader(string levelId, bool buildMesh, bool previewMode) =>
        (_levelId, _buildMesh, _previewMode) = (levelId.Replace('\\', '/'), buildMesh, previewMode);

    /// A map that is at hand already, packed as in the map pack.
    public TiledMapLoader(string levelId, byte[] data, bool buildMesh, bool previewMode) : this(levelId, buildMesh, previewMode) => _data = data;

    /// None until it exists, and none for good when the map can't be had.
    public TiledBackdrop? Map => _map;
    public IReadOnlyList<string> Warnings => _warnings;
    private float LightOfFigures => GetFloat(_tiledMap, _tiledMap.Properties, "light", 0.8f);

    public IEnumerator CreateMap(Action<TiledBackdrop>? mapCreated)
    {
        yield return null;
        if (_data is null) yield return FetchData();
        // The callback is not called on this way out or after a failed decode; a caller must not
        // wait for it alone.
        if (_data is null) yield break;

        yield return null;
        if (!Decode(_data)) yield break;
        yield return null;
        FillTileTable();
        yield return null;
        LoadAtlases();
        while (_atlasesLoading > 0) yield return null;

        _map = SceneObject.Build("map", null, node =>
        {
            node.Layer = ObjectLayers.Tiled;
            node.Add<TiledBackdrop>(map => map.tileSize = new Vector2Int((int)_tiledMap.Width, (int)_tiledMap.Height));
        }).Get<TiledBackdrop>()!;
        // The map is handed over while still empty. Its layers follow in later frames, or not at
        // all without buildMesh.
        mapCreated?.Invoke(_map);
        yield return null;
        if (!_buildMesh) yield break;

        new SceneObject("Global Light", _map.Transform).Add<GlobalLight>(light => light.Intensity = LightOfFigures);
        yield return null;
        BuildLayers();
        yield return null;
    }

    /// From the pack, which may have to be brought first.
    private IEnumerator FetchData()
    {
        bool hasTried = false;
        // Without a player there is nothing to download with, and the pack is asked as it is.
        if (Rozaru.Player.Get() is { IsMapPakReady: false } player)
        {
            // A download already running is only waited for, and doesn't count as an attempt in
            // the warning.
            if (!player.IsDownloadingMapPak)
            {
                hasTried = true;
                yield return player.ReDownloadMapPak(false, false);
            }
            while (player.IsDownloadingMapPak) yield return null;
        }
        _data = MapPak.Instance.GetMapData(_levelId);
        if (_data is null) AddWarning("failed to load level {0}{1}", _levelId, hasTried ? " after attempted redownload of mappak" : "");
    }

    /// Maps come from outside: one that contradicts itself is not built.
    private bool Decode(byte[] data)
    {
        string? fault;
        try
        {
            _tiledMap = Proto.Tiled.Map.Parser.ParseFrom(CompressionTools.Inflate(data));
            // Reached only if unpacking and parsing succeed; errors in the data become a fault
            // text, while other exceptions pass through.
            fault = MapCheck.FindFault(_tiledMap);
        }
        catch (Exception error) when (error is InvalidDataException or Google.Protobuf.InvalidProtocolBufferException) { fault = error.Message; }
        if (fault is not null) AddWarning("failed to load level {0}: {1}", _levelId, fault);
        return fault is null;
    }

    private void FillTileTable()
    {
        var sets = _tiledMap.TileSets;
        // The first gid past the set. For the last set it comes from its highest tile id, in 64
        // bits so that the sum can't wrap.
        ulong limit = sets.Count == 0 ? 0 : (ulong)sets[^1].FirstGid + sets[^1].MaxTileId + 1;
        // Goes from the last set to the first, each ending where the next begins. The limit is
        // taken before i goes down.
        for (int i = sets.Count - 1; i >= 0; limit = sets[i].FirstGid, i--)
            foreach (var tile in sets[i].Tiles)
            {
                // With sets starting at 1 and 101, id 100 of the first would be gid 101 and is
                // left out. Stopping here relies on tiles being listed by rising id.
                if ((ulong)sets[i].FirstGid + tile.Id >= limit) break;
                var made = _gidTiles[sets[i].FirstGid + tile.Id] = new Tile(tile, sets[i]);
                if (tile.Source is { } source) _assetLoaders.GetOrAdd(source.Atlas, () => []).Add(made);
            }
    }

    private void LoadAtlases()
    {
        foreach (var (name, tiles) in _assetLoaders)
        {
            // Counted before the call, so the count is right even if the load completes at once.
            _atlasesLoading++;
            TiledAssetBundle.LoadAssetAtlasAsync(name, atlas =>
            {
                _atlasesLoading--;
                // The count is already down, so CreateMap goes on; these tiles keep a null Sprite.
                if (atlas is null) return;
                foreach (var tile in tiles)
                {
                    tile.Sprite = TiledAssetBundle.GetSpriteEntry(atlas, tile.ProtoTile.Source);
                    if (tile.Sprite is { Sprite.Texture: not null }) continue;
                    AddWarning("Unable to find sprite \"{0}\" from tileset \"{1}\"", tile.ProtoTile.Source.Sprite, name);
                    // An entry without a texture is treated like a missing one, so later code need
                    // only check the sprite.
                    tile.Sprite = null;
                }
            });
        }
    }

    private Tile? TileOf(uint gid) => _gidTiles.GetValueOrDefault(gid & GidMask);

    /// Neighbouring tile layers of one height are drawn together.
    private void BuildLayers()
    {
        // The open run starts at first, and -1 means none is open. Tile layers of heights 0, 0, 1
        // followed by an object layer give the runs 0 to 1 and 2 to 2, then objects of layer 3.
        int first = -1, height = 0;
        for (int i = 0; i < _tiledMap.Layers.Count; i++)
        {
            var layer = _tiledMap.Layers[i];
            bool isTiles = layer.TileLayer is not null;
            int own = GetInt(_tiledMap, layer.Properties, "layer", 0);
            if (first >= 0 && (!isTiles || own != height))
            {
                // The run is closed before the objects of layer i are built, which keeps the nodes
                // in layer order.
                BuildTilemapSceneObject(first, i - 1);
                first = -1;
            }
            if (isTiles && first < 0) (first, height) = (i, own);
            if (!isTiles) BuildDecalAndSceneObjects(i);
        }
        // A run that reaches the last layer has nothing after it to close it.
        if (first >= 0) BuildTilemapSceneObject(first, _tiledMap.Layers.Count - 1);
    }

    /// <summary>
    /// Formats with the invariant culture, so numbers read the same on every machine, then both
    /// logs and keeps the text.
    /// </summary>
    public void AddWarning(string format, params object?[] args)
    {
        string warning = string.Format(System.Globalization.CultureInfo.InvariantCulture, format, args);
        EngineConsole.Warning("TiledMapLoader: " + warning);
        _warnings.Add(warning);
    }

    /// Names an object in warnings.
    public string GetObjDesc(Proto.Tiled.Object obj, LayerOrObjectGroup? layer)
    {
        string name = obj.Name.Length > 0 ? obj.Name : "NO_NAME", sprite = TileOf(obj.Gid)?.ProtoTile.Source?.Sprite ?? "none";
        return FormattableString.Invariant($"\"{name}\" (id: {obj.Id}) {sprite} at {obj.X},{obj.Y}") + (layer is null ? "" : $" in layer {layer.Name}");
    }
}
