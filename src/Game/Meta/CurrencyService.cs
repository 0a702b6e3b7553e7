namespace Game.Meta;

/// Balances of the game's currencies, with their refills.
public sealed partial class CurrencyService : Service<GameDataService, Player>
{
    public override void OnInitService(ServiceRef<GameDataService> gameDataService, ServiceRef<Player> player) => SignalReady();

    public override void OnDestroyService() { }
}
