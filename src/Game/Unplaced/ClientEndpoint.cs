/*
 * Client side of the synced objects: it can walk them by type but refuses to register any, and it
 * reports its packet counts as 0.
 */
namespace Game.Battle;

public partial class ClientEndpoint
{
    public int GetIncomingPacketCount() => 0;

    public int GetOutgoingPacketCount() => 0;

    /// Objects that are spawned during the walk come last in it.
    public IEnumerable<M> GetSyncedObjectOfTypeIterator<M>() where M : class
    {
        // Count is read again at each step, which lets the list grow during the walk; objects that
        // no longer exist are skipped.
        for (int i = 0; i < _syncedObjectsInOrder.Count; i++)
            if (_syncedObjectsInOrder[i] is M found && found.Exists()) yield return found;
    }

    public void AddSyncedObject(NetworkBehaviour? parent, NetworkBehaviour go) =>
        throw new NotImplementedException($"{go} was added on a client; only the server registers objects.");

    public void SecretMirrorHeightSetter(int height) => _mirrorHeight = height;
}
