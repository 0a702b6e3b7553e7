/*
 * Turns the callbacks of LiteNetLib into a queue that a transport empties one event at a time.
 * When the queue is empty, Receive polls the manager; the listener methods then run and enqueue,
 * and Receive hands out the first entry. A packet is lent without copying, so its reader stays in
 * _lent until the following call. The constructor only configures the manager; its owner starts
 * and stops it through Manager.
 */
using System.Net;
using System.Net.Sockets;
using LiteNetLib;

namespace Game.Battle;

/// One UDP socket whose events wait until a transport asks for them. All messages go over one reliable, ordered channel.
internal sealed class UdpHost : INetEventListener
{
    private static int _lastId;

    private readonly Queue<(EventType Type, NetPeer Peer, NetPacketReader? Packet)> _events = new();
    private readonly int _mostConnections;      // that others may open
    private readonly Action<IPEndPoint, SocketError> _onError;
    private NetPacketReader? _lent;

    public UdpHost(int mostConnections, Action<IPEndPoint, SocketError> onError)
    {
        (_mostConnections, _onError) = (mostConnections, onError);
        Manager = new LiteNetLib.NetManager(this)
        {
            ReconnectDelay = ProjConnectionConfig.ConnectTimeout,
            MaxConnectAttempts = ProjConnectionConfig.MaxConnectionAttempt,
            DisconnectTimeout = ProjConnectionConfig.DisconnectTimeout,
            MtuOverride = ProjConnectionConfig.PacketSize,
            IPv6Enabled = false,
        };
    }

    public readonly int Id = Interlocked.Increment(ref _lastId);
    public LiteNetLib.NetManager Manager { get; }

    /// `data` holds until the next call.
    public bool Receive(out EventType type, out NetPeer? peer, out ArraySegment<byte> data)
    {
        // The last packet goes back to the library's pool only now, because data pointed into its
        // buffer; recycled earlier, it could be overwritten while the caller still reads it.
        _lent?.Recycle();
        _lent = null;
        if (_events.Count == 0) Manager.PollEvents();
        if (!_events.TryDequeue(out var next))
        {
            (type, peer, data) = (EventType.Nothing, null, default);
            return false;
        }
        (type, peer, _lent) = next;
        data = _lent is null ? default : new ArraySegment<byte>(_lent.RawData, _lent.UserDataOffset, _lent.UserDataSize);
        return true;
    }

    public static bool Send(NetPeer peer, ArraySegment<byte> data)
    {
        if (peer.ConnectionState != ConnectionState.Connected) return false;
        peer.Send(data.AsSpan(), ProjConnectionConfig.ReliableChannel, DeliveryMethod.ReliableOrdered);
        return true;
    }

    void INetEventListener.OnPeerConnected(NetPeer peer) => _events.Enqueue((EventType.ConnectEvent, peer, null));

    /// <summary>
    /// A peer that speaks another protocol shows up as an error, any other reason as a plain
    /// disconnect.
    /// </summary>
    void INetEventListener.OnPeerDisconnected(NetPeer peer, DisconnectInfo info) =>
        _events.Enqueue((info.Reason == DisconnectReason.InvalidProtocol ? EventType.ErrorEvent : EventType.DisconnectEvent, peer, null));

    void INetEventListener.OnNetworkReceive(NetPeer peer, NetPacketReader reader, byte channel, DeliveryMethod method) =>
        _events.Enqueue((EventType.DataEvent, peer, reader));

    void INetEventListener.OnConnectionRequest(ConnectionRequest request)
    {
        // With a limit of 0 each request is refused, so such a host can only connect outwards.
        if (Manager.ConnectedPeersCount < _mostConnections) request.Accept();
        else request.Reject();
    }

    void INetEventListener.OnNetworkError(IPEndPoint endPoint, SocketError error) => _onError(endPoint, error);
    void INetEventListener.OnNetworkReceiveUnconnected(IPEndPoint from, NetPacketReader reader, UnconnectedMessageType type) => reader.Recycle();
    void INetEventListener.OnNetworkLatencyUpdate(NetPeer peer, int latency) { }
}
