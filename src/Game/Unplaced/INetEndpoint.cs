namespace Game.Battle;

public partial interface INetEndpoint
{
    IEnumerable<M> GetSyncedObjectOfTypeIterator<M>() where M : class;

    /// Registers another object, which belongs to the parent's client. Only the server can.
    void AddSyncedObject(NetworkBehaviour? parent, NetworkBehaviour go);
}
