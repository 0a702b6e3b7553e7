/*
 * Finds the authored mode for a slot in the game data; the result is null when the data service is
 * not there or knows no such slot.
 */
using Proto.GameData.GameMode;

namespace Game.Meta;

/// The game modes that the player can enter.
public sealed partial class GameModeService : PlayerDataService
{
    public Proto.GameData.GameMode.GameMode? GetGameModeAsset(GameModeSlotEnum slot) =>
        _gameDataService?.Get() is { } data && data.GetAssetRaw<Proto.GameData.GameMode.GameMode>(Proto.GameData.GameDataEnums.Types.EnumType.GameModeSlot, slot, out var mode) ? mode : null;

    public DungeonArea? GetDungeonArea(GameModeSlotEnum slot, int areaIndex) => null;
}
