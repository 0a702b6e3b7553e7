/*
 * Holds the settings of one aiming rule and the two enums it chooses from; the constructor that
 * takes a schema rule replaces all the defaults given here.
 */
namespace Game.Battle;

/// A rule of automatic aiming; altitudes are relative to the source.
public sealed partial class AimAssistDef
{
    public enum TargetSelectionType
    {
        None, CurrentTarget, BestSingleTarget, MaximizeTargetCount, Self, InFrontOfMyself, MiddleOfSquad, FrontOfSquad, BackOfSquad,
        RandomInSquad, GroundBelowMyFeet,
    }

    /// <summary>
    /// ConvertSortingType casts the schema's number, so the order is fixed: a member put in the
    /// middle would shift the meaning of those after it.
    /// </summary>
    public enum SortingType
    {
        None, Closest, Furthest, LeastHealthFraction, MostHealthFraction, LeastHealthAbs, MostHealthAbs, LowestMaxHealth,
        HighestMaxHealth, HighestDamageOutput, LowestDamageOutput, MostHealthLostFraction, MostHealthLostAbs,
    }

    public TargetSelectionType Selection;
    public SortingType Prioritize;
    public bool CanAimAtSelf = true, CanAimAtCharacters = true, CanAimAtBuildings = true, CanAimAtRemoteControlled = true;
    public float BelowHealthFraction = 1;               // leaves out this fraction itself
    public int MinRelativeAltitude = int.MinValue, MaxRelativeAltitude = int.MaxValue;
    public bool ApplyRangeCheckToCurrentTarget;
}
