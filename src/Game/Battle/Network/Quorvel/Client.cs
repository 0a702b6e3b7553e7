/*
 * Opens a TCP connection on a background thread, so that Connect doesn't block its caller. That
 * thread looks up the address, connects, starts a second thread for sending and then reads frames
 * until the connection ends. Events and data come back through the receive queue, which the caller
 * empties with GetNextMessage.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Game.Battle.Quorvel;

/// One connection to a server.
public sealed partial class Client : Common
{
    private volatile Connection? _connection;
    private volatile Socket? _socket;      // while connecting
    private volatile bool _connecting;

    public bool Connecting => _connecting;
    public bool Connected => _connection is { IsConnected: true };

    /// Returns at once; a `Connected` or `Disconnected` message tells how it went.
    public void Connect(string ip, int port)
    {
        Logger.Log($"Connect() Connecting={Connecting} Connected={Connected}");
        if (Connecting || Connected) return;
        _connecting = true;
        // Each attempt gets its own queue, so a thread still ending from an earlier connection
        // can't mix its messages into this one.
        ReceiveQueue = new();
        var socket = _socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
        Logger.Log("Connect() starting recv thread");
        StartThread("Battle receive", () => Run(socket, ip, port));
    }

    public void Disconnect()
    {
        Logger.Log($"Disconnect() Connecting={Connecting} Connected={Connected}");
        // Makes a connect that still blocks the receive thread fail, which ends that thread.
        _socket?.Dispose();
        _connection?.Close();
        (_socket, _connection, _connecting) = (null, null, false);
    }

    public bool Send(ReadOnlySpan<byte> data)
    {
        if (_connection is not { IsConnected: true } connection)
        {
            Logger.LogWarning("Client.Send: not connected!");
            return false;
        }
        if (IsTooBig(data.Length)) return false;
        // An empty message returns true although nothing is sent.
        if (data.Length > 0) connection.Send(data, flush: true);
        return true;
    }

    private void Run(Socket socket, string ip, int port)
    {
        Logger.Log("Client Recv started");
        var queue = ReceiveQueue;
        try
        {
            if (_socket == socket) Run(socket, ip, port, queue);
            else Logger.LogWarning("Client Recv started with null tcp client");
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException or ArgumentException)
        {
            Logger.LogWarning($"Client Recv: failed to connect to ip={ip} port={port} reason={error.Message}");
            // ReceiveLoop, which otherwise reports the end, never ran, so the failure is reported
            // here.
            queue.Enqueue(new Message(0, EventType.Disconnected));
        }
        catch (Exception error) { Logger.LogError($"Client Recv Exception: {error}"); }
        finally
        {
            Logger.Log("Client Recv: done");
            // After a Disconnect and a new Connect the flag belongs to the newer socket's attempt.
            if (_socket == socket) _connecting = false;
            socket.Dispose();
        }
    }

    private void Run(Socket socket, string ip, int port, ConcurrentQueue<Message> queue)
    {
        var addresses = Dns.GetHostAddresses(ip);
        Logger.Log($"Client Recv: connecting to {ip}:{port} ({string.Join<IPAddress>(", ", addresses)})");
        socket.Connect(addresses, port);
        Configure(socket);
        var connection = _connection = new Connection(0, socket, queue);
        // Cleared only after the connection is stored; the other way round, Connect could find
        // neither flag set and start a second attempt.
        _connecting = false;
        Logger.Log("Client Recv: connected");
        // Sending needs its own thread because ReceiveLoop keeps this one until the connection
        // ends.
        StartThread("Battle send", connection.SendLoop);
        connection.ReceiveLoop();
    }
}
