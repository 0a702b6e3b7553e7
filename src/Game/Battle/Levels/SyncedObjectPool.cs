/*
 * Supplies copies of the templates in SyncedObjectTypes, as the server or a client needs them.
 * Kinds set up through ConfigurePoolType get copies made in advance, which stay inactive until
 * PreparePooledObject wakes them; other kinds are copied on demand and are active at once. The
 * base class decides when to make and hand out objects, and this class only says how.
 */
namespace Game.Battle;

/// Makes the replicated objects of one scene, those that a battle needs many of ahead of time.
public sealed partial class SyncedObjectPool(Transform defaultParent, SyncedObjectTypes gameObjectTypes, bool isServer)
    : AmortizedSingleUsePool<SyncedObjectTypes.Type, NetworkBehaviour>
{
    private readonly SyncedObjectTypes _syncedObjectTypes = gameObjectTypes;
    private readonly bool _isServer = isServer;
    private readonly Transform _defaultParent = defaultParent;
    /// <summary>
    /// Holds only kinds that have a pool; the others go under _defaultParent.
    /// </summary>
    private readonly Dictionary<SyncedObjectTypes.Type, Transform> _parent = new(10);

    /// <summary>
    /// Only characters differ between the two sides. Null, after a logged error, for a kind without
    /// a template.
    /// </summary>
    public NetworkBehaviour? GetTemplate(SyncedObjectTypes.Type type) =>
        _isServer && type == SyncedObjectTypes.Type.Character ? _syncedObjectTypes.CharacterServerGoTemplate : _syncedObjectTypes.GetTemplate(type);

    public void ConfigurePoolType(SyncedObjectTypes.Type type, Transform parent, int initialPoolSize, int runtimePoolSizeTarget)
    {
        // Stored before the base class is called, so that copies made from then on find their
        // parent.
        _parent[type] = parent;
        if (!ConfigurePoolType(type, GetTemplate(type)!, initialPoolSize, runtimePoolSizeTarget))
            Log.Level?.Error($"Object type {type} configured multiple times");
    }

    /// The kinds that come and go while a battle runs; the same numbers on the server and on a client.
    public void ConfigureBattleTypes(Transform characters, Transform magic)
    {
        // The first number is the size at the start, the second the target while the battle runs:
        // 200 characters to begin with, then 20.
        ConfigurePoolType(SyncedObjectTypes.Type.Character, characters, 200, 20);
        ConfigurePoolType(SyncedObjectTypes.Type.PlayerMagic, magic, 10, 5);
        ConfigurePoolType(SyncedObjectTypes.Type.OtherMagic, magic, 50, 20);
    }

    protected override NetworkBehaviour CreateOneOutOfPool(SyncedObjectTypes.Type type)
    {
        var made = Instantiate(GetTemplate(type)!, _defaultParent);
        made.Object.ActiveSelf = true;
        return made;
    }

    protected override NetworkBehaviour CreateOneFromPool(Pool pool)
    {
        var made = Instantiate(pool.Prototype, _parent.GetValueOrDefault(pool.Type, _defaultParent));
        // Copies in stock must not act in the scene before somebody takes them.
        made.Object.ActiveSelf = false;
        return made;
    }

    protected override void PreparePooledObject(NetworkBehaviour obj) => obj.Object.ActiveSelf = true;

    /// <summary>
    /// Copies the whole scene object and then looks for its replicated component, so the result has
    /// the template's class and callers can cast it.
    /// </summary>
    private static NetworkBehaviour Instantiate(NetworkBehaviour template, Transform parent) =>
        template.Object.Copy(parent).Get<NetworkBehaviour>() ?? throw new InvalidOperationException($"{template} makes no replicated object.");
}
