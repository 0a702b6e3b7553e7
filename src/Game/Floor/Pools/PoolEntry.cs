namespace Game.Floor;

/// Copies of one template that stand ready to be taken.
[Authored]
public sealed partial class PoolEntry
{
    public enum EInstantiateType { Pooling, Singleton }
    public enum EPreloadType { Manual, OnStart }
    public enum EPersistType { Global, Scene }

    private const int SizeAtRunTime = 5;

    [Authored] private string _id = "";
    [Authored] private AssetReference? _assetReference;
    [Authored] private EInstantiateType _instantiateType;
    [Authored] private EPreloadType _preloadedType;
    [Authored] private int _preloadedPoolSize = 10;
    [Authored] private int _maxPoolSize = -1;      // below 1: no bound
    [Authored] private EPersistType _persistType;

    private readonly Stack<SceneObject> _inactiveObjects = [];
    private readonly HashSet<SceneObject> _ready = [];      // the same ones, for a quick look
    private AssetHandle<Template>? _load;
    private Template? _asset;
    private Action<PoolEntry, SceneObject?>? _actionOnPreload;
    private Transform? _rootParent, _poolRoot;

    public PoolEntry() { }

    public PoolEntry(string id, AssetReference assetRef) =>
        (_id, _assetReference, _preloadedPoolSize, _persistType) = (id, assetRef, SizeAtRunTime, EPersistType.Scene);

    /// The template's address or GUID.
    public string Id => _id;
    public AssetReference AssetReference => _assetReference ??= new AssetReference(_id);
    public EPersistType PersistType => _persistType;
    public bool IsPreloadOnStart => _preloadedType == EPreloadType.OnStart;

    /// Ready ones and those in use.
    public int CountAll { get; private set; }
    public int CountInactive => _inactiveObjects.Count;
    public int CountActive => CountAll - CountInactive;

    /// Frames: 0 before the first load; -1 while one runs.
    public int LoadAssetStartedFrame { get; private set; }
    public int LoadAssetCompletedFrame { get; private set; }
    public bool IsAssetPreloaded => _asset is not null;
    public bool WaitingToLoadAsset => LoadAssetStartedFrame >= 1 && LoadAssetCompletedFrame < 0;

    public void SetPreloadCallback(Action<PoolEntry, SceneObject?> callback) => _actionOnPreload = callback;

    public SceneObject? Get()
    {
        if (_instantiateType == EInstantiateType.Singleton) return _inactiveObjects.TryPeek(out var only) ? only : null;
        DropDestroyed();
        if (_inactiveObjects.Count == 0)
        {
            if (!IsAssetPreloaded)
            {
                if (WaitingToLoadAsset) EngineConsole.Error(string.Format(PoolManager.ERROR_WAITING_TO_LOAD_ASSET, _id));
                EngineConsole.Error(string.Format(PoolManager.ERROR_ASSET_IS_NOT_LOADED, _id));
                return null;
            }
            EngineConsole.Warning(string.Format(PoolManager.WARNING_EXTEND_POOL, _id, _preloadedPoolSize));
            Preload(_preloadedPoolSize, true);
            if (_inactiveObjects.Count == 0) return null;      // as many as there may be are in use
        }
        PoolManager.Instance?.Stats.OnGetPooledAsset(_id, CountActive + 1);
        var taken = _inactiveObjects.Pop();
        _ready.Remove(taken);
        return taken;
    }

    /// Some lie under a root that went with its scene.
    private void DropDestroyed()
    {
        while (_inactiveObjects.TryPeek(out var next) && !next.Exists())
        {
            _ready.Remove(_inactiveObjects.Pop());
            CountAll--;
        }
    }

    public void Release(SceneObject? obj)
    {
        if (!obj.Exists()) return;
        obj.ActiveSelf = false;
        obj.Transform.SetParent(Root(), keepWorld: true);
        // Whoever gives it back twice must not have it handed out twice.
        Keep(obj);
    }

    private void Keep(SceneObject obj)
    {
        if (_ready.Add(obj)) _inactiveObjects.Push(obj);
    }

    /// What belongs to a scene goes with it.
    public void OnSceneChanged()
    {
        if (_persistType != EPersistType.Scene) return;
        _inactiveObjects.Clear();
        _ready.Clear();
        CountAll = 0;
        if (_asset is null) return;
        _asset = null;
        _load?.Release();
    }
}
