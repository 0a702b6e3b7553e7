/*
 * Forwards static calls to the running manager, so that callers need only a template's GUID or
 * reference. Preloading and taking throw when no manager exists, while Release then does nothing.
 */
namespace Game.Floor;

/// The same for callers who don't hold the manager.
public sealed partial class PoolManager
{
    private static PoolManager Running => Instance ?? throw new InvalidOperationException("No scene has brought a pool manager.");

    public static void PreloadByGuid(string guid, Transform? root = null, int minCount = -1) =>
        Running.RequestPreload(Running._poolEntryCollection.GetEntryByGuid(guid), root, minCount);
    public static void PreloadByGuid(AssetReference aref, Transform? root = null, int minCount = -1) => PreloadByGuid(aref.Address, root, minCount);
    /// <summary>
    /// An unknown guid is registered here but has nothing loaded, so GetObject reports it as not
    /// loaded.
    /// </summary>
    public static SceneObject? GetByGuid(string guid) => Running.GetObject(Running._poolEntryCollection.GetEntryByGuid(guid), guid);
    public static M? GetByGuid<M>(string guid) where M : class => GetByGuid(guid)?.Get<M>();
    public static M? GetByGuid<M>(AssetReference aref) where M : class => GetByGuid<M>(aref.Address);

    public static void Release(SceneObject? go) => Instance?.ReleaseObject(go);
}
