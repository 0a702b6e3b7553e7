/*
 * Finds an asset's guid by id, giving empty text for unknown ids.
 */
namespace Game.Floor;

public abstract partial class AssetService
{
    public string IdToGuid(RawAssetId id) => _untypedWrappersById.TryGetValue(id, out var wrapper) ? wrapper.Guid : "";
}
