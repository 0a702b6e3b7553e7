/*
 * Names the opposite of IsValid and derives it, so the two cannot disagree.
 */
namespace Game.Floor;

public partial struct RawAssetId
{
    public bool IsInvalid => !IsValid;
}
