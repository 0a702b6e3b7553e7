namespace Game.Battle.Definitions;

/// A tornado that lasts for a time in seconds.
public sealed partial class TornadoMagicDef : ModdableDef<TornadoMagicDef.ModDef>
{
    public PowerDef? Power;
    public float Duration = 5;

    public sealed partial class ModDef : IModdableDef.IModDef
    {
        public PowerDef? Power;
        public PowerDef.ModDef? PowerMod;
        public float Duration = Unset.Float;
    }
}
