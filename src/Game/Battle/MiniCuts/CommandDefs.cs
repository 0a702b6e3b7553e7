/*
 * Describes the commands of a cut as plain data, without any behaviour of their own. A definition
 * sits in its field of a CommandContainerDef, and CommandRunnerBase.Make picks the runner by its
 * type. A new command therefore needs a field there, a place in the container's Command chain and
 * a case in Make, which throws for a type that it does not know.
 */
using Game.Floor;

namespace Game.Battle.MiniCuts;

/// What all commands of a cut are; times in seconds, angles in degrees.
public abstract class CommandBaseDef;

public sealed class StartVfxCmdDef : CommandBaseDef
{
    /// <summary>
    /// Left as it is, the filter means every living character of the cut's teams.
    /// </summary>
    public ActorFilterDef Actors = new();
    public VfxRefDef Vfx;
    public string AttachPoint = "";
    public bool FlipX, FlipY, DisplayUnder;
}

public sealed class StopVfxCmdDef : CommandBaseDef
{
    public ActorFilterDef Actors = new();
    public VfxRefDef Vfx;
    /// <summary>
    /// Must equal the AttachPoint of the start command, as must Vfx, or the recorded effect stays
    /// on the blackboard until the cut stops.
    /// </summary>
    public string AttachPoint = "";
}

public sealed class SetCharacterVisibleCmdDef : CommandBaseDef
{
    public ActorFilterDef Actors = new();
    /// <summary>
    /// Both are applied each time, so hiding a character with Show alone still switches its UI on.
    /// </summary>
    public bool Show = true, ShowCharacterUi = true;
}

public sealed class DelayCmdDef : CommandBaseDef
{
    public float Duration;
}

public sealed class PlayCharacterAnimationCmdDef : CommandBaseDef
{
    public ActorFilterDef Actors = new();
    public string AnimationId = "", FallbackAnimationId = "";
    /// <summary>
    /// 0 is a real angle, so "no turn" needs a value outside the range.
    /// </summary>
    public float TurnToAngleDeg = -1;                       // negative: no turn
    public string LeadInAnimationId = "";
    public float InitialDelay, InitialDelayMaxVariation, InitialDelayStep;
    public bool IgnoreIfRunning;
}

public enum MovementTargetType { SquadPosition, WorldPosition, NormalizedGridSpacePosition }

public sealed class CharacterMovementCmdDef : CommandBaseDef
{
    public ActorFilterDef Actors = new();
    public string MovementAnimation = "";
    public float MovementSpeedMultiplier;
    public float EndAngle = -1;                             // negative: 0
    public string EndAnimation = Game.Battle.AnimationId.Stand.ToString();
    /// <summary>
    /// In effect no limit.
    /// </summary>
    public float Timeout = float.MaxValue;
    /// <summary>
    /// SquadPosition is the zero value, and so what a movement without a type gets.
    /// </summary>
    public MovementTargetType TargetType;
    public Vector2 TargetWorldPosition, TargetNormalizedGridSpacePosition;
}

/// A banner across the screen. It holds code, so such commands are made in code.
public sealed class SkeletalAnimCmdDef : CommandBaseDef
{
    public string? SkeletonName;
    public string? PoolId;                                  // the address of the animation
    public string? AnimPrefix;
    public float Duration;
    public SkeletalAnimVfxDef[]? AttachedEffects;
    public AttachedTextParamsDef[]? AttachedTexts;
    public Action<ISkeletonBones>? UpdateFunc;              // before each frame
    public string? AudioStinger;
    public Action? OnAnimationEndFn;
    public Vector2 Offset;
}

/// What the code of a banner can do with its skeleton.
public interface ISkeletonBones
{
    void SetRotation(string boneId, float degrees);
}

public sealed partial class SkeletalAnimVfxDef
{
    public string? AttachBoneId, VfxId;
}

public sealed class AttachedTextParamsDef
{
    public string? BoneId, SlotId;
    public LocalizedKey? LocalizedKey;
    public float FontSizeMin, FontSizeMax;
    public Color FontColor;
    public Vector2 RectSize;
}

public sealed class EventCmdDef : CommandBaseDef
{
    /// <summary>
    /// The customEvents callback receives the whole definition, not just this name.
    /// </summary>
    public string? EventName;
}
