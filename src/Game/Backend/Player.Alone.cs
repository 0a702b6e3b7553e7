using Game.Client;
using Proto.ClientStateSnapshot;
using Proto.Config.Protoworld;

namespace Game.Backend;

public sealed partial class Player
{
    /// Stands on made-up documents, without a login: for tests, and for screens that are opened alone. Calls go to `server`.
    public void TakeDocuments(GameConfiguration configuration, ClientStateSnapshot documents, string server = "http://127.0.0.1/")
    {
        _client = new APIClient(server);
        (GameConfiguration, _clientStateSnapshot) = (configuration, documents);
        MetaGame = new MetaGameTools(this);
        SignalReady();
    }
}
