using Game.Battle;
using Game.Floor;
using Proto;
using Proto.GameData.Dungeons;

namespace Game.Meta;

/// Who waits at the end of a dungeon.
internal static class DungeonRuler
{
    /// The strongest of the last room.
    public static CharacterTypeId? Of(Dungeon dungeon) =>
        dungeon.RoomChains.ElementAtOrDefault(dungeon.FirstRoomChainIdx)?.Rooms is [.., var last]
            && Rozaru.GameData.Get()?.GetAssetRawByGuid<Room>(last.RoomId, out var room) == true
            ? room.EnemyLayout?.Entries.OrderByDescending(foe => foe.IsBoss).ThenByDescending(foe => foe.BaseFractionalLevel)
                .FirstOrDefault()?.CharacterType : null;

    public static string? FigureOf(CharacterTypeId ruler) =>
        NewCharacterAssets.Instance?.GetCharacterAsset(ruler, false)?.GetFigureAddress("");
}
