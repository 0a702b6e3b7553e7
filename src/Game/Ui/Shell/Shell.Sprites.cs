/*
 * Loads sprites by address, at once or in the background, and remembers them for the next request.
 * Handles fall in two groups: those of single loads, dropped when the active scene changes, and
 * the cache's own, held until ForgetSprites. An image first asks the cache; on a miss LoadSprite
 * fetches the picture, Remember adds the cache's claim, and the callback puts it on the image.
 */
using Engine.Ui;

namespace Game.Floor;

/// Puts pictures on images by their address.
public abstract partial class Shell
{
    private const float SpriteFadeTime = 0.15f;      // seconds

    // The cache has claims of its own: what it hands out is there, whoever else has let go.
    private readonly Dictionary<string, AssetHandle<Sprite>> _spriteCache = [];
    /// <summary>
    /// Claims of loads that were not told to release themselves; ReleaseAssets drops them all
    /// together.
    /// </summary>
    private readonly List<AssetHandle> _asyncOperationHandles = [];

    /// <summary>
    /// The callback runs only on success; a missing sprite is reported instead.
    /// </summary>
    public void LoadSprite(string id, Action<Sprite?>? onSpriteLoaded, bool releaseAfterLoad = false)
    {
        var load = Engine.Assets.Load<Sprite>(id);
        if (!releaseAfterLoad) _asyncOperationHandles.Add(load);
        load.Completed += _ =>
        {
            if (load.Result is { } sprite)
            {
                // Before the release below, so the cache's claim is in place when this load's own
                // claim goes.
                Remember(id);
                onSpriteLoaded?.Invoke(sprite);
            }
            else ReportMissingSprite(id, load.Error);
            if (releaseAfterLoad) load.Release();
        };
    }

    /// Hidden until its picture is there, then faded in.
    public void LoadSpriteFromAddress(Image image, string id, Action? completed = null, bool releaseAfterLoad = false)
    {
        if (Cached(id) is { } known)
        {
            (image.Sprite, image.Alpha) = (known, 1);
            completed?.Invoke();
            return;
        }
        // Stays at zero if the load fails, as the callback is not called then.
        image.Alpha = 0;
        LoadSprite(id, sprite =>
        {
            // The image may have been destroyed during the load; then completed is not called
            // either.
            if (sprite is null || !image.Exists()) return;
            image.Sprite = sprite;
            if (image.IsRunning) image.FadeTo(1, SpriteFadeTime);
            else image.Alpha = 1;
            completed?.Invoke();
        }, releaseAfterLoad);
    }

    /// Holds up the frame until the picture is there.
    public Sprite? LoadSpriteBlocking(string id)
    {
        if (Cached(id) is { } known) return known;
        var load = Engine.Assets.LoadNow<Sprite>(id);
        _asyncOperationHandles.Add(load);
        if (load.Result is null) ReportMissingSprite(id, load.Error);
        else Remember(id);
        return load.Result;
    }

    /// <summary>
    /// A remembered sprite that has been destroyed counts as a miss and is loaded again.
    /// </summary>
    private Sprite? Cached(string id) => _spriteCache.GetValueOrDefault(id)?.Result is { } sprite && sprite.Exists() ? sprite : null;

    private void Remember(string id)
    {
        // One claim for each address: when two loads of the same id finish, the second gives back
        // the first one's handle before storing its own.
        if (_spriteCache.TryGetValue(id, out var known)) known.Release();
        _spriteCache[id] = Engine.Assets.LoadNow<Sprite>(id);
    }

    private static void ReportMissingSprite(string id, Exception? error) =>
        ErrorBroker.SilentClientError(ErrorBroker.ClientErrorCode.ResourceError, $"Unable to load sprite {id}", error);

    public void ReleaseAssets()
    {
        foreach (var handle in _asyncOperationHandles) handle.Release();
        _asyncOperationHandles.Clear();
    }

    protected void OnChangedActiveScene_SpriteLoader(Scene current, Scene next) => ReleaseAssets();

    protected void ForgetSprites()
    {
        ReleaseAssets();
        foreach (var handle in _spriteCache.Values) handle.Release();
        _spriteCache.Clear();
    }
}
