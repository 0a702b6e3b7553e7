using Proto.Matchmaker;

namespace Game.Meta;

/// The way into a battle and back.
public sealed partial class BattleFlowService : Service<Player, SaveGameService, UIModalService, GameDataService, GameModeService>
{
    public override void OnInitService(ServiceRef<Player> player, ServiceRef<SaveGameService> saveGame, ServiceRef<UIModalService> modals, ServiceRef<GameDataService> gameData, ServiceRef<GameModeService> gameModes) =>
        SignalReady();

    public override void OnDestroyService() { }

    /// Joins a battle that a server runs.
    public void PlayLevel(PlayerAssignment assignment) { }

    /// Watches a battle that was recorded, or still is.
    public void ObserveLevel(Battle.Network.PlaybackReaderBase reader) { }
}
