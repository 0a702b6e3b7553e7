/*
 * Gives out the socket address and counts waiting calls plus the one under way.
 */
namespace Game.Backend;

public sealed partial class APIClient
{
    public Uri WebSocketUri => _apiWebSocketUri;

    public int GetQueueSize() => _callQueue.Count + (_currentCall is null ? 0 : 1);
}
