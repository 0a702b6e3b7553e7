/*
 * Loads an entry's template and fills its stack with switched-off copies. RequestPreload fixes the
 * parent and the count, Preload starts the load or, with the template at hand, goes straight on,
 * and OnLoaded leads into InstantiateAsset. Each copy is reported through _actionOnPreload, which
 * PoolManager uses to end the wait and to find the pool again on release.
 */
namespace Game.Floor;

public sealed partial class PoolEntry
{
    public void RequestPreload(Transform? rootParent, int minCount)
    {
        _rootParent = rootParent;
        Root();
        // A caller can raise the authored size but not lower it: with 5 authored, 20 gives 20,
        // while 3 or -1 gives 5.
        Preload(minCount > 0 ? Math.Max(minCount, _preloadedPoolSize) : _preloadedPoolSize, false);
    }

    /// Made anew when a scene has taken it along.
    private Transform Root()
    {
        if (_poolRoot.Exists()) return _poolRoot;
        if (!_rootParent.Exists()) _rootParent = PoolManager.Instance?.RootOf(this);
        _poolRoot = new SceneObject(_id, _rootParent).Transform;
        return _poolRoot;
    }

    /// While a load runs, the count of whoever began it holds.
    public void Preload(int count, bool poolExtension)
    {
        if (IsAssetPreloaded)
        {
            InstantiateAsset(count, poolExtension);
            return;
        }
        if (WaitingToLoadAsset) return;
        (LoadAssetStartedFrame, LoadAssetCompletedFrame) = (Math.Max(1, Clock.Frame), -1);
        // Both frame numbers are set before this call, so that an immediate completion isn't
        // overwritten with -1.
        var load = _load = AssetReference.Load<Template>();
        load.Completed += _ => OnLoaded(load, count, poolExtension);
    }

    private void OnLoaded(AssetHandle<Template> load, int count, bool poolExtension)
    {
        LoadAssetCompletedFrame = Clock.Frame;
        _asset = load.Result;
        if (_asset is null) EngineConsole.Warning(string.Format(PoolManager.WARNING_LOAD_FAILED, _id, load.Error?.Message));
        else InstantiateAsset(count, poolExtension);
        if (CountAll == 0) _actionOnPreload?.Invoke(this, null);      // nobody needs to wait for more
    }

    /// Until so many stand ready.
    public void InstantiateAsset(int count, bool poolExtension)
    {
        if (_maxPoolSize >= 1 && CountAll + count > _maxPoolSize)
        {
            EngineConsole.Warning(string.Format(PoolManager.WARNING_REACHED_MAX_SIZE, _id));
            count = _maxPoolSize - CountAll;
        }
        // Copies lying ready count towards the request: asked for 10 with 4 ready, 6 are made.
        count -= _inactiveObjects.Count;
        if (count < 1) return;

        CountAll += count;
        if (PoolManager.Instance?.Stats is { } stats)
        {
            stats.OnAssetLoaded(_id, count);
            if (poolExtension) stats.OnAssetPoolExtended(_id, count);
        }
        for (int i = 0; i < count; i++)
        {
            var made = _asset!.Instantiate(Root());
            made.ActiveSelf = false;
            Keep(made);
            _actionOnPreload?.Invoke(this, made);
        }
    }
}
