/*
 * Keeps the peer's IP address as text, or an empty string without an IP endpoint.
 */
namespace Game.Battle.Quorvel;

internal sealed partial class Connection
{
    public readonly string Address = (socket.RemoteEndPoint as System.Net.IPEndPoint)?.Address.ToString() ?? "";
}
