/*
 * Turns the schema's aim assist rule into the game's own type. The constructor copies the plain
 * settings and sends the two enums through converters that work differently: the selection is
 * matched by name, while the sorting keeps its number. A change to either enum must therefore be
 * checked against its own converter.
 */
using ProtoDef = Proto.AimAssistDef;

namespace Game.Battle;

public sealed partial class AimAssistDef
{
    /// <summary>
    /// Leaves the field initialisers in force: all four kinds of target are allowed, at any
    /// altitude.
    /// </summary>
    public AimAssistDef() { }

    /// <summary>
    /// Overwrites every field, so no initialiser shows through: a false in the rule stays false,
    /// though CanAimAtSelf starts as true.
    /// </summary>
    public AimAssistDef(ProtoDef rule)
    {
        // A selection that the converter has no case for becomes None instead of failing.
        Selection = ConvertTargetSelectionType(rule.Selection);
        Prioritize = ConvertSortingType(rule.Prioritize);
        CanAimAtSelf = rule.CanAimAtSelf;
        CanAimAtCharacters = rule.CanAimAtCharacters;
        CanAimAtBuildings = rule.CanAimAtBuildings;
        CanAimAtRemoteControlled = rule.CanAimAtRemoteControlled;
        BelowHealthFraction = rule.BelowHealthFraction;
        ApplyRangeCheckToCurrentTarget = rule.ApplyRangeCheckToCurrentTarget;
        MinRelativeAltitude = rule.MinRelativeAltitude;
        MaxRelativeAltitude = rule.MaxRelativeAltitude;
    }

    /// By name: the schema's numbers run ahead by one after the older way to maximise the count.
    public static TargetSelectionType ConvertTargetSelectionType(ProtoDef.Types.TargetSelectionType protoEnum) => protoEnum switch
    {
        ProtoDef.Types.TargetSelectionType.CurrentTarget => TargetSelectionType.CurrentTarget,
        ProtoDef.Types.TargetSelectionType.BestSingleTarget => TargetSelectionType.BestSingleTarget,
#pragma warning disable CS0612      // stored configurations may still hold it
        ProtoDef.Types.TargetSelectionType.MaximizeTargetCountOld => TargetSelectionType.MaximizeTargetCount,
#pragma warning restore CS0612
        ProtoDef.Types.TargetSelectionType.MaximizeTargetCount => TargetSelectionType.MaximizeTargetCount,
        ProtoDef.Types.TargetSelectionType.Self => TargetSelectionType.Self,
        ProtoDef.Types.TargetSelectionType.InFrontOfMyself => TargetSelectionType.InFrontOfMyself,
        ProtoDef.Types.TargetSelectionType.MiddleOfSquad => TargetSelectionType.MiddleOfSquad,
        ProtoDef.Types.TargetSelectionType.FrontOfSquad => TargetSelectionType.FrontOfSquad,
        ProtoDef.Types.TargetSelectionType.BackOfSquad => TargetSelectionType.BackOfSquad,
        ProtoDef.Types.TargetSelectionType.RandomInSquad => TargetSelectionType.RandomInSquad,
        ProtoDef.Types.TargetSelectionType.GroundBelowMyFeet => TargetSelectionType.GroundBelowMyFeet,
        _ => TargetSelectionType.None,
    };

    /// <summary>
    /// The cast holds only while both enums number their members alike: here 1 is Closest and 12 is
    /// MostHealthLostAbs. A number without a member passes through as it is, with no fallback to
    /// None.
    /// </summary>
    public static SortingType ConvertSortingType(ProtoDef.Types.SortingType protoEnum) => (SortingType)protoEnum;
}
