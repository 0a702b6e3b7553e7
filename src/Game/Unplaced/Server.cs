/*
 * Looks up a client's address by connection id, with an empty string for an unknown one.
 */
namespace Game.Battle.Quorvel;

public sealed partial class Server
{
    public string GetClientAddress(int connectionId) => _clients.TryGetValue(connectionId, out var client) ? client.Address : "";
}
