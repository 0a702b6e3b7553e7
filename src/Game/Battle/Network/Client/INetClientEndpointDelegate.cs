namespace Game.Battle;

/// The client's battle scene, as its endpoint needs it. The same object is the `ILevelScene`.
public interface INetClientEndpointDelegate
{
    /// What replicated objects reach as their scene; none where nothing is played.
    ILevelScene? LevelScene { get; }

    /// A new or pooled object of this number in the table of replicated types.
    NetworkBehaviour OnCreateNewSyncedGo(int type);

    /// It has read its spawn payload.
    void OnSpawnedNewSyncedGo(NetworkBehaviour go);
    void OnDeletedSyncedGo(SyncedObjectId id, bool deleteNow);
}
