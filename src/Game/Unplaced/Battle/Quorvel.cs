/*
 * Exposes figures of the Quorvel connection: round-trip time, queue length, pongs and client
 * addresses.
 */
namespace Game.Battle.Quorvel;

public sealed partial class Client
{
    /// Seconds.
    public float GetRtt() => (_connection?.PingTimer.LastPingUS ?? 0) / 1e6f;
}

public abstract partial class Common
{
    public int ReceiveQueueCount => ReceiveQueue.Count;
}

internal sealed partial class Connection
{
    /// <summary>
    /// Read once at construction, so it needs no live socket later. An endpoint that isn't an IP
    /// one gives "".
    /// </summary>
    public readonly string Address = (socket.RemoteEndPoint as System.Net.IPEndPoint)?.Address.ToString() ?? "";
}

public sealed partial class PingTimer
{
    /// <summary>
    /// Volatile, so that a count raised on another thread is seen.
    /// </summary>
    public int ReceivedPongs => Volatile.Read(ref _receivedPongs);
}

public sealed partial class Server
{
    public string GetClientAddress(int connectionId) => _clients.TryGetValue(connectionId, out var client) ? client.Address : "";
}
