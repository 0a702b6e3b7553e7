/*
 * Holds the settings of a melee strike, with a second power for kills, and creates the
 * CloseCombatAct that delivers it.
 */
namespace Game.Battle;

/// Strikes whoever stands in an area around the aim.
public sealed class CloseCombatAbilityDef : AbilityKindDef<CloseCombatAbilityDef.ModDef>
{
    public PowerDef? Power, OnKillPower;
    public SoundDef AttackSound;
    public CatchAreaDef? CatchArea;
    public VfxSetupDef? StartEffect, PowerTimeEffect, PowerTimeAimEffect, ImpactEffect;
    public bool EffectIgnoreDir, MirrorEffectWithCharacter;
    public float[]? TempEffectOffset;

    public override PowerDef? GetPowerDef() => Power;
    public override IEnumerable<PowerDef?> GetAllPowerDefs() => [Power, OnKillPower];
    /// <summary>
    /// The type name is written in full because the field CatchArea hides it inside this class.
    /// Only a missing area becomes the aimed target; an authored one that converts to none stays
    /// none.
    /// </summary>
    public override CatchArea GetCatchArea() => CatchArea?.Convert() ?? Game.Battle.CatchArea.AimTarget;
    public override ActBase CreateAct(CharacterGo character, AbilityDef ability, Combat.PowerTags tags) => new CloseCombatAct(character, ability, tags);

    public sealed class ModDef : IModdableDef.IModDef
    {
        public PowerDef? Power, OnKillPower;
        public SoundDef AttackSound;
        public CatchAreaDef? CatchArea;
        public VfxSetupDef? StartEffect, PowerTimeEffect, ImpactEffect;
    }
}
