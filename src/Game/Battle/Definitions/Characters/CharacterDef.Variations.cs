/*
 * Answers questions about a character in its present variation. The getters take the value from
 * the variation when there is one that isn't the default, and from the definition otherwise. The
 * attack range type comes from a reach that AttackReachTools works out, and actions are looked up
 * by id.
 */
using Proto;

namespace Game.Battle;

public sealed partial class CharacterDef
{
    // A variation brings its own values, except for the one that a character starts as.
    public float GetWalkSpeed(CharacterVariationsDef? variation) => Other(variation)?.WalkSpeed ?? WalkSpeed;
    /// <summary>
    /// Only a missing or default variation leads back to the definition: a RunSpeed left at 0 in
    /// another variation is returned as 0.
    /// </summary>
    public float GetRunSpeed(CharacterVariationsDef? variation) => Other(variation)?.RunSpeed ?? RunSpeed;
    public float GetChargeSpeed(CharacterVariationsDef? variation) => Other(variation)?.ChargeSpeed ?? ChargeSpeed;
    public HealthBarKind GetHealthBarType(CharacterVariationsDef? variation) => Other(variation)?.HealthBarType ?? HealthBarType;
    public float GetHealthBarOffsetY(CharacterVariationsDef? variation) => Other(variation)?.HealthBarOffsetY ?? HealthBarOffsetY;
    public SoundDef GetAwakeSound(CharacterVariationsDef? variation) => Other(variation)?.AwakeSound ?? AwakeSound;
    public SoundDef GetTakeDamageSound(CharacterVariationsDef? variation) => Other(variation)?.TakeDamageSound ?? TakeDamageSound;
    public SoundDef GetDeathSound(CharacterVariationsDef? variation) => Other(variation)?.DeathSound ?? DeathSound;
    public TargetableType GetTargetableSpecialAbilityType(CharacterVariationsDef? variation) =>
        Other(variation)?.TargetableSpecialAbilityType ?? TargetableSpecialAbilityType;

    /// <summary>
    /// Turns the default variation into null, so that every getter can fall back with one ??.
    /// </summary>
    internal static CharacterVariationsDef? Other(CharacterVariationsDef? variation) => variation is { IsDefault: false } ? variation : null;

    public AbilityDef? GetRegularAttackForStatsOutput() => RegularAttackForStatsOutput ?? RegularAttack;

    /// The same for every variation; -1 for none.
    public float GetAttackReachOverride(CharacterVariationsDef? variation) => AimFilterDef.ReachOf(AttackReachPreset, AttackReach);

    public AttackRangeType CalculateAttackRangeType(CharacterVariationsDef? variation) =>
        RangeTypeOf(AttackReachTools.CalculateMaxEffectiveAttackReachValue(this, variation));
    public AttackRangeType CalculateAttackRangeType(AbilityDef ability, CharacterVariationsDef? variation) =>
        RangeTypeOf(AttackReachTools.CalculateMaxEffectiveAttackReachValue(this, ability, variation));

    /// <summary>
    /// Melee runs from 0 up to and including the LongMelee preset; a negative reach counts as
    /// ranged.
    /// </summary>
    private static AttackRangeType RangeTypeOf(float reach) =>
        reach >= 0 && reach <= CombatMaths.REACH_PRESETS[CombatMaths.AttackReachPreset.LongMelee] ? AttackRangeType.AttackMelee : AttackRangeType.AttackRanged;

    /// <summary>
    /// True for an empty list of traits.
    /// </summary>
    public bool HasTraits(IEnumerable<CharacterTrait> traits) => traits.All(trait => Traits.Contains(trait));

    /// <summary>
    /// Compares with exact case and takes the first match; without Actions the result is null.
    /// </summary>
    public AbilityDef? GetAction(string? id) => Actions?.FirstOrDefault(action => action.Id == id);
}
