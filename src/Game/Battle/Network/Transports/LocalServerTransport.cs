/*
 * Serves clients in the same process by polling the connections they share with it. Nothing is
 * raised at the moment it happens: `GetNextMessage` compares each connection's `Connected` with
 * `LastConnected`, what the server was last told, and turns a difference into an event. Only when
 * both are set does it read the client's queue.
 */
namespace Game.Battle;

/// For clients in this process.
public sealed class LocalServerTransport : IServerTransport
{
    /// <summary>
    /// In order of joining; a connection leaves when its DisconnectEvent is given out, or all at
    /// once in `Close`.
    /// </summary>
    private readonly List<LocalEndpointConnection> _connections = [];

    public string Type => "local";

    /// <summary>
    /// Called by the client's `Connect`. `LastConnected` is still false on a new connection, which
    /// is what makes the next poll report a ConnectEvent.
    /// </summary>
    public void ConnectToClient(LocalEndpointConnection connection)
    {
        _connections.Add(connection);
        connection.Connected = true;
        Log.LocalTransportServer?.Log("ConnectToClient");
    }

    public void Close()
    {
        Log.LocalTransportServer?.Log("Close");
        foreach (var connection in _connections) connection.Connected = false;
        // No DisconnectEvents follow on this side, as there is nothing left to poll; the clients
        // learn it from their flag.
        _connections.Clear();
    }

    public void Update() { }

    /// The event follows at the next look.
    public void Disconnect(IConnectionId connectionId)
    {
        Log.LocalTransportServer?.Log($"Disconnect: {connectionId}");
        ((LocalEndpointConnection)connectionId).Connected = false;
    }

    /// Starts with the oldest client every time, so that one's messages all come before the next one's.
    public bool GetNextMessage(out EventType eventType, out IConnectionId? connectionId, out ArraySegment<byte> data)
    {
        data = default;
        foreach (var connection in _connections)
        {
            connectionId = connection;
            if (connection.LastConnected && connection.Connected)
            {
                // An empty queue passes the turn to the next client. A client that has left is not
                // read any more, so what it still had queued is not delivered.
                if (!connection.PopClient2ServerSegment(out data)) continue;
                eventType = EventType.DataEvent;
                return true;
            }
            // False before and true now is a connect, true before and false now a disconnect;
            // equal flags leave nothing to tell.
            if (connection.LastConnected == connection.Connected) continue;

            eventType = connection.Connected ? EventType.ConnectEvent : EventType.DisconnectEvent;
            Log.LocalTransportServer?.Log($"GetNextMessage: {connection} {eventType}");
            connection.LastConnected = connection.Connected;
            // Changing the list inside its own foreach works only because the method returns right
            // after; another round of the loop would throw.
            if (!connection.Connected) _connections.Remove(connection);
            return true;
        }
        (eventType, connectionId) = (EventType.Nothing, null);
        return false;
    }

    public IServerTransport.SendError Send(IConnectionId connectionId, ArraySegment<byte> data)
    {
        ((LocalEndpointConnection)connectionId).PushServer2ClientSegment(data);
        // The message is already in the client's queue, which is why `Flush` has nothing to do.
        return IServerTransport.SendError.Ok;
    }

    public void Flush(IConnectionId connectionId) { }
    public float GetRTT(IConnectionId connectionId) => 0;
}
