/*
 * Holds the authored settings of a beam, answers which power and area it uses, and creates the
 * BeamAct that performs it.
 */
namespace Game.Battle;

/// A beam that burns whoever stands in it; times in seconds.
public sealed class BeamAbilityDef : AbilityKindDef<BeamAbilityDef.ModDef>
{
    public PowerDef? Power;
    public float SizeUpTime, SizeDownTime, EndDelay, DamagePeriodTime = 0.2f;
    public bool OnlyDamageOnce;
    public VfxSetupDef[]? StartEffects, PowerTimeEffects;
    public VfxRefDef AbilityPowerEffect;
    public SoundDef AttackSound;
    public CatchAreaDef? CatchArea;

    public override PowerDef? GetPowerDef() => Power;
    /// <summary>
    /// Without an authored area this logs an error and returns none; it doesn't fall back to the
    /// aimed target as CloseCombatAbilityDef does.
    /// </summary>
    public override CatchArea GetCatchArea() => OrMissing(CatchArea, "Beam");
    public override ActBase CreateAct(CharacterGo character, AbilityDef ability, Combat.PowerTags tags) => new BeamAct(character, ability, tags);

    public sealed class ModDef : IModdableDef.IModDef
    {
        public PowerDef? Power;
        public float SizeUpTime = Unset.Float, SizeDownTime = Unset.Float, EndDelay = Unset.Float, DamagePeriodTime = Unset.Float;
        /// <summary>
        /// A plain bool couldn't tell an authored false from a field left alone.
        /// </summary>
        public SerializableBool3 OnlyDamageOnce = SerializableBool3.None;
        public VfxSetupDef[]? StartEffects, PowerTimeEffects;
        public SoundDef AttackSound;
        public CatchAreaDef? CatchArea;
        public PowerDef.ModDef? PowerMod;
    }
}
