/*
 * Reaches a battle server through LiteNetLib. `Connect` looks up the host name, takes its first
 * IPv4 address and starts a `UdpHost` with one peer, the server. `_host` and `_server` are set and
 * cleared together, so a null `_host` alone tells the other methods that there is no connection. A
 * failed start shows as Disconnected in `Update`, while later trouble arrives as events from
 * `GetNextMessage`.
 */
using System.Net;
using System.Net.Sockets;
using Game.Floor;
using LiteNetLib;

namespace Game.Battle;

/// To a battle server over UDP.
public sealed partial class UdpClientTransport : IClientTransport
{
    private ConnectArgs? _connectArgs;
    private UdpHost? _host;
    /// <summary>
    /// Null whenever `_host` is; `Send` relies on that.
    /// </summary>
    private NetPeer? _server;

    public bool IsObserver => false;
    public bool LocalConnection => false;
    public IClientTransport.IConnectArgs? CurrentConnectArgs => _connectArgs;

    /// <summary>
    /// The name lookup blocks the calling thread until it is answered or fails.
    /// </summary>
    public void Connect(IClientTransport.IConnectArgs connectArgs)
    {
        _connectArgs = (ConnectArgs)connectArgs;
        foreach (var address in Resolve(_connectArgs.ServerHost))
        {
            Log.UdpTransportClient?.Log($"Resolve {_connectArgs.ServerHost} -> {address}");
            // Given one IPv6 and then two IPv4 addresses, the second entry is used and the third
            // is not tried.
            if (address.AddressFamily != AddressFamily.InterNetwork) continue;
            Connect(new IPEndPoint(address, _connectArgs.ServerPort));
            return;
        }
        // No host was made, so on a new transport `Update` goes on saying Disconnected and no
        // event comes.
        Log.UdpTransportClient?.Error($"Failed to resolve host {_connectArgs.ServerHost}");
    }

    /// <summary>
    /// Turns an unknown or malformed name into an empty list, so that `Connect` has a single way to
    /// fail.
    /// </summary>
    private static IPAddress[] Resolve(string host)
    {
        try { return Dns.GetHostAddresses(host); }
        catch (Exception error) when (error is SocketException or ArgumentException) { return []; }
    }

    private void Connect(IPEndPoint server)
    {
        Log.UdpTransportClient?.Log($"Connect {server}");
        // The callback reads `_server` when it runs, not now, so it can name the peer that is
        // assigned on the next line.
        _host = new UdpHost(mostConnections: 0, (_, error) => Log.UdpTransportClient?.Log($"UpdateNetwork: {_server?.Id} failed {error}"));
        // `Start` returns false when no socket could be opened; a null `_server` then stands for
        // the failure. A peer only means that the attempt has begun, and the ConnectEvent comes
        // later.
        _server = _host.Manager.Start() ? _host.Manager.Connect(server, "") : null;
        if (_server is not null)
        {
            // Only for a started connection; `Disconnect` takes the entry out again by the same
            // host id.
            NetPacketLogger.AddConnection("Client|Server", _host.Id, _server.Id);
            return;
        }
        Log.UdpTransportClient?.Warning($"Connect {server} failed without a socket");
        // Undoes a half-finished start, so that `_host` is never left without a `_server`.
        _host.Manager.Stop();
        _host = null;
    }

    public void Disconnect()
    {
        Log.UdpTransportClient?.Log($"Disconnect: {_server?.Id ?? -1}");
        if (_host is null) return;
        // Has to come before `_host` is cleared, as its id is the key.
        NetPacketLogger.RemoveHost(_host.Id);
        // Tells the server right away, which would otherwise notice only by its timeout.
        _host.Manager.Stop(sendDisconnectMessages: true);
        (_host, _server) = (null, null);
    }

    /// <summary>
    /// Ok means only that a host exists, also while still connecting and after a DisconnectEvent,
    /// until `Disconnect` clears it.
    /// </summary>
    public IClientTransport.UpdateResult Update() => _host is null ? IClientTransport.UpdateResult.Disconnected : IClientTransport.UpdateResult.Ok;

    public bool GetNextMessage(out EventType eventType, out ArraySegment<byte> data)
    {
        (eventType, data) = (EventType.Nothing, default);
        if (_host is null) return false;

        // Sets all three results, with the type `Nothing` when nothing is waiting; the switch
        // below only writes the log.
        _host.Receive(out eventType, out var peer, out data);
        switch (eventType)
        {
            case EventType.ConnectEvent:
                Log.UdpTransportClient?.Log($"UpdateNetwork: OnConnect {peer!.Id}");
                break;
            case EventType.DisconnectEvent:
                Log.UdpTransportClient?.Log($"UpdateNetwork: OnDisconnect {peer!.Id}");
                break;
            case EventType.ErrorEvent:
                Log.UdpTransportClient?.Log($"UpdateNetwork: {peer!.Id} failed {DisconnectReason.InvalidProtocol}");
                break;
        }
        // True even for `Nothing`, so callers have to stop at the event type.
        return true;
    }

    public bool Send(ArraySegment<byte> data)
    {
        // Empty messages are refused before they reach the peer.
        if (_host is null || data.Count == 0) return false;
        if (!UdpHost.Send(_server!, data))
        {
            Log.UdpTransportClient?.Log($"SendData: {_server!.Id} failed: {_server.ConnectionState}");
            return false;
        }
        // Wakes LiteNetLib's own thread, so the message doesn't wait for its next regular update.
        _host.Manager.TriggerUpdate();
        return true;
    }

    public sealed class ConnectArgs(string serverHost, int serverPort) : IClientTransport.IConnectArgs
    {
        public readonly string ServerHost = serverHost;
        public readonly int ServerPort = serverPort;
    }
}
