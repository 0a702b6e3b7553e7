namespace Game.Battle.Definitions;

/// Leaps at the target; times in seconds from the start of the act.
public sealed partial class JumpAttackAbilityDef : ModdableDef<JumpAttackAbilityDef.ModDef>
{
    public PowerDef? Power;
    public bool HideWhenMoving;
    public SoundDef AttackSound;
    public AimedPowerDef[]? AimedPowers;
    public float MoveStartTime, MoveEndTime, AnimMoveCurveHeight;
    public bool KeepAimTargetUpdated = true, ForceLookAtTarget;
    public VfxSetupDef? AbilityStartEffect, AbilityMovingEffect, AbilityEndEffect;
    public CatchAreaDef? CatchArea;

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
