/*
 * Says when a trigger acts during a flight, how often, and through which actions. Several action
 * fields may be set together, and GetAllSpecializations turns those into one sequence.
 */
namespace Game.Battle;

/// What happens during a flight when any of the conditions holds.
public sealed partial class SlingshotTriggerDef
{
    public enum SlingshotTriggerType { Nothing, HitCharacter, End, ReachDistanceTravelled, ReachDistanceTravelledFraction }

    public Condition[]? Conditions;
    public int MaxTriggersPerSlingshot;             // 0: any number

    /// <summary>
    /// A new action field needs a place in GetAllSpecializations too, or its effects stay out of
    /// SlingshotDef.GetAllVfxSetups.
    /// </summary>
    public SlingshotChainBounceDef? ChainBounce;
    public SlingshotAnimationDef? Animation;
    public SlingshotVfxDef? Vfx;
    public SlingshotRangedAttackDef? RangedAttack;
    public SlingshotResolvePowerDef? ResolvePower;
    public SlingshotLoopTheLoopDef? LoopTheLoop;

    /// Negative numbers are no limits.
    public sealed class Condition
    {
        public SlingshotTriggerType TriggerOn;
        /// <summary>
        /// Zero is a real limit here: a maximum of 0 characters leaves only the time before the
        /// first hit.
        /// </summary>
        public int MaxNumCharactersAlreadyHit = -1, MinNumCharactersAlreadyHit = -1;
        public int MinNumTrajectoriesCompleted = -1, MaxNumTrajectoriesCompleted = -1;
        public float DistanceTravelled, DistanceTravelledFraction;
        public TrajectoryTags[]? LastTrajectoryRequiredTags, LastTrajectoryForbiddenTags;
    }
}
