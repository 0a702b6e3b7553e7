/*
 * Keeps the replicated objects twice, in a dictionary for lookup by id and in a list for searches
 * in spawn order. Spawn and Despawn change both together, so neither holds an object the other
 * lacks. Both read the payload from the shared reader, which must stand right behind the unpacked
 * header.
 */
using System.Diagnostics.CodeAnalysis;

namespace Game.Battle;

/// The copies of what the server shows this client.
public partial class ClientEndpoint
{
    public IReadOnlyDictionary<SyncedObjectId, NetworkBehaviour> SyncedObjects => _syncedObjects;

    public M? GetSyncedObjectWithId<M>(SyncedObjectId id) where M : class => _syncedObjects.GetValueOrDefault(id) as M;

    public M? GetFirstSyncedObjectOfType<M>() where M : class
    {
        foreach (var go in _syncedObjectsInOrder)
            if (go is M found && found.Exists()) return found;
        return null;
    }

    private void Spawn(ObjCmdSpawnHeader header)
    {
        var go = _clientDelegate.OnCreateNewSyncedGo(header.ObjectType);
        go.SetNetworkInfo(this, header.ClientId, header.ObjectId, header.ClientId == _clientId);
        // The network info has to be set before this, since an object that asks for its endpoint
        // without one throws.
        go.UnpackSpawn(_sharedReader);
        // A repeated id replaces the older object; without the removal, Add would throw on the
        // duplicate key.
        if (_syncedObjects.Remove(header.ObjectId, out var before)) _syncedObjectsInOrder.Remove(before);
        _syncedObjects.Add(header.ObjectId, go);
        _syncedObjectsInOrder.Add(go);
        _clientDelegate.OnSpawnedNewSyncedGo(go);
    }

    private void Despawn(SyncedObjectId id)
    {
        if (TryGetLiving(id, "SYSCMD_OBJ_DESPAWN", out var go))
        {
            bool deleteNow = go.UnpackDespawn(_sharedReader);
            _clientDelegate.OnDeletedSyncedGo(id, deleteNow);
            if (deleteNow)
            {
                go.CleanBeforeDestroy(true);
                go.Object.Destroy();
            }
            else go.DisconnectFromEndPoint();
        }
        // Outside the check, so that an entry whose object no longer exists goes too.
        if (_syncedObjects.Remove(id, out var gone)) _syncedObjectsInOrder.Remove(gone);
    }

    private bool TryGetLiving(SyncedObjectId id, string what, [NotNullWhen(true)] out NetworkBehaviour? go)
    {
        if (_syncedObjects.TryGetValue(id, out go) && go.Exists()) return true;
        Log.NetClient?.Error($"Received {what} for non existing object {id}");
        return false;
    }
}
