/*
 * Holds the settings of a strike after a teleport, and creates the TeleportAct that performs it.
 * It is tagged as moving its user, and its power is the only one it reports. The mod repeats the
 * settings with unset values, so that an upgrade can change single ones.
 */
namespace Game.Battle;

/// Vanishes and strikes elsewhere; times in seconds from the start of the act.
public sealed class TeleportAttackAbilityDef : AbilityKindDef<TeleportAttackAbilityDef.ModDef>
{
    public PowerDef? Power;
    public float TeleportStartTime, TeleportEndTime, MinAbilityLength;
    public bool KeepAimTargetUpdated, ForceLookAtTarget;
    public VfxSetupDef[]? StartEffects, TeleportStartEffects, TeleportEndEffects, PowerTimeEffects;
    public SoundDef AttackSound;
    public CatchAreaDef? CatchArea;

    public override PowerDef? GetPowerDef() => Power;
    public override AbilityTags GetAbilityTags() => AbilityTags.MovesUser;
    /// <summary>
    /// A missing area is allowed here: it becomes the aimed target and raises no error, unlike in
    /// the beam kinds.
    /// </summary>
    public override CatchArea GetCatchArea() => CatchArea?.Convert() ?? Game.Battle.CatchArea.AimTarget;
    public override ActBase CreateAct(CharacterGo character, AbilityDef ability, Combat.PowerTags tags) => new TeleportAct(character, ability, tags);

    public sealed class ModDef : IModdableDef.IModDef
    {
        public PowerDef? Power;
        public float TeleportStartTime = Unset.Float, TeleportEndTime = Unset.Float, MinAbilityLength = Unset.Float;
        /// <summary>
        /// Three states are needed, since false is a real choice for both.
        /// </summary>
        public SerializableBool3 KeepAimTargetUpdated = SerializableBool3.None, ForceLookAtTarget = SerializableBool3.None;
        public VfxSetupDef[]? StartEffects, TeleportStartEffects, TeleportEndEffects, PowerTimeEffects;
        public SoundDef AttackSound;
        public CatchAreaDef? CatchArea;
        public PowerDef.ModDef? PowerMod;
    }
}
