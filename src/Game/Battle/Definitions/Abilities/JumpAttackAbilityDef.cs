/*
 * Holds the settings of a leap and creates the JumpAttackAct that performs it. The main power and
 * those in the aimed entries are gathered into one list, while GetPowerDef answers with the main
 * one alone. The ability is tagged as moving its user.
 */
namespace Game.Battle;

/// Leaps at the target; times in seconds from the start of the pose.
public sealed class JumpAttackAbilityDef : AbilityKindDef<JumpAttackAbilityDef.ModDef>
{
    public PowerDef? Power;
    public bool HideWhenMoving;
    public SoundDef AttackSound;
    public AimedPowerDef[]? AimedPowers;
    public float MoveStartTime, MoveEndTime, AnimMoveCurveHeight;
    public bool KeepAimTargetUpdated = true, ForceLookAtTarget;
    public VfxSetupDef? AbilityStartEffect, AbilityMovingEffect, AbilityEndEffect;
    public CatchAreaDef? CatchArea;

    public override PowerDef? GetPowerDef() => Power;
    /// <summary>
    /// Flattens the aimed entries behind the main power: with Power P and two entries whose Powers
    /// are [A, B] and null, the result is P, A, B. A null main power keeps its place, but the
    /// entries themselves have to be non-null.
    /// </summary>
    public override IEnumerable<PowerDef?> GetAllPowerDefs() => [Power, .. (AimedPowers ?? []).SelectMany(aimed => aimed.Powers ?? [])];
    public override AbilityTags GetAbilityTags() => AbilityTags.MovesUser;
    /// <summary>
    /// Falls back to the aimed target only when no area is authored. The full name is needed
    /// because the field hides the type.
    /// </summary>
    public override CatchArea GetCatchArea() => CatchArea?.Convert() ?? Game.Battle.CatchArea.AimTarget;
    public override ActBase CreateAct(CharacterGo character, AbilityDef ability, Combat.PowerTags tags) => new JumpAttackAct(character, ability, tags);

    public sealed class ModDef : IModdableDef.IModDef
    {
        public PowerDef? Power;
        public SerializableBool3 HideWhenMoving = SerializableBool3.None;
        public SoundDef AttackSound;
        public AimedPowerDef[]? AimedPowers;
        public float MoveStartTime = Unset.Float, MoveEndTime = Unset.Float, AnimMoveCurveHeight = Unset.Float;
        public SerializableBool3 KeepAimTargetUpdated = SerializableBool3.None, ForceLookAtTarget = SerializableBool3.None;
        public VfxSetupDef? AbilityStartEffect, AbilityMovingEffect, AbilityEndEffect;
        public CatchAreaDef? CatchArea;
        public PowerDef.ModDef? PowerMod;
    }
}
