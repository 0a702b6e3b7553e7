/*
 * Judges whether a character or a position is allowed as a target. Target filters say who is
 * affected, aim filters who or what may be aimed at, and aim assist adds rules of its own on top.
 * ValidateAimResultAgainstBinaryFilters is the entry for a finished aim and sends it to the
 * character or the position test by its mode. The small helpers at the end hold the rules for
 * kind, altitude and health that the tests share.
 */
using static Game.Battle.CombatMaths;
using static Game.Battle.AimFilterDef;

namespace Game.Battle;

/// The tests that say yes or no to a target. Altitudes are relative to the source.
public static partial class Targeting
{
    /// <summary>
    /// The mask is passed in ready-made so that a caller with many candidates works it out once.
    /// The source may be null, when a team acts and not a character, which is why its altitude is a
    /// separate argument.
    /// </summary>
    public static bool DoesTargetFulfilTargetFilter(CharacterGo? source, int sourceAltitude, TeamId teamMaskToInclude, CharacterGo? target,
        TargetFilterDef targetFilter)
    {
        if (!target.Exists() || !IsTeamInMask(target.Team, teamMaskToInclude)) return false;
        if (source is not null && !targetFilter.AffectsSelf && target == source) return false;
        if (!IsKindAllowed(target, targetFilter.AffectsCharacters, targetFilter.AffectsBuildings)) return false;
        if (!IsAltitudeAllowed(target, sourceAltitude, targetFilter.MinRelativeAltitude, targetFilter.MaxRelativeAltitude)) return false;
        // The limit itself is included: at half health a fraction of 0.5 passes here, while
        // IsHurtEnough would refuse it. An untargetable character can still affect itself.
        return target.HealthNormalised <= targetFilter.BelowHealthFraction
            && (target == source || !target.SideEffectComponent.HasSideEffect(SideEffectId.Untargetable));
    }

    /// <summary>
    /// Does not ask whether the target exists or is alive, so that is up to the caller. The path
    /// check comes last and runs only for targets that pass everything else.
    /// </summary>
    public static bool DoesTargetFulfilBinaryAimFilter(CharacterGo source, CharacterGo target, AimFilterDef aimFilter)
    {
        if (!IsTeamInMask(target.Team, TeamMaskOf(source, aimFilter.TeamFilter))) return false;
        if (!aimFilter.CanAimAtSelf && target == source) return false;
        if (!IsKindAllowed(target, aimFilter.CanAimAtCharacters, aimFilter.CanAimAtBuildings)) return false;
        if (!IsAltitudeAllowed(target, AltitudeOf(source), aimFilter.MinRelativeAltitude, aimFilter.MaxRelativeAltitude)) return false;
        if (!IsHurtEnough(target, aimFilter.BelowHealthFraction)) return false;
        // A character of priority None can't be aimed at by others, but may still aim at itself.
        if (target != source && target.PriorityType == CharacterDef.PriorityType.None) return false;
        return ValidateAimPathRestrictions(source.LevelGo, source.Position, target.Position, aimFilter.PathRestrictions, aimFilter.IgnoreStampedPath);
    }

    /// <summary>
    /// Says nothing about teams or paths, which belong to the aim filter, so InAimedArea asks both.
    /// With a null source the rule about oneself never applies.
    /// </summary>
    public static bool DoesTargetFulfilBinaryAimAssist(CharacterGo? source, int sourceAltitude, CharacterGo target, AimAssistDef constraints)
    {
        if (!constraints.CanAimAtSelf && target == source) return false;
        if (!IsKindAllowed(target, constraints.CanAimAtCharacters, constraints.CanAimAtBuildings)) return false;
        if (!IsAltitudeAllowed(target, sourceAltitude, constraints.MinRelativeAltitude, constraints.MaxRelativeAltitude)) return false;
        return (constraints.CanAimAtRemoteControlled || !target.RemoteControl.IsRemoteControlled) && IsHurtEnough(target, constraints.BelowHealthFraction);
    }

    /// <summary>
    /// For an aim at a place and not at a character. The path is checked to the place itself, even
    /// when a target in the area has already passed its own path check.
    /// </summary>
    public static bool DoesPositionFulfilBinaryAimFilter(CharacterGo source, in AimResult aimResult, in CatchArea catchArea, AimFilterDef aimFilter,
        bool includeOnTargetPriority)
    {
        switch (aimFilter.TargetRestrictions)
        {
            case AimTargetRestrictions.None: break;
            // A bare position has no target, so under this restriction it is refused whatever
            // stands there.
            case AimTargetRestrictions.MustHaveTarget: return false;
            case AimTargetRestrictions.MustHaveTargetInCatchArea:
                if (!HasAnyCharacterInRange(source.LevelScene.Registry, source, aimResult, catchArea, aimFilter, includeOnTargetPriority)) return false;
                break;
            default: throw new ArgumentOutOfRangeException(nameof(aimFilter), aimFilter.TargetRestrictions, null);
        }
        return ValidateAimPathRestrictions(source.LevelGo, source.Position, aimResult.Position, aimFilter.PathRestrictions, aimFilter.IgnoreStampedPath);
    }

    /// <summary>
    /// Checks a finished aim against the ability's aim filter, or the default one if it has none.
    /// Aim assist is not consulted. A position is tested with the catch area as the source has
    /// modified it.
    /// </summary>
    public static bool ValidateAimResultAgainstBinaryFilters(CharacterGo source, AbilityDef ability, in AimResult aimResult, bool isSpecialAbility,
        bool includeOnTargetPriority)
    {
        var aimFilter = ability.AimFilters ?? Default;
        return aimResult.Mode switch
        {
            AimResult.ModeType.None => false,
            AimResult.ModeType.Character => aimResult.Character.Exists() && DoesTargetFulfilBinaryAimFilter(source, aimResult.Character, aimFilter),
            AimResult.ModeType.Position =>
                DoesPositionFulfilBinaryAimFilter(source, aimResult, source.GetModifiedAbilityCatchAreaForAiming(ability, isSpecialAbility), aimFilter,
                    includeOnTargetPriority),
            _ => throw new ArgumentOutOfRangeException(nameof(aimResult), aimResult.Mode, null),
        };
    }

    /// <summary>
    /// The two flags concern only characters and buildings; other kinds pass whatever they say.
    /// </summary>
    private static bool IsKindAllowed(CharacterGo target, bool characters, bool buildings) => target.ArcheType switch
    {
        ArcheType.Character => characters,
        ArcheType.Building => buildings,
        _ => true,
    };

    /// <summary>
    /// Both limits are included: a target at 3 seen from 1 is at 2, and passes a maximum of 2. The
    /// limits are compared and never added to, so int.MinValue and int.MaxValue can serve as open
    /// ends.
    /// </summary>
    private static bool IsAltitudeAllowed(CharacterGo target, int sourceAltitude, int min, int max) =>
        AltitudeOf(target) - sourceAltitude is var relative && relative >= min && relative <= max;

    /// A fraction of 1 asks for nothing.
    private static bool IsHurtEnough(CharacterGo target, float belowHealthFraction) =>
        belowHealthFraction >= 1 || target.HealthNormalised < belowHealthFraction;
}
