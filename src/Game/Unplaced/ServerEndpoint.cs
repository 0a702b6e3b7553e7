namespace Game.Battle;

public sealed partial class ServerEndpoint
{
    public void Kick(ClientId clientId)
    {
        if (TryGetServerClient(clientId, out var client) && client.Transport is not null) Drop(client);
    }

    public void AddSyncedObject(NetworkBehaviour? parent, NetworkBehaviour go) => AddSyncedObject(parent?.ClientId ?? ClientId.Nobody, go);

    /// Objects that are registered during the walk come last in it.
    public IEnumerable<M> GetSyncedObjectOfTypeIterator<M>() where M : class
    {
        for (int i = 0; i < _syncedObjects.Count; i++)
            if (_syncedObjects[i].Go is M found && found.Exists()) yield return found;
    }

    /// Also those that are away.
    public int ClientsConnected => _clients.Count;
}
