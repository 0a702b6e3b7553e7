namespace Game.Battle.Definitions;

/// Lies in wait for targets, for a time in seconds.
public sealed partial class TriggerMagicDef : ModdableDef<TriggerMagicDef.ModDef>
{
    public PowerDef? Power;
    public float Timeout = 999;

    public sealed partial class ModDef : IModdableDef.IModDef
    {
        public PowerDef? Power;
        public PowerDef.ModDef? PowerMod;
        public float Timeout = Unset.Float;
    }
}
