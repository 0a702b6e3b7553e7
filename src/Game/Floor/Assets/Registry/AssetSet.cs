/*
 * Builds one wrapper for each record of a list and offers the records by GUID, by id or all
 * together. SetData must run before the lookups find anything, and InitSettingsAsset after it,
 * since it passes the wrappers on. Destroy empties the tables and the list in place, so whoever
 * still holds one of them sees it empty.
 */
using System.Diagnostics.CodeAnalysis;
using Google.Protobuf;

namespace Game.Floor;

/// All records of one kind, found by GUID and by id.
public partial class AssetSet<TWrapper, TRaw> : AssetSetBase
    where TWrapper : AssetWrapper<TRaw>, new()
    where TRaw : class, IMessage, new()
{
    private Dictionary<string, TWrapper> _assetByGuid = [];
    private Dictionary<RawAssetId, TWrapper> _assetById = [];
    private IList<TRaw> _sourceAssets = [];
    protected List<TWrapper> _wrappers = [];
    private bool _destroyed;
    private StdChannel? _assetLogger;
    private SettingsAsset<TWrapper, TRaw>? _settingsAsset;

    protected AssetSet() { }

    public int Generation => 0;
    public bool IsDestroyed => _destroyed;

    public bool GetWrapperByGuid(string? id, [NotNullWhen(true)] out TWrapper? result)
    {
        // Assigned first because a null or empty GUID skips the lookup, which would otherwise set
        // it.
        result = null;
        return !string.IsNullOrEmpty(id) && _assetByGuid.TryGetValue(id, out result);
    }

    public bool GetWrapper(RawAssetId id, [NotNullWhen(true)] out TWrapper? result) => _assetById.TryGetValue(id, out result);

    public bool GetRaw(RawAssetId id, [NotNullWhen(true)] out TRaw? result)
    {
        result = _assetById.TryGetValue(id, out var wrapper) ? wrapper.Data : null;
        return result is not null;
    }

    public void GetAllRaw(out IList<TRaw> result) => result = _sourceAssets;
    /// <summary>
    /// Hands out the live list, not a copy. A later SetData makes a new list, and the one handed
    /// out before keeps the old wrappers.
    /// </summary>
    public override void GetAllWrappersUntyped(out IReadOnlyList<IAssetWrapper> result) => result = _wrappers;
    public override void SetLogger(StdChannel? logger) => _assetLogger = logger;

    /// Keeps the given list itself: destroying the set empties it.
    public override void SetData<TData>(IList<TData> initialAssets)
    {
        // The list must hold this set's record type, or the cast throws.
        _sourceAssets = (IList<TRaw>)initialAssets;
        int count = _sourceAssets.Count;
        _assetByGuid = new Dictionary<string, TWrapper>(count);
        _assetById = new Dictionary<RawAssetId, TWrapper>(count);
        _wrappers = new List<TWrapper>(count);
        foreach (var record in _sourceAssets)
        {
            var wrapper = new TWrapper();
            wrapper.Init(record, Generation, _assetLogger);
            // For a repeated key the later record wins the lookup, but the list keeps both: two
            // records with id 5 give one entry by id and two wrappers.
            _assetByGuid[wrapper.Guid] = wrapper;
            _assetById[wrapper.RawId] = wrapper;
            _wrappers.Add(wrapper);
        }
    }

    public override void OnCacheAssetSet() { }

    public sealed override void Destroy()
    {
        // Comes first, so an override still sees the records before they are cleared.
        OnDestroy();
        _sourceAssets.Clear();
        _assetByGuid.Clear();
        _assetById.Clear();
        _wrappers.Clear();
        _destroyed = true;
        _settingsAsset = null;
    }

    protected virtual void OnDestroy() { }

    internal void InitSettingsAsset(SettingsAsset<TWrapper, TRaw> settings)
    {
        _settingsAsset = settings;
        // Gives the handle the wrappers to resolve itself against.
        _settingsAsset.Reresolve(_wrappers);
    }
}

/// <summary>
/// Serves record kinds that need no wrapper or set of their own, and can be created directly where
/// the base constructor is protected.
/// </summary>
public sealed class GenericAssetSet<TRaw> : AssetSet<GenericAssetWrapper<TRaw>, TRaw> where TRaw : class, IMessage, new();
