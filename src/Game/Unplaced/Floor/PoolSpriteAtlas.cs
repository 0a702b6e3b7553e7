/*
 * Loads sprites by name on first request, keeps one handle for each name, and releases them all
 * when the component is destroyed.
 */
namespace Game.Floor;

/// Gives out the pictures of one atlas.
public sealed class PoolSpriteAtlas : Component
{
    [Authored] private string _atlas = "";
    private readonly Dictionary<string, AssetHandle<Sprite>> _taken = [];

    public Sprite? GetSprite(string spriteName)
    {
        string address = $"{_atlas}[{spriteName}]";
        // A missing sprite is not remembered, so the next request checks again.
        if (!_taken.ContainsKey(spriteName) && !Engine.Assets.Has(address)) return null;
        return _taken.GetOrAdd(spriteName, () => Engine.Assets.LoadNow<Sprite>(address)).Result;
    }

    protected override void OnDestroyed()
    {
        foreach (var handle in _taken.Values) handle.Release();
    }
}
