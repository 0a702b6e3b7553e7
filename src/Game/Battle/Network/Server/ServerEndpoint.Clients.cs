/*
 * Finds the endpoint's clients by id or connection and parts them from their connections. Drop
 * disconnects and then calls Forget, which keeps the ServerClient but clears its connection and
 * takes it out of the audiences.
 */
namespace Game.Battle;

/// The clients by their ids and connections.
public sealed partial class ServerEndpoint
{
    public bool TryGetServerClient(ClientId clientId, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out ServerClient? client)
    {
        client = null;
        foreach (var known in _clients)
            if (known.ClientId == clientId) client = known;
        return client is not null;
    }

    public ServerClient? GetServerClientForConnectionId(IServerTransport transport, IConnectionId connectionId)
    {
        // The transport is compared first because a forgotten client has neither transport nor
        // connection id.
        foreach (var client in _clients)
            if (client.Transport == transport && client.ConnectionId!.Equals(connectionId)) return client;
        return null;
    }

    public void SetClientSyncCircle(ClientId clientId, SyncCircle circle)
    {
        if (TryGetServerClient(clientId, out var client)) client.SyncCircle = circle;
    }

    /// Seconds.
    public float GetMaxClientRtt()
    {
        int longest = 0;
        // Clients that are away count too. With none the result is 0; a longest value of 250 gives
        // 0.25.
        foreach (var client in _clients) longest = Math.Max(longest, client.RTTStats.LatestRtt);
        return longest / 1000f;
    }

    private void Drop(ServerClient client)
    {
        // Comes before Forget, which clears both fields used here; the client must be connected.
        client.Transport!.Disconnect(client.ConnectionId!);
        Forget(client);
    }

    private void Forget(ServerClient client)
    {
        (client.ConnectionId, client.Transport, client.IsCompressed) = (null, null, false);
        LeaveAudiences(client.ClientId.Mask());
    }
}
