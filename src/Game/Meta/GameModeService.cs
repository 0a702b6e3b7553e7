using Proto.GameData.GameMode;

namespace Game.Meta;

/// The game modes that the player can enter.
public sealed partial class GameModeService : PlayerDataService
{
    public DungeonArea? GetDungeonArea(GameModeSlotEnum slot, int areaIndex) => null;
}
