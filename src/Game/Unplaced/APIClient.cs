using System.Collections;
using Game.Floor;
using Google.Protobuf;
using Proto.Api.Game;

namespace Game.Backend;

public sealed partial class APIClient
{
    public Uri WebSocketUri => _apiWebSocketUri;
}
