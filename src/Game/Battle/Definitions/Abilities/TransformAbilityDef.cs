/*
 * Holds the settings of a temporary change into another variation, and creates the TransformAct
 * that carries it out.
 */
namespace Game.Battle;

/// Turns the character into one of its variations for a time in seconds.
public sealed class TransformAbilityDef : AbilityKindDef<TransformAbilityDef.ModDef>
{
    public PowerDef? Power;
    public float TimeInState = 5;
    public VfxRefDef AbilityTransformStartEffect, AbilityTransformEndEffect, AbilityTransformBackEffect;
    public string? TransformedVariationId;

    public override PowerDef? GetPowerDef() => Power;
    /// <summary>
    /// Carries the same tag as the charges and leaps, so whatever acts on that tag includes
    /// transformations.
    /// </summary>
    public override AbilityTags GetAbilityTags() => AbilityTags.MovesUser;
    public override ActBase CreateAct(CharacterGo character, AbilityDef ability, Combat.PowerTags tags) => new TransformAct(character, ability, tags);

    public sealed class ModDef : IModdableDef.IModDef
    {
        public PowerDef? Power;
        /// <summary>
        /// Not 5 as above: an upgrade that says nothing about the time has to be told from one that
        /// sets it.
        /// </summary>
        public float TimeInState = Unset.Float;
        public VfxRefDef AbilityTransformStartEffect, AbilityTransformEndEffect, AbilityTransformBackEffect;
        public string? TransformedVariationId;
        public PowerDef.ModDef? PowerMod;
    }
}
