namespace Game.Battle;

/// A replicated object by its id, which may arrive later. Once found it stays, also after its despawn.
public sealed class NetworkBehaviourRef<T>(INetEndpoint endpoint, SyncedObjectId id) where T : NetworkBehaviour
{
    private readonly SyncedObjectId _id = id;
    private readonly INetEndpoint _endpoint = endpoint;
    private bool _resolved;
    private T? _obj;

    public T? Get() => _resolved ? _obj : Resolve();

    public T? Resolve()
    {
        _obj = _endpoint.GetSyncedObjectWithId<T>(_id);
        _resolved = _obj.Exists();
        return _obj;
    }
}
