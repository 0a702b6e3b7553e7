/*
 * Sets up a ServerEndpoint for tests and answers its questions about players and objects. Tests
 * put pieces in with Add and call Update on Endpoint; the endpoint calls OnClientConnected when
 * somebody logs in and reports removed objects, which Deleted keeps in that order.
 */
using Engine;
using Game.Battle;

namespace Game.Tests.Battle.Network;

/// A battle server with as many players as anybody asks for; player 3 shows the cookie of `CookieOf(3)`.
public sealed class ServerSide : INetServerEndpointDelegate
{
    public ILevelScene? LevelScene => null;
    public readonly ServerEndpoint Endpoint;
    public readonly List<SyncedObjectId> Deleted = [];

    public ServerSide(bool useDeflate = false, params IServerTransport[] transports)
    {
        Endpoint = new ServerEndpoint(this, useDeflate);
        foreach (var transport in transports) Endpoint.AddTransport(transport);
    }

    /// <summary>
    /// The first byte names the player and the others follow from it: player 3 has 3, 252, 252,
    /// 103, 103.
    /// </summary>
    public static byte[] CookieOf(int player) => [(byte)player, (byte)~player, (byte)~player, (byte)(player + 100), (byte)(player + 100)];

    public Piece Add(string label, ClientId owner = ClientId.Nobody, SyncCircle? circle = null)
    {
        // Label and circle are set before the endpoint learns of the piece. Without a circle
        // everybody sees it.
        var piece = new SceneObject(label).Add<Piece>(piece => (piece.Label, piece.Circle) = (label, circle ?? SyncCircle.Inf));
        Endpoint.AddSyncedObject(owner, piece);
        return piece;
    }

    public ClientId OnClientConnected(byte[] authCookie, out string playerId, out string displayName, out string countryCode, out string geohash)
    {
        playerId = displayName = geohash = "";
        countryCode = "ZZ";
        // Builds the cookie anew from its first byte and compares all of it, so 1 2 3 fails
        // against 1 254 254 101 101. The length is checked first because an empty cookie has no
        // first byte. Nobody means that the login is refused.
        return authCookie.Length > 0 && authCookie.SequenceEqual(CookieOf(authCookie[0])) ? (ClientId)authCookie[0] : ClientId.Nobody;
    }

    public void OnCreatedSyncedGo(NetworkBehaviour go) { }
    public void OnDeletedSyncedGo(SyncedObjectId id) => Deleted.Add(id);
    /// <summary>
    /// One number for all will do, as ClientSide makes a Piece whatever the type.
    /// </summary>
    public int GetSyncedObjectType(NetworkBehaviour go) => 3;
}
