/*
 * Finds the wrappers, records and headers of one asset type by raw id; the overloads for typed ids
 * unwrap RawAssetId first. The change-watching members answer that nothing has changed and leave
 * the caller's list as it was. Records can also be read straight from JSON files in a folder below
 * the content.
 */
using System.Diagnostics.CodeAnalysis;
using Proto.Vantor;

namespace Game.Floor;

public partial class AssetSet<TWrapper, TRaw>
{
    /// <summary>
    /// As a static of a generic class, this list exists once for each pair of type arguments.
    /// GetChangedAssets hands it out, so callers must not add to it.
    /// </summary>
    private static readonly List<AssetId<TWrapper, TRaw>> EmptyAssetIdList = [];

    public bool GetWrapper(AssetId<TWrapper, TRaw> id, [NotNullWhen(true)] out TWrapper? result) => GetWrapper(id.RawAssetId, out result);
    public bool GetRaw(AssetId<TWrapper, TRaw> id, [NotNullWhen(true)] out TRaw? result) => GetRaw(id.RawAssetId, out result);

    /// <summary>
    /// False means an unknown id or a wrapper without a header; header is null in both cases.
    /// </summary>
    public override bool GetHeader(RawAssetId id, [NotNullWhen(true)] out AssetHeader? header)
    {
        header = _assetById.TryGetValue(id, out var wrapper) ? wrapper.Header : null;
        return header is not null;
    }

    public bool GetHeader(AssetId<TWrapper, TRaw> id, [NotNullWhen(true)] out AssetHeader? header) => GetHeader(id.RawAssetId, out header);

    public override bool GetWrapperUntyped(RawAssetId id, [NotNullWhen(true)] out IAssetWrapper? result)
    {
        result = _assetById.GetValueOrDefault(id);
        return result is not null;
    }

    public bool GetWrapperUntyped(AssetId<TWrapper, TRaw> id, [NotNullWhen(true)] out IAssetWrapper? result) => GetWrapperUntyped(id.RawAssetId, out result);

    // Records never change while the game runs.
    public bool HasAssetsChanged(int lastSeenAssetGeneration) => false;

    public override bool TickChangedAssets(List<RawAssetId> changedGuids) => false;
    public override void EnableDiskWatcher(string path) { }

    /// For work on the records themselves: those that lie as files beside the content.
    protected static List<TRaw> ReadFolder(string path) =>
        [.. Directory.GetFiles(Path.Combine(ContentIndex.Default.Folder ?? "", path))
            .Select(static file => JsonTools.DeserializeProtoJson<TRaw>(File.ReadAllText(file)))];

    public bool GetChangedAssets(int lastSeenAssetGeneration, out List<RawAssetId> changedAssetIds)
    {
        changedAssetIds = EmptyIntList;
        return false;
    }

    /// <summary>
    /// Differs from the overload above just in the list's type, so callers must spell that type
    /// out: "out var" would be ambiguous.
    /// </summary>
    public bool GetChangedAssets(int lastSeenAssetGeneration, out List<AssetId<TWrapper, TRaw>> changedAssetIds)
    {
        changedAssetIds = EmptyAssetIdList;
        return false;
    }
}
