namespace Game.Meta;

/// The player's home base.
public sealed partial class HomeBaseService : Service<GameDataService, Player>
{
    public override void OnInitService(ServiceRef<GameDataService> gameDataService, ServiceRef<Player> player) => SignalReady();

    public override void OnDestroyService() { }
}
