/*
 * Keeps two tables over the records of all registered sets, one by GUID and one by id. A derived
 * constructor registers sets and tools in order; each set is filled, indexed and then told to
 * cache, and each tool caches at once from the sets before it. The lookups read only the two
 * tables, so they need no knowledge of which set a record came from. Destroying the service
 * empties the sets, the tools and the tables.
 */
using System.Diagnostics.CodeAnalysis;
using Google.Protobuf;

namespace Game.Floor;

/// Finds any game-data record by GUID or id. A derived registry fills it in its constructor.
public abstract partial class AssetService : Service
{
    private readonly Dictionary<string, IAssetWrapper> _untypedWrappersByGuid = new(4096);
    private readonly List<AssetSetBase> _assetSets = new(100);
    private readonly List<AssetTools> _tools = new(20);
    protected readonly StdChannel? _assetLogger;
    private readonly Dictionary<RawAssetId, IAssetWrapper> _untypedWrappersById = new(4096);

    protected AssetService(bool useLocalFiles, StdChannel? logger) => (UseLocalFiles, _assetLogger) = (useLocalFiles, logger);

    public bool UseLocalFiles { get; }

    /// <summary>
    /// Loads nothing, so it can report readiness at once.
    /// </summary>
    public override void OnInitService() => SignalReady();

    public override void OnDestroyService()
    {
        // Sets go before tools, so a tool's OnDestroy already finds the sets empty and must not
        // count on their records.
        foreach (var set in _assetSets) set.Destroy();
        _assetSets.Clear();
        foreach (var tool in _tools) tool.OnDestroy();
        _tools.Clear();
        _untypedWrappersByGuid.Clear();
        _untypedWrappersById.Clear();
    }

    protected void RegisterAssetSet<TU>(AssetSetBase assetSet, IList<TU> initialAssets, string? path)
    {
        // A set that is already registered is left as it is, and the new list is not read.
        if (_assetSets.Contains(assetSet)) return;
        // Comes before SetData, which hands the logger to each wrapper it makes.
        assetSet.SetLogger(_assetLogger);
        _assetSets.Add(assetSet);
        assetSet.SetData(initialAssets);
        assetSet.GetAllWrappersUntyped(out var wrappers);
        _untypedWrappersByGuid.EnsureCapacity(wrappers.Count);
        _untypedWrappersById.EnsureCapacity(wrappers.Count);
        foreach (var wrapper in wrappers)
        {
            // The indexer overwrites where Add would throw. If a room and a perk shared id 7, the
            // one registered later would answer here, while each set would still find its own.
            _untypedWrappersByGuid[wrapper.Guid] = wrapper;
            _untypedWrappersById[wrapper.RawId] = wrapper;
        }
        // Runs after indexing, so an override can use the finished set.
        assetSet.OnCacheAssetSet();
    }

    protected GenericAssetSet<TU> RegisterAssetSet<TU>(IList<TU> initialAssets, string? path) where TU : class, IMessage, new()
    {
        var set = new GenericAssetSet<TU>();
        RegisterAssetSet(set, initialAssets, path);
        return set;
    }

    protected SettingsAsset<TWrapper, TRaw>? RegisterSettingsAssetSet<TWrapper, TRaw>(AssetSet<TWrapper, TRaw> assetSet, IList<TRaw> initialAssets,
        string? path)
        where TWrapper : AssetWrapper<TRaw>, new()
        where TRaw : class, IMessage, new() =>
        RegisterSettings(assetSet, initialAssets, path, static record => new SettingsAsset<TWrapper, TRaw>(record));

    protected GenericSettingsAsset<TU>? RegisterSettingsAssetSet<TU>(IList<TU> initialAssets, string? path) where TU : class, IMessage, new() =>
        RegisterSettings(new GenericAssetSet<TU>(), initialAssets, path, static record => new GenericSettingsAsset<TU>(record));

    /// <summary>
    /// Shared by both overloads above; the delegate lets each return its own handle type.
    /// </summary>
    private THandle? RegisterSettings<TWrapper, TRaw, THandle>(AssetSet<TWrapper, TRaw> assetSet, IList<TRaw> initialAssets, string? path,
        Func<TRaw, THandle> handle)
        where TWrapper : AssetWrapper<TRaw>, new()
        where TRaw : class, IMessage, new()
        where THandle : SettingsAsset<TWrapper, TRaw>
    {
        // Registers before the count is checked, so an empty set is also tracked and destroyed
        // with the rest.
        RegisterAssetSet(assetSet, initialAssets, path);
        if (initialAssets.Count == 0)
        {
            EngineConsole.Error($"Settings asset list {typeof(TRaw).FullName} has 0 elements!");
            return null;
        }
        var settings = handle(initialAssets[0]);
        // Needs the wrappers that the registration has just made, so it cannot come earlier.
        assetSet.InitSettingsAsset(settings);
        return settings;
    }

    /// After the sets that the tool reads: it builds its data at once.
    protected void RegisterAssetTools(AssetTools assetTools)
    {
        _tools.Add(assetTools);
        assetTools.SetLogger(_assetLogger);
        assetTools.OnCacheAssetTools();
    }

    public bool GetAssetWrapper(RawAssetId id, [NotNullWhen(true)] out IAssetWrapper? result) => _untypedWrappersById.TryGetValue(id, out result);

    /// <summary>
    /// False means either an unknown id or a record of another type; the caller cannot tell which.
    /// </summary>
    public bool GetAssetRaw<TRaw>(RawAssetId id, [NotNullWhen(true)] out TRaw? result) where TRaw : class, IMessage
    {
        result = _untypedWrappersById.TryGetValue(id, out var wrapper) ? wrapper.RawData as TRaw : null;
        return result is not null;
    }

    /// <summary>
    /// The GUID must not be null, as the dictionary throws on a null key. An empty one is simply
    /// looked up.
    /// </summary>
    public bool GetAssetRawByGuid<TU>(string guid, [NotNullWhen(true)] out TU? result) where TU : class, IMessage
    {
        result = _untypedWrappersByGuid.TryGetValue(guid, out var wrapper) ? wrapper.RawData as TU : null;
        return result is not null;
    }

    /// <summary>
    /// Falls back to the number, so an unknown id 42 gives "42" and the result can go straight into
    /// a message.
    /// </summary>
    public string GetPrintableName(RawAssetId id) => GetAssetWrapper(id, out var wrapper) ? wrapper.PrintableName : id.ToString();
    public string GetAnalyticsName(RawAssetId id) => GetAssetWrapper(id, out var wrapper) ? wrapper.AnalyticsName : id.ToString();
    public string GetPrintableNameByGuid(string guid) => _untypedWrappersByGuid.TryGetValue(guid, out var wrapper) ? wrapper.PrintableName : guid;
}
