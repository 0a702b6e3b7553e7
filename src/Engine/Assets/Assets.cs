namespace Engine;

/// Everything under content/, by address: `Folder/name.png`, `Atlas[sprite]`, `Folder/Template`, or an id that stands for one of these.
public static class Assets
{
    /// Loads in the background. A failure is logged and stands on the handle.
    public static AssetHandle<T> Load<T>(string address) where T : class => Store.Load(new AssetHandle<T>(address), now: false);

    /// Blocks until the asset is there or has failed.
    public static AssetHandle<T> LoadNow<T>(string address) where T : class => Store.Load(new AssetHandle<T>(address), now: true);

    /// Several at once, to be waited for and released as one.
    public static AssetGroup<T> LoadAll<T>(IEnumerable<string> addresses) where T : class => new(addresses);

    /// Frees what nobody claims.
    public static void Purge() => Store.Purge();

    /// Teaches this host to load one more type.
    public static void Register<T>(AssetLoader<T> loader) where T : class => Store.Register(loader);

    /// Does the address name anything?
    public static bool Has(string address) => Store.Index.Find(address) is not null;

    /// Addresses of the files that carry a label.
    public static IReadOnlyList<string> Labelled(string label) => Store.Index.Labelled(label);

    private static AssetStore Store => Host.Current.Part<AssetStore>();
}
