/*
 * Holds the settings of a rush through several targets and creates the ChargeChainAct that carries
 * it out. Its area has no fallback, so it must be set before anything asks for it. The ability is
 * tagged as moving its user.
 */
namespace Game.Battle;

/// Rushes from one target to the next; times in seconds.
public sealed class ChargeChainAbilityDef : AbilityKindDef<ChargeChainAbilityDef.ModDef>
{
    public PowerDef? Power;
    public VfxSetupDef? AbilityStartEffect, AbilityHitEffect, AbilityMovingEffect, AbilityEndEffect;
    public float InitialSpeed = 1000, TimeBetweenTargets = 0.5f, DelayAtTargets;
    public int TargetCount = 5;
    public CatchAreaDef? CatchArea;
    public SoundDef AttackSound;

    public override PowerDef? GetPowerDef() => Power;
    public override AbilityTags GetAbilityTags() => AbilityTags.MovesUser;
    /// <summary>
    /// The ! only quiets the compiler: a null area throws a NullReferenceException here, where
    /// other kinds fall back to the aimed target or log an error.
    /// </summary>
    public override CatchArea GetCatchArea() => CatchArea!.Convert();       // it has to be authored
    public override ActBase CreateAct(CharacterGo character, AbilityDef ability, Combat.PowerTags tags) => new ChargeChainAct(character, ability, tags);

    public sealed class ModDef : IModdableDef.IModDef
    {
        public PowerDef? Power;
        public VfxSetupDef? AbilityStartEffect, AbilityHitEffect, AbilityMovingEffect, AbilityEndEffect;
        public float InitialSpeed = Unset.Float, TimeBetweenTargets = Unset.Float, DelayAtTargets = Unset.Float;
        public int TargetCount = Unset.Int;
        public CatchAreaDef? CatchArea;
        public SoundDef AttackSound;
        public PowerDef.ModDef? PowerMod;
    }
}
