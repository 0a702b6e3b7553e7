/*
 * Passes each authored template to PoolManager.PreloadByGuid with the caller's root; MinCount can
 * only raise the pool's own preload size, and 0 leaves it.
 */
namespace Game.Floor;

/// Templates, and how many copies of each.
[Authored]
public sealed class PreloadedAssetsList
{
    [Authored]
    public sealed class PreloadAsset
    {
        public AssetReference Asset = new("");
        public int MinCount;
    }

    [Authored] private PreloadAsset[] _preloadAssets = [];

    public void Preload(Transform root)
    {
        foreach (var item in _preloadAssets) PoolManager.PreloadByGuid(item.Asset, root, item.MinCount);
    }
}
