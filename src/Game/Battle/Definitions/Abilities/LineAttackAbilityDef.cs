/*
 * Holds the timing, poses and effects of a line that is thrown out and drawn back, and creates the
 * LineAttackAct that runs it. The area isn't authored here but derived from the power. AbilityType
 * tells whether the target is pulled along.
 */
namespace Game.Battle;

/// Throws out a line that comes back, with the target or without it; times in seconds.
public sealed partial class LineAttackAbilityDef : AbilityKindDef<LineAttackAbilityDef.ModDef>
{
    public enum AbilityType { Invalid, MoveOutPullTargetBack, MoveOutMoveBack }

    public PowerDef? Power;
    public VfxRefDef LineSegmentEffectName;
    public float ThrowTime, PullTime;
    public string? StartAttachmentPoint;
    public bool HighPriorityPull;
    public float DelayBeforeMoveBack, EndOffset;
    public float Time, Offset;                  // of the pull, and the distance that it leaves
    public string? PoseLoopOut, PoseLoopBack, PoseSpecialEnd;
    public VfxRefDef TargetPullingEffect;

    public override PowerDef? GetPowerDef() => Power;
    /// <summary>
    /// If the power yields no area, the aimed target takes its place, so the result isn't none.
    /// </summary>
    public override CatchArea GetCatchArea() => OrAimTarget(Targeting.GetCatchAreaForPower(Power));
    public override ActBase CreateAct(CharacterGo character, AbilityDef ability, Combat.PowerTags tags) => new LineAttackAct(character, ability, tags);

    public sealed class ModDef : IModdableDef.IModDef
    {
        public PowerDef? Power;
        public VfxRefDef LineSegmentEffectName;
        public float ThrowTime = Unset.Float, PullTime = Unset.Float;
        public string? StartAttachmentPoint;
        /// <summary>
        /// Stays at Invalid, the value 0, until an upgrade names a type, so it can't be mistaken
        /// for a real choice.
        /// </summary>
        public AbilityType Type;
        public SerializableBool3 HighPriorityPull = SerializableBool3.None;
        public float DelayBeforeMoveBack = Unset.Float, EndOffset = Unset.Float, Time = Unset.Float, Offset = Unset.Float;
        public string? PoseLoopOut, PoseLoopBack, PoseSpecialEnd;
        public VfxRefDef TargetPullingEffect;
        public PowerDef.ModDef? PowerMod;
    }
}
