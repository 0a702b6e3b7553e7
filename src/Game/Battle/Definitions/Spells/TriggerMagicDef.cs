namespace Game.Battle;

/// Lies in wait for targets, for a time in seconds.
public sealed class TriggerMagicDef : SpellKindDef<TriggerMagicDef.ModDef>
{
    public float Timeout = 999;

    public override MagicBase CreateMagic(MagicInstanceGo instance) => new TriggerMagic(instance, this);

    public sealed class ModDef : ISpellModDefSpecialisation
    {
        public PowerDef? Power;
        public PowerDef.ModDef? PowerMod;
        public float Timeout = Unset.Float;
    }
}
