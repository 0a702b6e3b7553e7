namespace Game.Battle;

/// One step of a special ability's upgrades. Only one step applies, so it holds all that the steps before it gave.
public sealed class SpecialAbilityLevelDef
{
    public string? NameText, DescriptionText;
    public float[]? DescriptionValues;      // only where its spells know them; else they come from what it changes
    public string OverrideId = "";          // an action that replaces the ability
    public AbilityDef? Override;            // or a replacement of its own
    public AbilityModDef? Mod;
}
