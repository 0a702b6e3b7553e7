namespace Game.Battle.Definitions;

/// Takes the character along with its target.
public sealed partial class SuicideAbilityDef : ModdableDef<SuicideAbilityDef.ModDef>
{
    public PowerDef? Power;

    public sealed class ModDef : IModdableDef.IModDef
    {
        public PowerDef? Power;
    }
}
