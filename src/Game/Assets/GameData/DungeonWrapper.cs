using Proto.GameData.Dungeons;
using Proto.GameData.GameMode;

namespace Game.Assets;

public sealed class DungeonWrapper : AssetWrapper<Dungeon>
{
    public DungeonId Id => new(RawId);
}

public sealed class DungeonId(RawAssetId rawId) : AssetId<DungeonWrapper, Dungeon>(rawId);

public sealed class GameModeAssetId : AssetId<GameModeAssetWrapper, Proto.GameData.GameMode.GameMode>
{
    public GameModeAssetId(RawAssetId rawId) : base(rawId) { }
    public GameModeAssetId(ulong id) : base(id) { }
}
