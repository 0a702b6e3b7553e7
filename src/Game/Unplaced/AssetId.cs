/*
 * Answers validity from the raw id that it wraps.
 */
namespace Game.Floor;

public partial class AssetId<TWrapper, TRaw>
{
    public bool IsValid => RawAssetId.IsValid;
    public bool IsInvalid => RawAssetId.IsInvalid;
}
