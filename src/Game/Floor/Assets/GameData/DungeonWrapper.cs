using Proto.GameData.Dungeons;

namespace Game.Assets;

public sealed class DungeonWrapper : AssetWrapper<Dungeon>
{
    public DungeonId Id => new(RawId);
}

public sealed class DungeonId(RawAssetId rawId) : AssetId<DungeonWrapper, Dungeon>(rawId);
