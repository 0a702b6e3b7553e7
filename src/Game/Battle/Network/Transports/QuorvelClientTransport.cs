/*
 * Wraps a TCP client and translates its events into the endpoint's. `Connect` makes a new client,
 * and `GetNextMessage` then hands out its queued events one at a time. A null `_client` means not
 * started or already disconnected, and every method accepts that state. A lost connection is
 * reported as a failure rather than as a goodbye, which asks for a new transport.
 */
namespace Game.Battle;

/// To a battle server over TCP.
public sealed partial class QuorvelClientTransport : IClientTransport
{
    private ConnectArgs? _connectArgs;
    private Game.Battle.Quorvel.Client? _client;

    public bool IsObserver => false;
    public bool LocalConnection => false;
    /// <summary>
    /// Still set after `Disconnect`, so a successor can be connected with the same arguments.
    /// </summary>
    public IClientTransport.IConnectArgs? CurrentConnectArgs => _connectArgs;

    public void Connect(IClientTransport.IConnectArgs connectArgs)
    {
        _connectArgs = (ConnectArgs)connectArgs;
        Log.QuorvelTransportClient?.Log($"Connect {_connectArgs.ServerHost}:{_connectArgs.ServerPort}");
        _client = new Game.Battle.Quorvel.Client();
        // The result comes later as a Connected event, not from this call.
        _client.Connect(_connectArgs.ServerHost, _connectArgs.ServerPort);
    }

    public void Disconnect()
    {
        Log.QuorvelTransportClient?.Log("Disconnect");
        _client?.Disconnect();
        // Drops events that are still queued as well, so none follows a disconnect that was asked
        // for.
        _client = null;
    }

    /// <summary>
    /// Says Disconnected as long as the client isn't connected, which includes the time before
    /// `Connect` and after `Disconnect`.
    /// </summary>
    public IClientTransport.UpdateResult Update() =>
        _client is { Connected: true } ? IClientTransport.UpdateResult.Ok : IClientTransport.UpdateResult.Disconnected;

    public bool GetNextMessage(out EventType eventType, out ArraySegment<byte> data)
    {
        (eventType, data) = (EventType.Nothing, default);
        // False both without a client and when no event is waiting; the type is then `Nothing`.
        if (_client is null || !_client.GetNextMessage(out var message)) return false;

        switch (message.EventType)
        {
            case Game.Battle.Quorvel.EventType.Connected:
                Log.QuorvelTransportClient?.Log($"Connected {message.ConnectionId}");
                eventType = EventType.ConnectEvent;
                return true;
            case Game.Battle.Quorvel.EventType.Data:
                (eventType, data) = (EventType.DataEvent, message.Data!);
                return true;
            case Game.Battle.Quorvel.EventType.Disconnected:
                Log.QuorvelTransportClient?.Warning($"Disconnected {message.ConnectionId}");
                // Never a DisconnectEvent here, whichever side caused the loss.
                eventType = EventType.ErrorEvent;      // the endpoint tries again
                return true;
            default:
                Log.QuorvelTransportClient?.Error($"UpdateNetwork {message.ConnectionId} unknown event {message.EventType}");
                // An unknown event is used up and ends this round of polling; later events wait
                // for the next one.
                return false;
        }
    }

    /// <summary>
    /// False without a client, otherwise the client's own answer.
    /// </summary>
    public bool Send(ArraySegment<byte> data) => _client?.Send(data) ?? false;

    public sealed class ConnectArgs(string serverHost, int serverPort) : IClientTransport.IConnectArgs
    {
        public readonly string ServerHost = serverHost;
        public readonly int ServerPort = serverPort;
    }
}
