namespace Game.Battle.Definitions;

/// Strikes whoever stands in an area around the aim.
public sealed partial class CloseCombatAbilityDef : ModdableDef<CloseCombatAbilityDef.ModDef>
{
    public PowerDef? Power, OnKillPower;
    public SoundDef AttackSound;
    public CatchAreaDef? CatchArea;
    public VfxSetupDef? StartEffect, PowerTimeEffect, PowerTimeAimEffect, ImpactEffect;
    public bool EffectIgnoreDir, MirrorEffectWithCharacter;
    public float[]? TempEffectOffset;

    public sealed class ModDef : IModdableDef.IModDef
    {
        public PowerDef? Power, OnKillPower;
        public SoundDef AttackSound;
        public CatchAreaDef? CatchArea;
        public VfxSetupDef? StartEffect, PowerTimeEffect, ImpactEffect;
    }
}
