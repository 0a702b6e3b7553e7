/*
 * Defines the actions that a slingshot trigger can carry, as plain data behind one interface.
 * SlingshotTriggerDef lists the ones that are set, and SlingshotDef then asks them for their
 * effects, which are numbered in that order. Whether an action can add segments to the flight is
 * answered by its type alone and not by its field values.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// What a trigger of a slingshot flight does.
public interface ISlingshotTriggerSpecialization
{
    /// <summary>
    /// True for the two actions that describe flight paths of their own, chain bounce and loop;
    /// false for the rest.
    /// </summary>
    bool CanTriggerNewTrajectorySegments();
    IEnumerable<VfxSetupDef> GetAllVfxSetups();
}

/// Bounces from one target to the next, and then to a free place.
public sealed partial class SlingshotChainBounceDef : ISlingshotTriggerSpecialization
{
    public enum CharacterCollisionRestrictionType { None, LastTargetAndAnythingInSameCell, EverythingButNextTarget }

    public int MaxCharactersHit;
    public AimFilterDef? AimFilter;
    public RangeCategory MaxDistanceBetweenTargets = RangeCategory.Infinity, MinDistanceBetweenTargets;
    public RangeCategory MaxDistanceFromFirstTarget = RangeCategory.Infinity;
    /// <summary>
    /// The int extremes leave the altitude difference unbounded until a limit is authored.
    /// </summary>
    public int MinRelativeAltitudeBetweenTargets = int.MinValue, MaxRelativeAltitudeBetweenTargets = int.MaxValue;
    public TargetFilter TargetSelection = TargetFilter.Random;
    public CharacterCollisionRestrictionType RestrictCharacterCollisions;
    public PowerDef? Power;
    public VfxSetupDef[]? HitEffects;
    public SlingshotDef.TrajectoryDef? BounceTrajectory;
    public SlingshotDef.TrajectoryDef? EndTrajectory;       // none: as the bounces

    public bool CanTriggerNewTrajectorySegments() => true;

    /// <summary>
    /// The order is part of the effect numbering: two hit effects, a bounce and an end effect come
    /// out as places 0 to 3 of this action. Without an end trajectory nothing is added for it,
    /// since the bounce effect it shares is already listed.
    /// </summary>
    public IEnumerable<VfxSetupDef> GetAllVfxSetups()
    {
        foreach (var effect in HitEffects ?? []) yield return effect;
        if (BounceTrajectory?.Effect is { } bounce) yield return bounce;
        if (EndTrajectory?.Effect is { } end) yield return end;
    }
}

public sealed class SlingshotAnimationDef : ISlingshotTriggerSpecialization
{
    public string? Pose;
    public bool RestartIfAlreadyPlaying;
    public float ImpactStrength;

    public bool CanTriggerNewTrajectorySegments() => false;
    public IEnumerable<VfxSetupDef> GetAllVfxSetups() => [];
}

public sealed class SlingshotVfxDef : ISlingshotTriggerSpecialization
{
    public enum VfxAimType { SelfAimForward, SelfAimForward3D }

    public VfxAimType PlayVfxAt;
    public VfxSetupDef[]? Vfx;

    public bool CanTriggerNewTrajectorySegments() => false;
    public IEnumerable<VfxSetupDef> GetAllVfxSetups() => Vfx ?? [];
}

/// Shoots in flight; needs both rules and filter of its aim.
public sealed class SlingshotRangedAttackDef : ISlingshotTriggerSpecialization
{
    public AimAssistDef[]? AimAssists;
    public AimFilterDef? AimFilter;
    public int ProjectileIdx;
    public PowerDef? Power;

    public bool CanTriggerNewTrajectorySegments() => false;
    public IEnumerable<VfxSetupDef> GetAllVfxSetups() => [];
}

public sealed class SlingshotResolvePowerDef : ISlingshotTriggerSpecialization
{
    public AimedPowerDef[]? AimedPowers;

    public bool CanTriggerNewTrajectorySegments() => false;
    public IEnumerable<VfxSetupDef> GetAllVfxSetups() => [];
}

/// A loop in the air; lengths in world units.
public sealed class SlingshotLoopTheLoopDef : ISlingshotTriggerSpecialization
{
    public float LoopDistanceAlongGround, LoopHeight, SpeedAtBottom, SpeedAtTop;
    public string? Pose;
    /// <summary>
    /// Starts out false, unlike in TrajectoryDef, so a loop that keeps the hero visible has to set
    /// it.
    /// </summary>
    public bool ShowCharacter;
    public VfxSetupDef? Effect;
    public bool ShowElevationAngle;
    public TrajectoryTags[]? AdditionalTags;

    public bool CanTriggerNewTrajectorySegments() => true;
    /// <summary>
    /// An effect whose IsSet is false is left out here and takes no number, whereas a chain bounce
    /// checks its trajectories' effects only for null.
    /// </summary>
    public IEnumerable<VfxSetupDef> GetAllVfxSetups() => Effect is { IsSet: true } ? [Effect] : [];
}
