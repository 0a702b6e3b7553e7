namespace Game.Floor;

/// A set of records as the registry sees it, whatever their kind.
public abstract partial class AssetSetBase
{
    public abstract void Destroy();
    public abstract void OnCacheAssetSet();
    public abstract void SetData<TData>(IList<TData> initialAssets);
    public abstract void SetLogger(StdChannel? logger);
    public abstract void GetAllWrappersUntyped(out IReadOnlyList<IAssetWrapper> result);
}
