using Game.Floor;
using Proto.ClientStateSnapshot;
using Proto.GameData.GameMode;
using Proto.Player.Progress;
using EnumType = Proto.GameData.GameDataEnums.Types.EnumType;
using GameMode = Proto.GameData.GameMode.GameMode;

namespace Game.Meta;

public sealed partial class GameModeService
{
    public bool IsDungeonCompleted(GameModeSlotEnum slot, int areaIdx, int dungeonIdx) => GetActiveGameMode(slot)?.IsNodeCompleted(areaIdx, dungeonIdx) ?? false;
}
