/*
 * Relays UDP packets over two loopback sockets: what reaches _front goes on to the server from
 * _back, and what comes back to _back goes to the client from _front. A packet is dropped or gets
 * a delay of its own, so a later one can overtake it. Disposing the sockets ends both loops.
 */
using System.Net;
using System.Net.Sockets;

namespace Game.Tests.Battle.Network;

/// Stands between a client and its server, and loses, delays and reorders what they send each other.
public sealed class BadLine : IDisposable
{
    private const double Loss = 0.1;
    private const int LongestDelay = 60;      // milliseconds

    private readonly UdpClient _front = new(new IPEndPoint(IPAddress.Loopback, 0)), _back = new(new IPEndPoint(IPAddress.Loopback, 0));
    private readonly IPEndPoint _server;
    private readonly Random _random = new(8);
    /// <summary>
    /// Written by one relay loop and read by the other, hence volatile. It is set before the first
    /// packet goes to the server, so replies have a target.
    /// </summary>
    private volatile IPEndPoint? _client;
    private int _lost;

    public BadLine(int serverPort)
    {
        _server = new IPEndPoint(IPAddress.Loopback, serverPort);
        _ = Relay(_front, _back, () => _server, from => _client = from);
        _ = Relay(_back, _front, () => _client, _ => { });
    }

    public int Port => ((IPEndPoint)_front.Client.LocalEndPoint!).Port;
    public int Lost => _lost;

    private async Task Relay(UdpClient from, UdpClient to, Func<IPEndPoint?> target, Action<IPEndPoint> onSender)
    {
        try
        {
            while (true)
            {
                var packet = await from.ReceiveAsync().ConfigureAwait(false);
                onSender(packet.RemoteEndPoint);
                int delay;
                // Both loops share the Random, which is not thread-safe. A delay of -1 marks the
                // packet as lost.
                lock (_random) delay = _random.NextDouble() < Loss ? -1 : _random.Next(LongestDelay);
                if (delay < 0) Interlocked.Increment(ref _lost);
                else _ = SendLater(to, packet.Buffer, target(), delay);
            }
        }
        catch (ObjectDisposedException) { }
        catch (SocketException) { }
    }

    private static async Task SendLater(UdpClient to, byte[] packet, IPEndPoint? target, int delay)
    {
        await Task.Delay(delay).ConfigureAwait(false);
        // The delay may outlast Dispose, so a closed socket is expected here.
        try { await to.SendAsync(packet, target).ConfigureAwait(false); }
        catch (ObjectDisposedException) { }
    }

    public void Dispose()
    {
        _front.Dispose();
        _back.Dispose();
    }
}
