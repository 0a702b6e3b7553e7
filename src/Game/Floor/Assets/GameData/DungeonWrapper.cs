/*
 * Gives a dungeon record's raw id a type of its own.
 */
using Proto.GameData.Dungeons;

namespace Game.Floor;

public sealed class DungeonWrapper : AssetWrapper<Dungeon>
{
    public DungeonId Id => new(RawId);
}

public sealed class DungeonId(RawAssetId rawId) : AssetId<DungeonWrapper, Dungeon>(rawId);
