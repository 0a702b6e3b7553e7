/*
 * Adds lookups to the pool's entries and short static and typed ways into the pool manager. An
 * entry is found by id, or registered on demand if its address exists as an asset.
 */
namespace Game.Floor;

public sealed partial class PoolEntryCollection
{
    [Authored] private EExceptionHandleType _debugExceptionHandle;

    public EExceptionHandleType DebugExceptionHandle => _debugExceptionHandle;

    /// <summary>
    /// Searches the list from the start and returns the first match, or null.
    /// </summary>
    public PoolEntry? FindEntryByGuid(string guid) => _serializeEntries.Find(entry => entry.AssetReference.Address == guid);

    /// None when nothing has that address.
    public PoolEntry? GetEntryByAddress(string address) => GetEntryById(address) ?? (Engine.Assets.Has(address) ? Register(address) : null);
}

public sealed partial class PoolManager
{
    public static void Preload(string id, Transform? root = null, int minCount = -1) => Running.RequestPreload(id, root, minCount);
    public static SceneObject? GetByGuid(AssetReference aref) => GetByGuid(aref.Address);

    /// Objects, and the objects of components; anything else is skipped.
    public static void ReleaseAll<M>(IEnumerable<M>? enumerable)
    {
        if (enumerable is null || Instance is not { } manager) return;
        // An element that is neither kind arrives at ReleaseObject as null, which must therefore
        // accept it.
        foreach (var element in enumerable) manager.ReleaseObject(element as SceneObject ?? (element as Component)?.Object);
    }

    /// <summary>
    /// Null when no object was given out or when it has no such component.
    /// </summary>
    public M? GetObject<M>(PoolEntry? entry, string sourceId) where M : class => GetObject(entry, sourceId)?.Get<M>();

    public static SceneObject? Get(string id) => Running.GetObject(id);

    public static M? Get<M>(string id) where M : class => Running.GetObject<M>(id);
}
