/*
 * Connects a client to a `LocalServerTransport` through a shared `LocalEndpointConnection`, which
 * holds a queue for each direction and the `Connected` flag. `Connect` hands the connection to the
 * server at once, but the client hears of it only from its first `GetNextMessage`. Either side
 * ends the connection by clearing the flag, and the other finds out when it next polls.
 */
namespace Game.Battle;

/// To a battle server in this process.
public sealed class LocalClientTransport : IClientTransport
{
    private bool _connected;      // and told so
    private ConnectArgs? _connectArgs;
    private LocalEndpointConnection? _connection;

    public bool IsObserver => false;
    public bool LocalConnection => true;
    public IClientTransport.IConnectArgs? CurrentConnectArgs => _connectArgs;

    public void Connect(IClientTransport.IConnectArgs connectArgs)
    {
        _connectArgs = (ConnectArgs)connectArgs;
        // Each attempt gets its own connection, so no queued message of an earlier one can turn up
        // in it.
        _connection = new LocalEndpointConnection();
        _connectArgs.ServerTransport.ConnectToClient(_connection);
        Log.LocalTransportClient?.Log($"ConnectToServer: {_connection}");
        _connected = false;
    }

    public void Disconnect()
    {
        if (_connection is null) return;
        Log.LocalTransportClient?.Log($"Disconnect: {_connection}");
        // The server sees this flag differ from what it was last told and raises its own
        // DisconnectEvent.
        _connection.Connected = false;
        // With the connection gone, `GetNextMessage` returns false, so the client gets no event
        // for its own disconnect.
        _connection = null;
    }

    public IClientTransport.UpdateResult Update() =>
        _connection is null ? IClientTransport.UpdateResult.Disconnected : IClientTransport.UpdateResult.Ok;

    public bool GetNextMessage(out EventType eventType, out ArraySegment<byte> data)
    {
        (eventType, data) = (EventType.Nothing, default);
        if (_connection is null) return false;
        if (!_connected)
        {
            Log.LocalTransportClient?.Log($"UpdateNetwork: OnConnect: {_connection}");
            _connected = true;
            eventType = EventType.ConnectEvent;
        }
        else if (_connection.PopServer2ClientSegment(out data)) eventType = EventType.DataEvent;
        else if (!_connection.Connected)      // the server has gone, or wants nobody of this name
        {
            // Reached only once the queue is empty: if the server closes with two messages
            // waiting, the client gets two DataEvents and then this.
            eventType = EventType.DisconnectEvent;
            _connection = null;
        }
        // Also true with `Nothing` when the connection is merely idle, so callers have to look at
        // the event type.
        return true;
    }

    public bool Send(ArraySegment<byte> data)
    {
        _connection?.PushClient2ServerSegment(data);
        return _connection is not null;
    }

    public bool Flush() => true;

    public sealed class ConnectArgs(LocalServerTransport serverTransport) : IClientTransport.IConnectArgs
    {
        public readonly LocalServerTransport ServerTransport = serverTransport;
    }
}
