/*
 * Serves battle clients over one UdpHost and gives each a number of its own. GetNextMessage adds a
 * client to _peers when it reads the connect event, and hangs the id on the peer's Tag, where
 * later events find it. Disconnect takes the client out of _peers at once but leaves the peer
 * connected until Update sees its time run out, so Update has to be called regularly. After a
 * failed start or after Close, _host is null and GetNextMessage reports nothing.
 */
using LiteNetLib;
using SendError = Game.Battle.IServerTransport.SendError;

namespace Game.Battle;

/// For clients over UDP.
public sealed class UdpServerTransport : IServerTransport
{
    private const int MostConnections = 64;
    private const int MostWaitingPackets = 1000;      // for one client; the rest waits with the endpoint
    private const long LastWords = 500;      // milliseconds for the last messages to a client that is dropped

    private readonly Dictionary<int, NetPeer> _peers = [];      // by numbers of our own: the library uses its own again
    private readonly List<(NetPeer Peer, long Until)> _leaving = [];
    private int _lastId;
    private UdpHost? _host = new(MostConnections, (from, error) => Log.UdpTransportServer?.Warning($"GetNextMessage {from} failed: {error}"));

    public UdpServerTransport(int port)
    {
        if (!_host.Manager.Start(port))
        {
            Log.UdpTransportServer?.Error($"Port {port} can't be listened on");
            _host = null;
            return;
        }
        Port = _host.Manager.LocalPort;
        Log.UdpTransportServer?.Log($"Listening on port {Port}, host {_host.Id}");
    }

    public int Port { get; }
    public string Type => "udp";

    /// Waits a moment while clients are there: a battle's result is often the last that was sent.
    public void Close()
    {
        Log.UdpTransportServer?.Log("Close");
        if (_host is { Manager: var manager })
        {
            // Sends what is queued without waiting for the library's next tick. The loop then
            // blocks the caller for about 500 ms at most, or until the last client has left.
            manager.TriggerUpdate();
            for (long until = Environment.TickCount64 + LastWords; manager.ConnectedPeersCount > 0 && Environment.TickCount64 < until;) Thread.Sleep(5);
            manager.Stop(sendDisconnectMessages: true);
        }
        _host = null;
    }

    public void Update()
    {
        // Backwards, so that RemoveAt doesn't shift an entry that is still to be checked.
        for (int i = _leaving.Count - 1; i >= 0; i--)
        {
            if (Environment.TickCount64 < _leaving[i].Until) continue;
            _leaving[i].Peer.Disconnect();
            _leaving.RemoveAt(i);
        }
    }

    /// Not at once: what was sent before still arrives, and nothing more is heard.
    public void Disconnect(IConnectionId connectionId)
    {
        Log.UdpTransportServer?.Log($"Disconnect: {connectionId}");
        // A second call for the same client finds nothing to remove, and so doesn't extend its
        // time.
        if (_peers.Remove(NumberOf(connectionId), out var peer)) _leaving.Add((peer, Environment.TickCount64 + LastWords));
    }

    public bool GetNextMessage(out EventType eventType, out IConnectionId? connectionId, out ArraySegment<byte> data)
    {
        (eventType, connectionId, data) = (EventType.Nothing, null, default);
        while (_host is not null && _host.Receive(out eventType, out var peer, out data))
        {
            if (eventType == EventType.ConnectEvent)
            {
                // Numbers start at 1 and count up, so a later client doesn't get the id of one
                // that left.
                _peers.Add(++_lastId, peer!);
                peer!.Tag = new ConnectionId<int>(_lastId);
            }
            if (peer!.Tag is not ConnectionId<int> id) continue;

            connectionId = id;
            if (eventType == EventType.DataEvent)
            {
                // Data from a dropped client is read and passed over. Its Tag still holds the id,
                // so its disconnect is reported all the same.
                if (_peers.ContainsKey(id.Id)) return true;
                continue;
            }
            if (eventType != EventType.ConnectEvent)
            {
                eventType = EventType.DisconnectEvent;
                _peers.Remove(id.Id);
            }
            Log.UdpTransportServer?.Log($"GetNextMessage: {id} {eventType}");
            return true;
        }
        (eventType, connectionId, data) = (EventType.Nothing, null, default);
        return false;
    }

    public SendError Send(IConnectionId connectionId, ArraySegment<byte> data)
    {
        var error = _peers.TryGetValue(NumberOf(connectionId), out var peer) ? Send(peer, data) : SendError.Error;
        if (error != SendError.Ok) Log.UdpTransportServer?.Log($"Send: {connectionId} failed: {error}");
        return error;
    }

    private static SendError Send(NetPeer peer, ArraySegment<byte> data)
    {
        // Counts the queue that UdpHost.Send fills, which is the ordered one of the same channel.
        // At 1000 waiting packets the message isn't taken, and the caller has to offer it again.
        if (peer.GetPacketsCountInReliableQueue(ProjConnectionConfig.ReliableChannel, true) >= MostWaitingPackets) return SendError.NoResources;
        return UdpHost.Send(peer, data) ? SendError.Ok : SendError.Error;
    }

    public void Flush(IConnectionId connectionId) => _host?.Manager.TriggerUpdate();
    /// <summary>
    /// Milliseconds to seconds: 80 becomes 0.08. An unknown client gives 0.
    /// </summary>
    public float GetRTT(IConnectionId connectionId) => _peers.TryGetValue(NumberOf(connectionId), out var peer) ? peer.RoundTripTime / 1000f : 0;

    private static int NumberOf(IConnectionId connectionId) => ((ConnectionId<int>)connectionId).Id;
}
