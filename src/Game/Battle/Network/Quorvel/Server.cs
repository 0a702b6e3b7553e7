/*
 * Accepts TCP connections on a listener thread and gives each one a number, a Connection and two
 * threads, one to send and one to receive. The listener field doubles as the running flag: Start
 * sets it, Stop clears it, and the Listen loop ends once it no longer holds its own listener.
 * Received messages go to the ReceiveQueue handed to each Connection, while callers send and
 * disconnect by number.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Game.Battle.Quorvel;

/// Many connections on one port, by numbers from 1.
public sealed partial class Server : Common
{
    private const int RetryPause = 100;      // milliseconds after a connection that could not be taken

    private readonly ConcurrentDictionary<int, Connection> _clients = new();
    private volatile TcpListener? _listener;
    private int _counter;

    public bool Active => _listener is not null;

    /// The one in use, also when any would do.
    public int Port => (_listener?.LocalEndpoint as IPEndPoint)?.Port ?? 0;

    /// False when it runs already or the port can't be had.
    public bool Start(int port)
    {
        if (Active) return false;
        // Connections of an earlier run were given that run's queue, so their late messages stay
        // out of this one.
        ReceiveQueue = new();
        Logger.Log($"Server: Start port={port}");
        try
        {
            var listener = TcpListener.Create(port);
            Configure(listener.Server);
            listener.Start();
            // Must be set before the thread starts, because Listen returns at once when the field
            // doesn't hold its listener.
            _listener = listener;
            StartThread("Battle listener", () => Listen(listener), ThreadPriority.BelowNormal);
        }
        catch (SocketException error)
        {
            Logger.LogError($"Server Exception: {error.Message}");
            return false;
        }
        Logger.Log($"Server: listening port={Port}");
        return true;
    }

    /// Clients still get what was sent to them.
    public void Stop()
    {
        if (!Active) return;
        Logger.Log("Server: stopping...");
        _listener!.Stop();
        _listener = null;
        foreach (var (_, client) in _clients) client.Finish();
        _clients.Clear();
        _counter = 0;
        Logger.Log("Server: stopped");
    }

    /// Without `flush` it waits for the next one.
    public bool Send(int connectionId, ReadOnlySpan<byte> data, bool flush)
    {
        // False means nothing was handed over: the data is too big, the number unknown or the
        // connection down. True doesn't say that the data has arrived.
        if (IsTooBig(data.Length) || !_clients.TryGetValue(connectionId, out var client) || !client.IsConnected) return false;
        client.Send(data, flush);
        return true;
    }

    public void Flush(int connectionId)
    {
        if (_clients.TryGetValue(connectionId, out var client)) client.Flush();
    }

    /// The client still gets what was sent to it.
    public bool Disconnect(int connectionId)
    {
        if (!_clients.TryGetValue(connectionId, out var client)) return false;
        Logger.Log($"Server.Disconnect connectionId:{connectionId}");
        // The entry stays in the dictionary until the receive loop ends, so a second call may also
        // return true.
        client.Finish();
        return true;
    }

    /// Seconds.
    public float GetRtt(int connectionId) => _clients.TryGetValue(connectionId, out var client) ? client.PingTimer.LastPingUS / 1e6f : 0;

    /// <summary>
    /// Stopping the listener makes the waiting AcceptSocket throw. The filter tells that from a
    /// failed accept, which is logged and followed by a pause, so that a lasting error doesn't spin
    /// the loop.
    /// </summary>
    private void Listen(TcpListener listener)
    {
        while (_listener == listener)
            try { Serve(listener.AcceptSocket()); }
            catch (Exception error) when (_listener == listener)
            {
                Logger.LogError($"Server Exception: {error.Message}");
                Thread.Sleep(RetryPause);
            }
            catch (Exception) { }      // the listener was stopped
        Logger.Log("Server Thread stopped. That's okay. ");
    }

    private void Serve(Socket socket)
    {
        try
        {
            Configure(socket);
            int id = _counter + 1;
            // The counter rises only after this check. At the limit it stays at int.MaxValue - 1
            // and further connections fail here too, until Stop sets it back to 0.
            if (id == int.MaxValue) throw new InvalidOperationException($"connection id limit reached: {id}");
            _counter = id;
            var client = _clients[id] = new Connection(id, socket, ReceiveQueue);
            StartThread("Battle send", client.SendLoop);
            StartThread("Battle receive", () =>
            {
                client.ReceiveLoop();
                // Removes the entry only while it still holds this client. Numbers start again
                // after Stop, so the same one may already belong to a newer connection.
                _clients.TryRemove(new(id, client));
            });
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }
}
