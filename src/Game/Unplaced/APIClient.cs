namespace Game.Backend;

public sealed partial class APIClient
{
    public Uri WebSocketUri => _apiWebSocketUri;
}
