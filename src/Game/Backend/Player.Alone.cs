using Proto.ClientStateSnapshot;
using Proto.Config.Protoworld;

namespace Game.Backend;

public sealed partial class Player
{
    /// Stands on made-up documents, without any backend: for tests, and for screens that are opened alone.
    public void TakeDocuments(GameConfiguration configuration, ClientStateSnapshot documents)
    {
        (_gameConfiguration, _clientStateSnapshot) = (configuration, documents);
        MetaGame = new MetaGameTools(this);
        SignalReady();
    }
}
