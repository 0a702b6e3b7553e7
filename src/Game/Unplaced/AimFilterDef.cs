/*
 * Turns aiming rules into targeting rules, and lets a definition be copied or given another range.
 */
namespace Game.Battle;

public sealed partial class AimFilterDef
{
    public TargetFilterDef ToTargetFilters() => new()
    {
        TeamFilter = TeamFilter,
        AffectsSelf = CanAimAtSelf,
        AffectsBuildings = CanAimAtBuildings,
        AffectsCharacters = CanAimAtCharacters,
        BelowHealthFraction = BelowHealthFraction,
        MinRelativeAltitude = MinRelativeAltitude,
        MaxRelativeAltitude = MaxRelativeAltitude,
    };

    public void SetAutoAimRangeForAssetConverter(float range) => AutoAimRange = range;

    /// <summary>
    /// The copy is shallow: value fields become independent, while an object that a field refers to
    /// is shared by both.
    /// </summary>
    public AimFilterDef Clone() => (AimFilterDef)MemberwiseClone();
}
