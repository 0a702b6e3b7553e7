namespace Game.Floor;

/// Derived data over some sets of the registry.
public abstract partial class AssetTools(params AssetSetBase[] dependencies)
{
    private readonly List<AssetSetBase> _dependencies = [.. dependencies];
    internal StdChannel? _assetLogger;

    /// Builds the derived data; runs once, when the tool is registered.
    public abstract void OnCacheAssetTools();

    public virtual void OnDestroy() => _dependencies.Clear();

    public void SetLogger(StdChannel? logger) => _assetLogger = logger;
}
