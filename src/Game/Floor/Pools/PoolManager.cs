/*
 * Owns the pools at run time and follows a copy from its loading to its return. RequestPreload
 * puts an entry on the waiting list and starts its load; the entry's callback takes it off again
 * and notes which pool each copy came from. GetObject hands copies out, and ReleaseObject uses
 * those notes to send them back. OnCreated must have run first, since it builds the id lookup and
 * sets the callbacks. When the active scene changes, scene-bound entries are emptied and those
 * marked for start are requested again.
 */
namespace Game.Floor;

/// Keeps ready-made copies of templates, so that scenes can take and return them without making and destroying them each time.
public sealed partial class PoolManager : Component
{
    public const string
        ERROR_WAITING_TO_LOAD_ASSET = "Pooling :: Tried get object ({0}) which is in loading asset state!",
        ERROR_ASSET_IS_NOT_LOADED = "Pooling :: Tried get object ({0}) which doesnt have preloaded object. Use PoolManager.Preload() to initialize this entry!",
        WARNING_EXTEND_POOL = "Pooling :: Tried get object ({0}) which doesnt have pooling or amount of preloaded object is not enough! Will extend pool about new {1} entities.",
        WARNING_REACHED_MAX_SIZE = "Pooling :: Object ({0}) reached max size of pool!",
        WARNING_LOAD_FAILED = "Pooling :: Failed to load {0}: {1}";

    private const string SceneRootName = "[TolvenarkPool] Scene Entries";

    private static PoolManager? _instance;

    /// Hears what goes wrong, where the collection says so.
    public static event ExceptionHandleDelegate? ExceptionHandleEvent;

    [Authored] private PoolEntryCollection _poolEntryCollection = new();

    private readonly Dictionary<int, string> _entriesByType = [];      // by instance id
    private readonly List<PoolEntry> _entriesInPreloading = [];
    private Transform? _globalPoolTransform, _scenePoolTransform;

    public PoolStats Stats { get; } = new();
    public PoolEntryCollection PoolEntryCollection => _poolEntryCollection;

    /// <summary>
    /// A remembered manager that no longer exists is replaced by a search among the running ones;
    /// null if there is none.
    /// </summary>
    public static PoolManager? Instance => _instance.Exists() ? _instance : _instance = Host.Current.Running<PoolManager>() is [var first, ..] ? first : null;

    protected override void OnCreated()
    {
        if (_instance.Exists() && _instance != this)
        {
            // A second manager removes itself before it has subscribed to anything, and
            // OnDestroyed then leaves the first one's state alone.
            Object.Destroy();
            return;
        }
        _instance = this;
        Host.Scenes.KeepThroughLoads(Object);
        Host.Scenes.ActiveChanged += OnActiveSceneChanged;
        Stats.Reset();
        _globalPoolTransform = new SceneObject("Global Entries", Transform).Transform;
        _poolEntryCollection.ResetEntryMap();
        // Entries that come later get the same callback in RegisterEntry.
        foreach (var entry in _poolEntryCollection.Entries) entry.SetPreloadCallback(OnPreloadEntryCallback);
    }

    protected override void OnDestroyed()
    {
        if (_instance != this) return;
        Host.Scenes.ActiveChanged -= OnActiveSceneChanged;
        _instance = null;
    }

    private void OnActiveSceneChanged(Scene before, Scene scene)
    {
        bool isStartUp = scene.Path == Globals.INIT_SCENE_PATH;
        if (!isStartUp) _scenePoolTransform = new SceneObject(SceneRootName, scene: scene).Transform;
        // The copy of the list lets entries be registered during the loop. Emptying comes before
        // the request, which would otherwise be refused for a template still held.
        foreach (var entry in _poolEntryCollection.Entries.ToArray())
        {
            entry.OnSceneChanged();
            if (!isStartUp && entry.IsPreloadOnStart) RequestPreload(entry, null, -1);
        }
    }

