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
    public override CatchArea GetCatchArea() => CatchArea?.Convert() ?? Game.Battle.CatchArea.AimTarget;

    public sealed class ModDef : IModdableDef.IModDef
    {
        public PowerDef? Power, OnKillPower;
        public SoundDef AttackSound;
        public CatchAreaDef? CatchArea;
        public VfxSetupDef? StartEffect, PowerTimeEffect, ImpactEffect;
    }
}
