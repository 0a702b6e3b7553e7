/*
 * Rates how hard a hit shakes its target, with 0 for no reaction. CalculateImpactStrength settles
 * what the hit applies and what the target receives, turns to the characters' collision categories
 * where the settings say so, and looks the pair up in a table. A critical attack multiplies the
 * result.
 */
using System.Collections.Frozen;
using static Game.Battle.Combat;

namespace Game.Battle;

/// How hard a hit shakes its target.
public static partial class CombatMaths
{
    public const float CRITICAL_HIT_IMPACT_STRENGTH_MULTIPLIER = 1.5f;

    /// <summary>
    /// Pairs that aren't listed count as 0, such as Weak against Stable, or anything against
    /// NoReaction.
    /// </summary>
    private static readonly FrozenDictionary<(ImpactApplyType, ImpactReceiveType), float> _impactStrengths =
        new Dictionary<(ImpactApplyType, ImpactReceiveType), float>
    {
        [(ImpactApplyType.VeryStrong, ImpactReceiveType.Unstable)] = 3, [(ImpactApplyType.VeryStrong, ImpactReceiveType.Medium)] = 2.5f,
        [(ImpactApplyType.VeryStrong, ImpactReceiveType.Stable)] = 2,
        [(ImpactApplyType.Strong, ImpactReceiveType.Unstable)] = 1, [(ImpactApplyType.Strong, ImpactReceiveType.Medium)] = 1,
        [(ImpactApplyType.Strong, ImpactReceiveType.Stable)] = 1,
        [(ImpactApplyType.Medium, ImpactReceiveType.Unstable)] = 1, [(ImpactApplyType.Medium, ImpactReceiveType.Medium)] = 1,
        [(ImpactApplyType.Medium, ImpactReceiveType.Stable)] = 0.5f,
        [(ImpactApplyType.Weak, ImpactReceiveType.Unstable)] = 1, [(ImpactApplyType.Weak, ImpactReceiveType.Medium)] = 0.5f,
    }.ToFrozenDictionary();

    public static float CalculateImpactStrength(CharacterGo? target, in DamageParcel damageParcel)
    {
        if (target is null || damageParcel.Damage.TotalDamage <= 0) return 0;

        var source = damageParcel.SourceCharacter;
        var applied = damageParcel.SourceSpell is { } spell ? spell.SpellDef.ImpactsApplied : damageParcel.ImpactApplied;
        // Must come before the next line, since the character's own setting may be
        // UseCollisionCategory in turn. Without a source neither is resolved, and the lookup finds
        // nothing.
        if (applied == ImpactApplyType.UseSourceCharacter && source is not null) applied = source.Def.ImpactsApplied;
        if (applied == ImpactApplyType.UseCollisionCategory && source is not null) applied = CollisionCategoryToAppliedImpacts(source.Def.CollisionCategory);

        var received = target.Def.ImpactsReceived;
        if (received == ImpactReceiveType.UseCollisionCategory) received = CollisionCategoryToReceivedImpacts(target.Def.CollisionCategory);
        // Comes last to override what was found above: a commandeered target isn't shaken by any
        // hit.
        if (target.StagedFight is { IsCommandeered: true }) received = ImpactReceiveType.NoReaction;

        float strength = _impactStrengths.GetValueOrDefault((applied, received));
        // VeryStrong against Medium is 2.5, and 3.75 as a critical attack.
        return damageParcel.IsCriticalAttack ? strength * CRITICAL_HIT_IMPACT_STRENGTH_MULTIPLIER : strength;
    }

    /// <summary>
    /// Immovable and Rooted characters strike as hard as Heavy ones, but
    /// CollisionCategoryToReceivedImpacts lets nothing shake them.
    /// </summary>
    public static ImpactApplyType CollisionCategoryToAppliedImpacts(CollisionCategory category) => category switch
    {
        CollisionCategory.Immovable or CollisionCategory.Rooted or CollisionCategory.Heavy => ImpactApplyType.Strong,
        CollisionCategory.Normal => ImpactApplyType.Medium,
        CollisionCategory.Light => ImpactApplyType.Weak,
        _ => ImpactApplyType.None,
    };

    public static ImpactReceiveType CollisionCategoryToReceivedImpacts(CollisionCategory category) => category switch
    {
        CollisionCategory.Heavy => ImpactReceiveType.Stable,
        CollisionCategory.Normal => ImpactReceiveType.Medium,
        CollisionCategory.Light => ImpactReceiveType.Unstable,
        _ => ImpactReceiveType.NoReaction,
    };
}
