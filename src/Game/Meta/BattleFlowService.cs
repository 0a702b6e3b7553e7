namespace Game.Meta;

/// The way into a battle and back.
public sealed partial class BattleFlowService : Service<Player, SaveGameService, UIModalService, GameDataService, GameModeService>
{
    public override void OnInitService(ServiceRef<Player> player, ServiceRef<SaveGameService> saveGameService, ServiceRef<UIModalService> uIModalService, ServiceRef<GameDataService> gameDataService, ServiceRef<GameModeService> gameModeService) => SignalReady();

    public override void OnDestroyService() { }
}
