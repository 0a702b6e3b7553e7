/*
 * Binds the generic id to game modes, so ids of other kinds don't fit.
 */
namespace Game.Floor;

public sealed class GameModeAssetId : AssetId<GameModeAssetWrapper, Proto.GameData.GameMode.GameMode>
{
    public GameModeAssetId(RawAssetId rawId) : base(rawId) { }
    public GameModeAssetId(ulong id) : base(id) { }
}
