using Game.Floor;

namespace Game.Backend;

/// A service that answers from the game's data and the player's documents.
public abstract class PlayerDataService : Service<GameDataService, Player>
{
    private protected ServiceRef<GameDataService>? _gameDataService;
    private protected ServiceRef<Player>? _playerService;

    public override void OnInitService(ServiceRef<GameDataService> gameDataService, ServiceRef<Player> player)
    {
        (_gameDataService, _playerService) = (gameDataService, player);
        SignalReady();
    }

    public override void OnDestroyService() => (_gameDataService, _playerService) = (null, null);
}
