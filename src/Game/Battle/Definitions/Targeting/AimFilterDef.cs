/*
 * Holds the aiming settings of an ability, with defaults that allow characters, buildings and the
 * source itself at any altitude. Some fields only make sense together: GetAutoAimRange picks a
 * range by AimUsage, and GetAttackReach settles between the preset and the plain reach, so read
 * those two through the methods.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// What an ability may aim at, and how the aim point is adjusted. Altitudes are relative to the source, lengths in world units.
public sealed partial class AimFilterDef
{
    public enum AimPathRestrictions { None, NotOnCollision, OnSamePathfinder }
    public enum AimTargetRestrictions { None, MustHaveTarget, MustHaveTargetInCatchArea }
    public enum LevelCollisionRestrictions { None, All, IgnoreStamped }
    public enum LevelCollisionBehaviorType { Stop, Reflect }
    public enum GridSpaceAimSnapType { Off, SnapToClosestGridCellCenter, SnapBasedOnSourceCharacterSize, SnapToSafePositionForSourceCharacter }
    public enum AimUsageModifier { AsAimPosition, AsAimDirection, ScaleCatchArea }
    public enum ManualAimSnapType { Off, IfCustomProcessRule, Always }

    /// <summary>
    /// One shared instance with writable fields: a change to it would reach everyone who holds it.
    /// </summary>
    public static readonly AimFilterDef Default = new();

    public bool CanAimAtSelf = true, CanAimAtCharacters = true, CanAimAtBuildings = true;
    public TargetTeam TeamFilter;
    public AimPathRestrictions PathRestrictions;
    public bool IgnoreStampedPath = true;
    public AimTargetRestrictions TargetRestrictions;
    public float BelowHealthFraction = 1;               // leaves out this fraction itself
    public int MinRelativeAltitude = int.MinValue, MaxRelativeAltitude = int.MaxValue;
    public LevelCollisionRestrictions LevelCollisionFilter;
    public LevelCollisionBehaviorType LevelCollisionBehavior;
    public int MaxNumLevelCollisionReflections;         // 0 for any number
    public float LevelCollisionReflectDistanceMultiplier = 1, LevelCollisionMinReflectionDistance;
    public GridSpaceAimSnapType GridSpaceAimSnap;
    public float MinTargetRange;
    public bool AimInMinTargetRangeIsInvalid;
    /// <summary>
    /// Only AsAimPosition lets the two ranges below count; with the other members GetAutoAimRange
    /// returns 0, and a value outside the enum makes it throw.
    /// </summary>
    public AimUsageModifier AimUsage;
    public float AutoAimRange;
    /// <summary>
    /// 0 is a real reach, so only a negative value means none. It is not looked at when
    /// AttackReachPreset is other than None.
    /// </summary>
    public float AttackReach = -1;                      // negative: none
    public AttackReachPreset AttackReachPreset;
    public float OffsetInAimDirection;
    public ManualAimSnapType ManualAimSnap;
    /// <summary>
    /// GetAutoAimRange(true) turns a negative value into float.MaxValue, while 0 stays 0.
    /// </summary>
    public float ManualAimRange = -1;                   // negative: any
}
