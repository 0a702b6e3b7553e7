namespace Game.Battle;

/// Lies in wait for targets, for a time in seconds.
public sealed class TriggerMagicDef : SpellKindDef<TriggerMagicDef.ModDef>
{
    public float Timeout = 999;

    public sealed class ModDef : ISpellModDefSpecialisation
    {
        public PowerDef? Power;
        public PowerDef.ModDef? PowerMod;
        public float Timeout = Unset.Float;
    }
}
