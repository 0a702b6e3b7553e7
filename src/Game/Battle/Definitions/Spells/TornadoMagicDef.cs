namespace Game.Battle;

/// A tornado that lasts for a time in seconds.
public sealed class TornadoMagicDef : SpellKindDef<TornadoMagicDef.ModDef>
{
    public float Duration = 5;

    public override MagicBase CreateMagic(MagicInstanceGo instance) => new TornadoMagic(instance, this);

    public sealed class ModDef : ISpellModDefSpecialisation
    {
        public PowerDef? Power;
        public PowerDef.ModDef? PowerMod;
        public float Duration = Unset.Float;
    }
}
