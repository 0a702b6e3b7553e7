/*
 * Connects a ClientEndpoint to a server or to a recording and lets tests read the pieces it holds.
 * The endpoint calls back here to create a copy and to report it as spawned, while Pieces, the
 * indexer and Sees read the endpoint anew at each use. Tests drive it by calling UpdateNetwork on
 * Endpoint.
 */
using Engine;
using Game.Battle;

namespace Game.Tests.Battle.Network;

/// A player's client, and what it sees.
public sealed class ClientSide : INetClientEndpointDelegate
{
    public ILevelScene? LevelScene => null;
    public readonly QuietEndpoint Endpoint;
    public readonly List<Piece> Spawned = [];

    public ClientSide(int player, IClientTransport transport, IClientTransport.IConnectArgs? connectArgs = null)
    {
        Endpoint = new QuietEndpoint(this) { AuthCookie = ServerSide.CookieOf(player) };
        // A playback transport takes its arguments in its own constructor, so null skips this
        // step. Others connect before the endpoint gets them.
        if (connectArgs is not null) transport.Connect(connectArgs);
        Endpoint.SetTransport(transport);
    }

    public static ClientSide Of(ServerSide server, int player) =>
        new(player, new LocalClientTransport(), new LocalClientTransport.ConnectArgs(server.Endpoint.GetFirstTransport<LocalServerTransport>()!));

    public IEnumerable<Piece> Pieces => Endpoint.GetSyncedObjectOfTypeIterator<Piece>();
    public Piece? this[string label] => Pieces.FirstOrDefault(piece => piece.Label == label);

    /// Everything that the client knows, to compare with others.
    public string Sees => string.Join('\n', Pieces.Select(piece => piece.ToString()).Order());

    /// <summary>
    /// The type is ignored because each copy is a Piece, and the cast in OnSpawnedNewSyncedGo
    /// relies on that.
    /// </summary>
    public NetworkBehaviour OnCreateNewSyncedGo(int type) => new SceneObject("copy").Add<Piece>();
    public void OnSpawnedNewSyncedGo(NetworkBehaviour go) => Spawned.Add((Piece)go);
    public void OnDeletedSyncedGo(SyncedObjectId id, bool deleteNow) { }

    /// Notes a refused login in place of showing it.
    public sealed class QuietEndpoint(INetClientEndpointDelegate scene) : ClientEndpoint(scene)
    {
        public string Refusal = "";
        protected override void LeaveBattle(string devMessage) => Refusal = devMessage;
    }
}
