using Proto.Vantor;

namespace Game.Floor;

/// A set of records as the registry sees it, whatever their kind.
public abstract class AssetSetBase
{
    protected static readonly List<RawAssetId> EmptyIntList = [];
    protected static readonly List<string> EmptyStringList = [];

    public abstract bool TickChangedAssets(List<RawAssetId> changedGuids);
    public abstract void EnableDiskWatcher(string path);
    public abstract void Destroy();
    public abstract void OnCacheAssetSet();
    public abstract void SetData<TData>(IList<TData> initialAssets);
    public abstract void SetLogger(StdChannel? logger);
    public abstract void GetAllWrappersUntyped(out IReadOnlyList<IAssetWrapper> result);
    public abstract bool GetHeader(RawAssetId id, out AssetHeader? header);
    public abstract bool GetWrapperUntyped(RawAssetId id, out IAssetWrapper? result);
}
