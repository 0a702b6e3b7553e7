/*
 * Ties an ability to a single power whose own targeting decides the area, and creates the
 * CastMagicAct that casts it.
 */
namespace Game.Battle;

/// Casts the spell of its power.
public sealed class CastMagicAbilityDef : AbilityKindDef<CastMagicAbilityDef.ModDef>
{
    public PowerDef? Power;
    public SoundDef AttackSound;
    public VfxSetupDef[]? StartEffects, PowerTimeEffects;

    public override PowerDef? GetPowerDef() => Power;
    /// <summary>
    /// The area comes from the power and not from a field here. With no power there is nothing to
    /// ask, so the aimed target is used.
    /// </summary>
    public override CatchArea GetCatchArea() => Power is null ? CatchArea.AimTarget : Targeting.GetCatchAreaForPower(Power);
    public override ActBase CreateAct(CharacterGo character, AbilityDef ability, Combat.PowerTags tags) => new CastMagicAct(character, ability, tags);

    public sealed class ModDef : IModdableDef.IModDef
    {
        public PowerDef? Power;
        public SoundDef AttackSound;
        public VfxSetupDef[]? StartEffects, PowerTimeEffects;
        public PowerDef.ModDef? PowerMod;
    }
}
