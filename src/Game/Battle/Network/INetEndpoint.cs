namespace Game.Battle;

/// The end of the connection that a replicated object belongs to.
public partial interface INetEndpoint
{
    bool IsServer { get; }
    ILevelScene Scene { get; }

    /// 0: the battle is not shown upside down.
    int MirrorHeight { get; }

    M? GetSyncedObjectWithId<M>(SyncedObjectId id) where M : class;
    M? GetFirstSyncedObjectOfType<M>() where M : class;
    CommandBuilder BuildCommand(NetworkBehaviour target, int cmdId, bool timeNetworkDelay);
}
