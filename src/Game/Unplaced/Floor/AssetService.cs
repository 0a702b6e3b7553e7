/*
 * Looks up asset wrappers in two dictionaries, one keyed by raw id and one by guid, and turns ids
 * into guids, names and wrappers. The overloads for typed ids unwrap RawAssetId and hand over to
 * the raw ones. The change-tracking members report that nothing has changed, so code that polls
 * them never has to reload.
 */
using System.Diagnostics.CodeAnalysis;
using Google.Protobuf;

namespace Game.Floor;

public abstract partial class AssetService
{
    private static readonly List<RawAssetId> EmptyIntList = [];

    public string IdToGuid(RawAssetId id) => _untypedWrappersById.TryGetValue(id, out var wrapper) ? wrapper.Guid : "";

    /// <summary>
    /// Gives false both for an unknown id and for a wrapper that isn't a TWrapper, because the cast
    /// with "as" then yields null.
    /// </summary>
    public bool GetAssetWrapper<TWrapper>(RawAssetId id, [NotNullWhen(true)] out TWrapper? result) where TWrapper : class, IAssetWrapper
    {
        result = _untypedWrappersById.TryGetValue(id, out var wrapper) ? wrapper as TWrapper : null;
        return result is not null;
    }

    public bool GetAssetWrapper<TWrapper, TRaw>(AssetId<TWrapper, TRaw> id, [NotNullWhen(true)] out TWrapper? result)
        where TWrapper : AssetWrapper<TRaw>, new()
        where TRaw : class, IMessage, new() => GetAssetWrapper(id.RawAssetId, out result);

    public bool GetAssetRaw<TWrapper, TRaw>(AssetId<TWrapper, TRaw> id, [NotNullWhen(true)] out TRaw? result)
        where TWrapper : AssetWrapper<TRaw>, new()
        where TRaw : class, IMessage, new() => GetAssetRaw(id.RawAssetId, out result);

    public RawAssetId GuidToId(string guid) => _untypedWrappersByGuid.TryGetValue(guid, out var wrapper) ? wrapper.RawId : VantorTools.InvalidRawAssetId;
    /// <summary>
    /// An id without a wrapper still gets a name, its own text, so logging works for missing assets
    /// too.
    /// </summary>
    public string GetDebugName(RawAssetId id) => GetAssetWrapper(id, out var wrapper) ? wrapper.DebugName : id.ToString();

    public string GetPrintableName<TWrapper, TRaw>(AssetId<TWrapper, TRaw> id) where TWrapper : AssetWrapper<TRaw>, new() where TRaw : class, IMessage, new() =>
        GetPrintableName(id.RawAssetId);

    public string GetDebugName<TWrapper, TRaw>(AssetId<TWrapper, TRaw> id) where TWrapper : AssetWrapper<TRaw>, new() where TRaw : class, IMessage, new() =>
        GetDebugName(id.RawAssetId);

    public string GetAnalyticsName<TWrapper, TRaw>(AssetId<TWrapper, TRaw> id) where TWrapper : AssetWrapper<TRaw>, new() where TRaw : class, IMessage, new() =>
        GetAnalyticsName(id.RawAssetId);

    // Records never change while the game runs.
    public int Generation => 0;

    public void TickChangedAssets() { }
    public bool HasAssetsChanged(int lastSeenAssetGeneration) => false;

    public bool GetChangedAssets(int lastSeenAssetGeneration, out List<RawAssetId> changedIds)
    {
        // The list is shared between calls, so callers must not add to it.
        changedIds = EmptyIntList;
        return false;
    }
}
