/*
 * Holds the settings of a fist that flies out and returns, and creates the GoldenFistAct that runs
 * it.
 */
namespace Game.Battle;

/// Sends out a giant fist; delays count in seconds from the start of the act.
public sealed class GoldenFistAbilityDef : AbilityKindDef<GoldenFistAbilityDef.ModDef>
{
    public PowerDef? Power;
    public SoundDef AttackSound;
    public VfxRefDef EffectStart, EffectHit;
    public float StartDelay, ReturnDelay;
    public AimedPowerDef[]? AimedPowers;

    public override PowerDef? GetPowerDef() => Power;
    /// <summary>
    /// Whatever Targeting answers for the power is returned as it is, so a none area stays none,
    /// unlike in the ranged and line attacks.
    /// </summary>
    public override CatchArea GetCatchArea() => Targeting.GetCatchAreaForPower(Power);
    public override ActBase CreateAct(CharacterGo character, AbilityDef ability, Combat.PowerTags tags) => new GoldenFistAct(character, ability, tags);

    public sealed class ModDef : IModdableDef.IModDef
    {
        public PowerDef? Power;
        public SoundDef AttackSound;
        public VfxRefDef EffectStart, EffectHit;
        public float StartDelay = Unset.Float, ReturnDelay = Unset.Float;
        public AimedPowerDef[]? AimedPowers;
        public PowerDef.ModDef? PowerMod;
    }
}
