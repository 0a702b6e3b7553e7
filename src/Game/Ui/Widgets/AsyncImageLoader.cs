using Engine.Ui;
using Game.Floor;
using Proto.Vantor;

namespace Game.Ui;

/// Fills an image with a picture that loads in the background, and fades it in. Of several requests the last one counts.
public sealed partial class AsyncImageLoader : Component
{
    /// When loaded pictures are given back.
    public enum EReleaseAssetType { AfterLoad, WhenDestroyed, WhenDisabled }

    private const float FadeTime = 0.15f;      // seconds

    [Authored] private EReleaseAssetType _whenToReleaseAssets = EReleaseAssetType.WhenDestroyed;
    [Authored] private string _imageToLoad = "";

    private readonly Dictionary<string, Sprite> _cache = [];
    private readonly List<AssetHandle> _asyncOperationHandles = [];
    private string _lastRequestedAddress = "";
    private bool _hasSetAlpha;

    public Image? Image { get; set; }

    protected override void OnCreated()
    {
        if ((Image ??= Get<Image>()) is not { } image) return;
        if (!_hasSetAlpha) image.Alpha = 0;
        if (_imageToLoad.Length > 0) LoadSpriteFromAddress(_imageToLoad, true);
    }

    public void LoadSpriteFromAddress(SpriteRef? spriteRef, bool useFadeIn, Action? completed = null)
    {
        if (!spriteRef.IsEmpty()) LoadSpriteFromAddress(spriteRef!.Address, useFadeIn, completed);
        else
        {
            SetStaticSprite(null);
            if (Image is { } image) image.Alpha = 0;
        }
    }

    public void LoadSpriteFromAddress(string address, bool useFadeIn, Action? completed = null)
    {
        _lastRequestedAddress = address;
        Image ??= Get<Image>();      // it may be asked before it wakes up
        if (_cache.TryGetValue(address, out var known) && known.Exists())
        {
            Show(known, false);
            completed?.Invoke();
            return;
        }
        if (Image is { } image)
        {
            Tweens.Kill(image);      // the last picture may still be fading in
            image.Alpha = 0;
        }
        _hasSetAlpha = false;
        var load = Engine.Assets.Load<Sprite>(address);
        _asyncOperationHandles.Add(load);
        load.Completed += _ => OnLoaded(load, address, useFadeIn, completed);
    }

    private void OnLoaded(AssetHandle<Sprite> load, string address, bool useFadeIn, Action? completed)
    {
        if (load.Result is not { } sprite) EngineConsole.Error($"Unable to load sprite {address}, exception={load.Error}");
        else
        {
            if (address != _lastRequestedAddress) return;
            if (Image.Exists())
            {
                _cache[address] = sprite;
                Show(sprite, useFadeIn && Image.Object.IsActive);
                completed?.Invoke();
            }
        }
        if (_whenToReleaseAssets == EReleaseAssetType.AfterLoad) ReleaseAssets(false);
    }

    private void Show(Sprite? sprite, bool fadesIn)
    {
        if (Image is not { } image) return;
        Tweens.Kill(image);
        image.Sprite = sprite;
        _hasSetAlpha = true;
        if (fadesIn) image.FadeTo(1, FadeTime).SetTime(TweenTime.Unscaled);
        else image.Alpha = 1;
    }

    /// What is still being loaded no longer counts.
    public void SetStaticSprite(Sprite? sprite)
    {
        _lastRequestedAddress = "";
        Show(sprite, false);
    }

    public void SetFullAlpha()
    {
        if (Image is { } image) image.Alpha = 1;
        _hasSetAlpha = true;
    }

    /// Pictures on the screen stay drawable.
    public void ReleaseAssets(bool destroySprites)
    {
        foreach (var handle in _asyncOperationHandles) handle.Release();
        _asyncOperationHandles.Clear();
    }

    protected override void OnDisabled()
    {
        if (_whenToReleaseAssets == EReleaseAssetType.WhenDisabled) ReleaseAssets(true);
    }

    protected override void OnDestroyed()
    {
        if (_whenToReleaseAssets == EReleaseAssetType.WhenDestroyed) ReleaseAssets(true);
    }
}
