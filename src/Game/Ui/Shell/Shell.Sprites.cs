using System.Collections;
using Engine.Ui;
using Game.Ui;
using Proto.Vantor;

namespace Game.Floor;

/// Puts pictures on images by their address.
public abstract partial class Shell
{
    private const float SpriteFadeTime = 0.15f;      // seconds

    // The cache has claims of its own: what it hands out is there, whoever else has let go.
    private readonly Dictionary<string, AssetHandle<Sprite>> _spriteCache = [];
    private readonly List<AssetHandle> _asyncOperationHandles = [];

    public void LoadSprite(string id, Action<Sprite?>? onSpriteLoaded, bool releaseAfterLoad = false)
    {
        var load = Engine.Assets.Load<Sprite>(id);
        if (!releaseAfterLoad) _asyncOperationHandles.Add(load);
        load.Completed += _ =>
        {
            if (load.Result is { } sprite)
            {
                Remember(id);
                onSpriteLoaded?.Invoke(sprite);
            }
            else ReportMissingSprite(id, load.Error);
            if (releaseAfterLoad) load.Release();
        };
    }

    public void LoadSpriteFromAddress(SpriteRenderer spriteRenderer, string id, Action? completed = null, bool releaseAfterLoad = false)
    {
        if (Cached(id) is { } known)
        {
            spriteRenderer.Sprite = known;
            completed?.Invoke();
            return;
        }
        LoadSprite(id, sprite =>
        {
            if (sprite is null || !spriteRenderer.Exists()) return;
            spriteRenderer.Sprite = sprite;
            completed?.Invoke();
        }, releaseAfterLoad);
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
        image.Alpha = 0;
        LoadSprite(id, sprite =>
        {
            if (sprite is null || !image.Exists()) return;
            image.Sprite = sprite;
            if (image.IsRunning) image.FadeTo(1, SpriteFadeTime);
            else image.Alpha = 1;
            completed?.Invoke();
        }, releaseAfterLoad);
    }

    public void LoadSpriteFromAddress(SpriteRenderer spriteRenderer, SpriteRef spriteRef, Action? completed = null, bool releaseAfterLoad = false) =>
        LoadSpriteFromAddress(spriteRenderer, spriteRef.Address, completed, releaseAfterLoad);
    public void LoadSpriteFromAddress(Image image, SpriteRef spriteRef, Action? completed = null, bool releaseAfterLoad = false) =>
        LoadSpriteFromAddress(image, spriteRef.Address, completed, releaseAfterLoad);
    public void LoadSpriteFromAddress(Image image, AssetReference reference, Action? completed = null, bool releaseAfterLoad = false) =>
        LoadSpriteFromAddress(image, reference.Address, completed, releaseAfterLoad);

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

    /// A picture whose colours and transparency are two files.
    public void LoadSplitAlphaImageFromAddress(Image image, string imageName, Action<bool>? onResult)
    {
        StartRoutine(Load());

        IEnumerator Load()
        {
            var load = SplitAlphaImage.LoadAsyncFromAddress(imageName);
            while (!load.IsCompleted) yield return null;
            if (!load.IsCompletedSuccessfully)
                ErrorBroker.SilentClientError(ErrorBroker.ClientErrorCode.ResourceError, $"Unable to load split alpha image {imageName}", load.Exception);
            if (!image.Exists()) yield break;
            if (load.IsCompletedSuccessfully) SplitAlphaImage.ApplyToUiImage(load.Result.Color, load.Result.Alpha, image);
            onResult?.Invoke(load.IsCompletedSuccessfully);
        }
    }

    private Sprite? Cached(string id) => _spriteCache.GetValueOrDefault(id)?.Result is { } sprite && sprite.Exists() ? sprite : null;

    private void Remember(string id)
    {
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
