using Proto.GameData.GameMode;

namespace Game.Meta;

/// The game modes that the player can enter.
public sealed partial class GameModeService : Service<GameDataService, Player>
{
    public override void OnInitService(ServiceRef<GameDataService> gameDataService, ServiceRef<Player> player) => SignalReady();

    public override void OnDestroyService() { }

    public DungeonArea? GetDungeonArea(GameModeSlotEnum slot, int areaIndex) => null;
}
