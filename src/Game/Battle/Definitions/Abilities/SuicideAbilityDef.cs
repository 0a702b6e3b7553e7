/*
 * Carries the one power of a self-sacrificing attack and creates the SuicideAct; area and tags are
 * the defaults of AbilityKindDef.
 */
namespace Game.Battle;

/// Takes the character along with its target.
public sealed class SuicideAbilityDef : AbilityKindDef<SuicideAbilityDef.ModDef>
{
    public PowerDef? Power;

    public override PowerDef? GetPowerDef() => Power;
    public override ActBase CreateAct(CharacterGo character, AbilityDef ability, Combat.PowerTags tags) => new SuicideAct(character, ability, tags);

    public sealed class ModDef : IModdableDef.IModDef
    {
        public PowerDef? Power;
    }
}
