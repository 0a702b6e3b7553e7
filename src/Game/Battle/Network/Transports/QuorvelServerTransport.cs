/*
 * Listens for TCP clients from construction until `Close` and translates the server's events and
 * connection numbers for the endpoint. Outgoing messages take two steps: `Send` hands them over
 * without flushing, and `Flush` sends them off, so several can leave together. After `Close` the
 * server is null, and each call then does nothing or answers with a failure, an empty result or 0.
 */
namespace Game.Battle;

/// For clients over TCP.
public sealed class QuorvelServerTransport : IServerTransport
{
    private Game.Battle.Quorvel.Server? _server = new();

    /// <summary>
    /// Doesn't throw when the port is taken; the failure shows only in the log.
    /// </summary>
    public QuorvelServerTransport(ushort port)
    {
        bool isListening = _server.Start(port);
        // Read back from the server when it listens, else simply the number that was asked for.
        Port = isListening ? (ushort)_server.Port : port;
        if (isListening) Log.QuorvelTransportServer?.Log($"Listening on port {Port}");
        else Log.QuorvelTransportServer?.Error($"Port {port} can't be listened on");
    }

    public ushort Port { get; }
    public string Type => "quorvel";

    public void Close()
    {
        // Makes a second `Close` harmless.
        if (_server is null) return;
        Log.QuorvelTransportServer?.Log("Stopping");
        _server.Stop();
        _server = null;
    }

    public void Update() { }
    public void Disconnect(IConnectionId connectionId) => _server?.Disconnect(NumberOf(connectionId));

    public bool GetNextMessage(out EventType eventType, out IConnectionId? connectionId, out ArraySegment<byte> data)
    {
        (eventType, connectionId, data) = (EventType.Nothing, null, default);
        if (_server is null || !_server.GetNextMessage(out var message)) return false;

        // A new wrapper for every event; it still matches earlier ones, because `ConnectionId`
        // compares by number.
        connectionId = new ConnectionId<int>(message.ConnectionId);
        // Events without a payload give an empty segment instead of null.
        data = message.Data ?? default(ArraySegment<byte>);
        eventType = message.EventType switch
        {
            Game.Battle.Quorvel.EventType.Connected => EventType.ConnectEvent,
            Game.Battle.Quorvel.EventType.Data => EventType.DataEvent,
            Game.Battle.Quorvel.EventType.Disconnected => EventType.DisconnectEvent,
            _ => EventType.Nothing,
        };
        // An unknown event is logged and still returned with true, as `Nothing` with its
        // connection, so one odd event doesn't end the caller's polling by the return value.
        if (eventType == EventType.Nothing)
            Log.QuorvelTransportServer?.Error($"QuorvelServerTransport.GetNextMessage, unknown event {message.EventType} from {connectionId}");
        return true;
    }

    /// Leaves with the next flush.
    public IServerTransport.SendError Send(IConnectionId connectionId, ArraySegment<byte> data) =>
        _server?.Send(NumberOf(connectionId), data, flush: false) == true ? IServerTransport.SendError.Ok : IServerTransport.SendError.Error;

    /// <summary>
    /// Needed after `Send`, which passes flush: false.
    /// </summary>
    public void Flush(IConnectionId connectionId) => _server?.Flush(NumberOf(connectionId));
    public float GetRTT(IConnectionId connectionId) => _server?.GetRtt(NumberOf(connectionId)) ?? 0;

    /// <summary>
    /// Throws for an id of another transport. With the server closed the callers skip it, since
    /// `?.` leaves the argument unevaluated.
    /// </summary>
    private static int NumberOf(IConnectionId connectionId) => ((ConnectionId<int>)connectionId).Id;
}
