/*
 * Asks the slot's active game mode; without one, the answer is false.
 */
namespace Game.Meta;

public sealed partial class GameModeService
{
    public bool IsDungeonCompleted(GameModeSlotEnum slot, int areaIdx, int dungeonIdx) =>
        GetActiveGameMode(slot)?.IsNodeCompleted(areaIdx, dungeonIdx) ?? false;
}
