namespace Game.Battle.Definitions;

/// Works several powers at once, without a blow.
public sealed partial class IncantationAbilityDef : ModdableDef<IncantationAbilityDef.ModDef>
{
    public PowerDef[]? Powers;
    public VfxSetupDef[]? StartEffects, PowerTimeEffects;
    public bool Turn;
    public CatchAreaDef? CatchArea;

    public sealed class ModDef : IModdableDef.IModDef
    {
        public PowerDef[]? Powers;
        public VfxSetupDef[]? StartEffects, PowerTimeEffects;
        public SerializableBool3 Turn = SerializableBool3.None;
        public CatchAreaDef? CatchArea;
        public PowerDef.ModDef?[]? PowerMods;
    }
}
