namespace Game.Floor;

/// The same for callers who don't hold the manager.
public sealed partial class PoolManager
{
    private static PoolManager Running => Instance ?? throw new InvalidOperationException("No scene has brought a pool manager.");

    public static void Preload(string id, Transform? root = null, int minCount = -1) => Running.RequestPreload(id, root, minCount);
    public static void PreloadByGuid(string guid, Transform? root = null, int minCount = -1) =>
        Running.RequestPreload(Running._poolEntryCollection.GetEntryByGuid(guid), root, minCount);
    public static void PreloadByGuid(AssetReference aref, Transform? root = null, int minCount = -1) => PreloadByGuid(aref.Address, root, minCount);

    public static SceneObject? Get(string id) => Running.GetObject(id);
    public static M? Get<M>(string id) where M : class => Running.GetObject<M>(id);
    public static SceneObject? GetByGuid(string guid) => Running.GetObject(Running._poolEntryCollection.GetEntryByGuid(guid), guid);
    public static SceneObject? GetByGuid(AssetReference aref) => GetByGuid(aref.Address);
    public static M? GetByGuid<M>(string guid) where M : class => GetByGuid(guid)?.Get<M>();
    public static M? GetByGuid<M>(AssetReference aref) where M : class => GetByGuid<M>(aref.Address);

    public static void Release(SceneObject? go) => Instance?.ReleaseObject(go);

    /// Objects, and the objects of components; anything else is skipped.
    public static void ReleaseAll<M>(IEnumerable<M>? enumerable)
    {
        if (enumerable is null || Instance is not { } manager) return;
        foreach (var element in enumerable) manager.ReleaseObject(element as SceneObject ?? (element as Component)?.Object);
    }
}
