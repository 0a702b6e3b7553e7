/*
 * Sets out what an asset set must supply: change polling, disk watching, and headers and wrappers
 * by id.
 */
using Proto.Vantor;

namespace Game.Floor;

public abstract partial class AssetSetBase
{
    /// <summary>
    /// Subclasses share these lists, so adding to one would show wherever it is used.
    /// </summary>
    protected static readonly List<RawAssetId> EmptyIntList = [];
    protected static readonly List<string> EmptyStringList = [];

    public abstract bool TickChangedAssets(List<RawAssetId> changedGuids);
    public abstract void EnableDiskWatcher(string path);
    public abstract bool GetHeader(RawAssetId id, out AssetHeader? header);
    public abstract bool GetWrapperUntyped(RawAssetId id, out IAssetWrapper? result);
}
