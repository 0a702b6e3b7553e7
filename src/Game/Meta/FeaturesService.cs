namespace Game.Meta;

/// Which features are open to the player.
public sealed partial class FeaturesService : Service<GameDataService, Player>
{
    public override void OnInitService(ServiceRef<GameDataService> gameDataService, ServiceRef<Player> player) => SignalReady();

    public override void OnDestroyService() { }
}
