/*
 * Takes a connection from its first event to a logged-in client, and out again when it goes. A
 * connect event puts the pair of transport and connection id into `_clientsPendingAuthentication`
 * with the time; a successful login, a refusal or a disconnect takes it out. As long as it is
 * there, `OnDataEvent` sends its messages to `OnUnauthenticatedDataEvent`, which expects
 * `_sharedReader` to be open at the start of the message. A player who is already in `_clients`
 * keeps that record and gets a new queue and connection.
 */
namespace Game.Battle;

/// Who may play: a connection is nobody's until it shows the cookie of one of the battle's players.
public sealed partial class ServerEndpoint
{
    private const double LongestSilence = 10;      // seconds for a new connection to log in

    private void OnConnect(IServerTransport transport, IConnectionId connectionId)
    {
        Log.NetServer?.Log($"OnConnect {connectionId}");
        // Unscaled time keeps running when the game is slowed. A second connect event for the same
        // pair starts the count again.
        _clientsPendingAuthentication[(transport, connectionId)] = Clock.UnscaledTime;
    }

    private void OnDisconnect(IServerTransport transport, IConnectionId connectionId)
    {
        Log.NetServer?.Log($"OnDisconnect {connectionId}");
        if (_clientsPendingAuthentication.Remove((transport, connectionId))) Log.NetServer?.Log($"OnDisconnect {connectionId} pending client disconnected");
        if (GetServerClientForConnectionId(transport, connectionId) is { } client) Forget(client);
        else Log.NetServer?.Warning($"OnDisconnect {connectionId} unknown connection");
    }

    private void DropSilentStrangers()
    {
        if (_clientsPendingAuthentication.Count == 0) return;
        double now = Clock.UnscaledTime;
        // A connection noted at 100.0 is refused in the first frame whose clock is past 110.0.
        // `Refuse` removes entries during this loop; a modern .NET dictionary allows removing
        // while it is enumerated, but not adding.
        foreach (var ((transport, connectionId), since) in _clientsPendingAuthentication)
            if (now - since > LongestSilence) Refuse(transport, connectionId, "did not log in");
    }

    private void OnUnauthenticatedDataEvent(IServerTransport transport, IConnectionId connectionId, int size)
    {
        Log.NetServer?.Log($"OnUnauthenticatedDataEvent {connectionId} ({size} bytes)");
        // On null `ReadLogin` has already refused the connection, so nothing is left to do.
        if (ReadLogin(transport, connectionId) is not { } request) return;

        var clientId = _delegate.OnClientConnected(request.AuthCookie, out var playerId, out var displayName, out var countryCode, out var geohash);
        if (clientId < 0)
        {
            Refuse(transport, connectionId, "OnClientConnected failed");
            return;
        }

        bool isKnown = TryGetServerClient(clientId, out var client);
        // Must come before `StartAgain`, which replaces the queue that is asked here. Index 0 and
        // players not met before skip the question.
        if (isKnown && request.PrevStreamIndex > 0 && !client!.Stream.SetStartIndex(request.PrevStreamIndex))
        {
            RefuseToResume(transport, connectionId, request.PrevStreamIndex);
            return;
        }

        // `StartAgain` has to run while the record still holds the old transport, because that is
        // the connection it drops.
        if (isKnown) StartAgain(client!);
        else _clients.Add(client = new ServerClient(clientId));
        (client!.DbgPlayerId, client.DbgPlayerDisplayName, client.DbgPlayerCountryCode, client.DbgPlayerGeohash) =
            (playerId, displayName, countryCode, geohash);
        (client.ConnectionId, client.Transport) = (connectionId, transport);
        // The answer to a ping sent over the old connection may never come, and `Ping` sends no
        // other while this is set.
        client.PingInFlight = false;
        _clientsPendingAuthentication.Remove((transport, connectionId));

        // The reply is the one message that goes out plain: the client learns from it whether the rest is compressed.
        SendPastQueue(client, new LoginRespCmd(LoginRespCmd.ErrorCode.Success, clientId, _useDeflate));
        // Sending the reply can drop the client, so its transport is looked at again.
        if (!_useDeflate || client.Transport is null) return;
        // Set only after the reply, or `SendPastQueue` would put a prefix before it. The newcomer
        // gets an audience of its own because it must hear spawns that the others know;
        // `JoinAudiences` merges them after the next full pass.
        client.IsCompressed = _hasNewcomers = true;
        Separate(clientId.Mask());
    }

    private LoginReqCmd? ReadLogin(IServerTransport transport, IConnectionId connectionId)
    {
        try
        {
            uint command = _sharedReader.ReadUInt();
            if (command == ProjConnectionConfig.SysCmdLogin) return _sharedReader.UnpackCmd<LoginReqCmd>();
            Refuse(transport, connectionId, $"unexpected command {command}");
        }
        catch (Exception error) { Refuse(transport, connectionId, $"failed to unpack login: {error.Message}"); }
        return null;
    }

    /// Everything is told anew to a client that comes back.
    private void StartAgain(ServerClient client)
    {
        if (client.Transport is not null) Drop(client);
        // With its bit cleared the client counts as arriving in the next `Spawn`: a mask of 0b110
        // becomes 0b010, `SeenBy` gives 0b110 again, and the difference, 0b100, is sent the spawn.
        foreach (var info in _syncedObjects) info.SeenByClientsMask &= ~client.ClientId.Mask();
        client.RTTStats.Reconnects++;
        client.Stream = new SendQueue();
    }

    private void Refuse(IServerTransport transport, IConnectionId connectionId, string reason)
    {
        Log.NetServer?.Warning($"OnUnauthenticatedDataEvent {connectionId} {reason}");
        _clientsPendingAuthentication.Remove((transport, connectionId));
        transport.Disconnect(connectionId);
    }

    private void RefuseToResume(IServerTransport transport, IConnectionId connectionId, int index)
    {
        Log.NetServer?.Log($"OnUnauthenticatedDataEvent {connectionId} OnClientConnected with PrevStreamIndex {index}");
        _sharedWriter.Reset();
        _sharedWriter.PackPlainCmd(new LoginRespCmd(LoginRespCmd.ErrorCode.FailedQuickConnect));
        transport.Send(connectionId, _sharedWriter.ArraySegment);
        // Flushed before `Refuse` disconnects, or the answer could be lost with the connection.
        transport.Flush(connectionId);
        Refuse(transport, connectionId, $"OnClientConnected send invalid PrevStreamIndex {index}");
    }
}
