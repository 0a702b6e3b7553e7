/*
 * Signals ready at once on init, waiting for nothing from the services it is given.
 */
namespace Game.Meta;

/// The player's heroes.
public sealed partial class HeroesService : Service<GameDataService, Player>
{
    public override void OnInitService(ServiceRef<GameDataService> gameDataService, ServiceRef<Player> player) => SignalReady();

    public override void OnDestroyService() { }
}
