/*
 * Loads level atlases and finds single sprites in them, keeping load handles and found entries in
 * static state that all map loaders share. StartPreloadLevelSprites belongs before the loads of a
 * new level and ReleaseUnusedLevelSprites after them, because the handles added in between are the
 * new level's claims.
 */
using Proto.Tiled;

namespace Game.Battle;

/// The atlases of the level that is loading or played. Those of the last one stay until it is known which are still needed.
public static class TiledAssetBundle
{
    public const string Folder = "Levels/High/";

    /// <summary>
    /// The key is a pair of atlas and sprite name, compared by value. A null entry means the sprite
    /// was looked for and not found.
    /// </summary>
    private static readonly Dictionary<TileSource, LevelAtlasSprites.Entry?> _spriteCache = [];
    private static readonly LevelClaims _asyncOperationCache = new();

    public static void LoadAssetAtlasAsync(string levelAtlasSpritesName, Action<LevelAtlasSprites?> callback)
    {
        string address = $"{Folder}{levelAtlasSpritesName}.asset";
        EngineConsole.Warning("LoadAssetAtlasAsync " + address);
        RegisterLoader();
        LoadAssetAsync(address, callback);
    }

    internal static void RegisterLoader()
    {
        // Asking the store itself, and not a static flag, keeps repeated calls from adding a
        // second loader.
        if (!Host.Current.Part<AssetStore>().Loaders.Any(loader => loader is DataLoader<LevelAtlasSprites>))
            Engine.Assets.Register(new DataLoader<LevelAtlasSprites>(".asset"));
    }

    public static void LoadAssetAsync<T>(string key, Action<T?> callback) where T : class
    {
        var handle = Engine.Assets.Load<T>(key);
        _asyncOperationCache.Add(handle);
        handle.Completed += _ =>
        {
            // The callback runs after an error too, so a caller that counts its open loads still
            // comes down to zero.
            if (handle.Error is { } error) EngineConsole.Error($"Failed to load {key}: {error.Message}");
            callback(handle.Result);
        };
    }

    /// What is missing is remembered too, and told once.
    public static LevelAtlasSprites.Entry? GetSpriteEntry(LevelAtlasSprites atlasSprites, TileSource name)
    {
        if (_spriteCache.TryGetValue(name, out var known)) return known;
        // The first miss stores the whole atlas, so its other sprites are found without another
        // walk. Of two entries with one name, the later wins.
        foreach (var entry in atlasSprites.Sprites) _spriteCache[new TileSource { Atlas = name.Atlas, Sprite = entry.Name }] = entry;
        if (_spriteCache.TryGetValue(name, out var found)) return found;

        _spriteCache[name] = null;
        EngineConsole.Error($"Failed to find Sprite {name.Sprite} in LevelAtlasSprites {name.Atlas}");
        EngineConsole.Info(string.Join("\n", atlasSprites.Sprites.Select(entry => entry.Name)));
        return null;
    }

    public static void StartPreloadLevelSprites()
    {
        EngineConsole.Warning("StartPreloadLevelSprites");
        _asyncOperationCache.StartLevel();
        // Entries point into atlases that may be released soon, so they must not outlive the
        // level.
        _spriteCache.Clear();
    }

    public static void ReleaseUnusedLevelSprites()
    {
        EngineConsole.Warning("ReleaseUnusedLevelSprites");
        _asyncOperationCache.ReleaseBefore();
    }
}
