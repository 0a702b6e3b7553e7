namespace Game.Battle.Definitions;

/// Casts the spell of its power.
public sealed partial class CastMagicAbilityDef : ModdableDef<CastMagicAbilityDef.ModDef>
{
    public PowerDef? Power;
    public SoundDef AttackSound;
    public VfxSetupDef[]? StartEffects, PowerTimeEffects;

    public sealed class ModDef : IModdableDef.IModDef
    {
        public PowerDef? Power;
        public SoundDef AttackSound;
        public VfxSetupDef[]? StartEffects, PowerTimeEffects;
        public PowerDef.ModDef? PowerMod;
    }
}
