/*
 * Adds short queries on game modes: slot, totalizer, dungeon completion and node lookup by
 * pointer.
 */
using Proto.GameData.GameMode;
using Proto.Player.Progress;

namespace Game.Meta;

public sealed partial class ActiveGameModeWrapper
{
    public GameModeSlotEnum GameModeSlotId => SlotId;
    public bool HasTotalizer() => TotalizerId.IsValid;
}

public sealed partial class GameModeService
{
    /// <summary>
    /// A slot without an active mode counts as not completed, so false does not prove that a mode
    /// exists.
    /// </summary>
    public bool IsDungeonCompleted(GameModeSlotEnum slot, int areaIdx, int dungeonIdx) =>
        GetActiveGameMode(slot)?.IsNodeCompleted(areaIdx, dungeonIdx) ?? false;

    public DungeonNode? GetDungeonNode(ActiveGameModeWrapper mode, GameModePointer pointer) =>
        GetDungeonNode(mode.Asset, pointer.CurrentDungeonAreaIdx, pointer.CurrentDungeonIdx);
}