    /// Where an entry's copies live when nobody says otherwise.
    internal Transform RootOf(PoolEntry entry)
    {
        if (entry.PersistType == PoolEntry.EPersistType.Global) return _globalPoolTransform!;
        // Made on demand, because the root from the last scene may have gone with it.
        if (!_scenePoolTransform.Exists()) _scenePoolTransform = new SceneObject(SceneRootName, scene: Host.Scenes.Active).Transform;
        return _scenePoolTransform;
    }

    public bool HasPooling(string id) => _poolEntryCollection.HasEntry(id);
    public bool GetPoolingCount(string id, out int count) => _poolEntryCollection.GetEntryCount(id, out count);
    public IReadOnlyList<PoolEntry> DevGetPoolEntryCollection() => _poolEntryCollection.Entries;

    public void RegisterEntry(PoolEntry entry)
    {
        _poolEntryCollection.RegisterEntry(entry);
        entry.SetPreloadCallback(OnPreloadEntryCallback);
    }

    public void DevReset()
    {
        _entriesInPreloading.Clear();
        Stats.Reset();
        // Global entries keep their copies here, because OnSceneChanged passes them over.
        foreach (var entry in _poolEntryCollection.Entries) entry.OnSceneChanged();
    }

    // --- preloading ---

    public bool IsPreloadingDone() => _entriesInPreloading.Count == 0;
    public TolvenarkPoolCYInstruction.WaitForPreloadCompletion WaitForPreloadCompletion() => new(this);

    public void RequestPreload(string id, Transform? root, int minCount) =>
        RequestPreload(_poolEntryCollection.GetEntryById(id) ?? throw new ArgumentException($"No pool is called {id}.", nameof(id)), root, minCount);

    /// What is loaded or loading is left alone.
    public void RequestPreload(PoolEntry entry, Transform? root, int minCount)
    {
        if (entry.IsAssetPreloaded || entry.WaitingToLoadAsset) return;
        // Listed before the load starts: if the callback came at once, an entry added afterwards
        // would stay on the list.
        _entriesInPreloading.Add(entry);
        // Only scene-bound entries accept the caller's root; global ones stay under this manager,
        // which is kept through scene loads.
        entry.RequestPreload(entry.PersistType == PoolEntry.EPersistType.Global || root is null ? RootOf(entry) : root, minCount);
    }

    /// The first copy ends the wait.
    private void OnPreloadEntryCallback(PoolEntry entry, SceneObject? obj)
    {
        // A null obj means that the load ended with no copies, through failure or a count of 0;
        // the wait ends then too.
        _entriesInPreloading.Remove(entry);
        if (obj is not null) _entriesByType[obj.InstanceId] = entry.Id;
    }

    // --- taking and returning ---

    public SceneObject? GetObject(string id) => GetObject(_poolEntryCollection.GetEntryById(id), id);
    public M? GetObject<M>(string id) where M : class => GetObject(id)?.Get<M>();

    /// As it lies in the pool, switched off: the taker places it and switches it on.
    public SceneObject? GetObject(PoolEntry? entry, string sourceId)
    {
        if (entry is { IsAssetPreloaded: true }) return entry.Get();
        string message = entry is { WaitingToLoadAsset: true } ? ERROR_WAITING_TO_LOAD_ASSET : ERROR_ASSET_IS_NOT_LOADED;
        // Depending on the collection's setting this throws; otherwise listeners are told and the
        // caller gets null.
        HandleException(new TolvenarkPoolException(string.Format(message, sourceId), entry));
        return null;
    }

    private void HandleException(TolvenarkPoolException exception)
    {
        if (_poolEntryCollection.ExceptionHandle == EExceptionHandleType.ThrowingException) throw exception;
        ExceptionHandleEvent?.Invoke(exception);
    }

    public void ReleaseObject(SceneObject? obj)
    {
        // Null, and objects that no pool has reported, are ignored.
        if (obj is not null && _entriesByType.TryGetValue(obj.InstanceId, out var id)) _poolEntryCollection.GetEntryById(id)?.Release(obj);
    }
}
