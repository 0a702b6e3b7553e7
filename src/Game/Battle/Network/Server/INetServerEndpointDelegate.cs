namespace Game.Battle;

/// The server's battle scene, as its endpoint needs it.
public interface INetServerEndpointDelegate
{
    /// What replicated objects reach as their scene; none where nothing is played.
    ILevelScene? LevelScene { get; }

    /// The client whose player has this cookie. `Nobody` refuses the login.
    ClientId OnClientConnected(byte[] authCookie, out string playerId, out string displayName, out string countryCode, out string geohash);

    void OnCreatedSyncedGo(NetworkBehaviour go);
    void OnDeletedSyncedGo(SyncedObjectId id);

    /// What clients make for this object: its number in the table of replicated types.
    int GetSyncedObjectType(NetworkBehaviour go);
}
