/*
 * Compares the effects of two boosts and says whether the first is better, worse, the same or not
 * comparable. CompareBoostEffects picks the way by effect type; stat bonuses and powers are
 * weighed field by field with CompareValues, where one field for x and another for y already makes
 * the result Mixed. Anything that can't be put as a number must be equal or absent. ForBias then
 * turns the raw result into the view of the one who takes the boost.
 */
using Proto;
using SideEffectId = Game.Battle.CombatMaths.SideEffectId;

namespace Game.Battle;

/// Weighs what boosts do against each other, number by number.
public sealed partial class BoostComparer
{
    /// <summary>
    /// A missing effect, different types, or a type whose own data is null end in Mixed, the last
    /// because the guards let such a case fall through to the default.
    /// </summary>
    private static ComparisonResult CompareBoostEffects(BoostDef x, BoostDef y)
    {
        if (x.Effect is not { } a || y.Effect is not { } b || a.Type != b.Type) return ComparisonResult.Mixed;
        switch (a.Type)
        {
            case BoostEffect.ApplyStatBonus when a.StatBonus is not null && b.StatBonus is not null:
                return ForBias(CompareStatBonuses(a.StatBonus, b.StatBonus), x.Bias);
            case BoostEffect.ApplyPower when a.Power is not null && b.Power is not null: return ForBias(ComparePowerDefs(a.Power, b.Power), x.Bias);
            case BoostEffect.IncreaseSpecialAbilityLevel: return CompareValue(a.SpecialAbilityLevelIncrease, b.SpecialAbilityLevelIncrease);
            // Spells have no order here: the same id is Same, and two different ones fall through
            // to Mixed.
            case BoostEffect.CastSpell when a.SpellId == b.SpellId: return ComparisonResult.Same;
            default: return ComparisonResult.Mixed;
        }
    }

    /// <summary>
    /// The comparisons take bigger numbers as better. For a boost that isn't positive this turns
    /// round: 20 against 10 is Superior as a number, but Inferior for who has to live with it.
    /// </summary>
    private static ComparisonResult ForBias(ComparisonResult result, BoostBias bias) => bias == BoostBias.Positive ? result : Flip(result);

    private static ComparisonResult CompareStatBonuses(StatBonusDef x, StatBonusDef y)
    {
        // Powers inside a bonus aren't weighed, so one on either side makes the whole bonus Mixed,
        // even if both have the same.
        if (HasPowers(x) || HasPowers(y)) return ComparisonResult.Mixed;
        // Damage 20 against 10 with the rest equal is Superior; if healing is also 0 against 5,
        // the two disagree and the result is Mixed. A new stat has to be added here, or boosts
        // that differ only in it count as Same.
        return CompareValues(
            (x.DamagePercent, y.DamagePercent), (x.HealingPercent, y.HealingPercent), (x.DefensePercent, y.DefensePercent),
            (x.MagicalResistancePercent, y.MagicalResistancePercent), (x.HitpointsPercent, y.HitpointsPercent), (x.ArmorPercent, y.ArmorPercent),
            (x.ArmorPercentOfHitpoints, y.ArmorPercentOfHitpoints), (x.ChargeRatePercent, y.ChargeRatePercent),
            (x.AbilityAreaSizePercent, y.AbilityAreaSizePercent), (x.CriticalDamagePercent, y.CriticalDamagePercent),
            (x.CriticalHealingPercent, y.CriticalHealingPercent), (x.CriticalRateAbs, y.CriticalRateAbs),
            (x.CriticalResistancePercent, y.CriticalResistancePercent), (x.DamageAbs, y.DamageAbs), (x.HealingAbs, y.HealingAbs),
            (x.DefenseAbs, y.DefenseAbs), (x.MagicalResistanceAbs, y.MagicalResistanceAbs), (x.HitpointsAbs, y.HitpointsAbs), (x.ArmorAbs, y.ArmorAbs),
            (x.CriticalDamageAbs, y.CriticalDamageAbs), (x.CriticalHealingAbs, y.CriticalHealingAbs), (x.SummonLevelAddAbs, y.SummonLevelAddAbs));
    }

    /// <summary>
    /// A missing list and an empty one both count as no powers.
    /// </summary>
    private static bool HasPowers(StatBonusDef bonus) => bonus.OnCriticalHitPower is { Count: > 0 } || bonus.RandomPowerTriggers is { Count: > 0 };

    private static ComparisonResult ComparePowerDefs(PowerDef x, PowerDef y)
    {
        // Must come before the numbers, which only mean something between powers that work in the
        // same way.
        if (!AreOfOneKind(x, y) || IsTooSpecial(x) || IsTooSpecial(y)) return ComparisonResult.Mixed;
        var numbers = CompareValues(
            (x.BaseDamage, y.BaseDamage), (x.BaseSelfDamage, y.BaseSelfDamage), (x.CriticalRate, y.CriticalRate), (x.CriticalDamage, y.CriticalDamage),
            (x.DirectDamage, y.DirectDamage), (x.DamageFractionOfMaxHp, y.DamageFractionOfMaxHp), (x.Healing, y.Healing), (x.DirectHealing, y.DirectHealing),
            (x.CriticalHealing, y.CriticalHealing), (x.HealingFractionOfMaxHp, y.HealingFractionOfMaxHp), (x.Armor, y.Armor), (x.ChargeGain, y.ChargeGain),
            (x.DirectChargeGain, y.DirectChargeGain), (x.KnockBackDistance, y.KnockBackDistance), (x.KnockBackSpeed, y.KnockBackSpeed),
            (x.SideEffectTimer, y.SideEffectTimer), (x.SideEffectLevelAdd, y.SideEffectLevelAdd),
            (x.SideEffectMinTime, y.SideEffectMinTime), ((int)x.RangeFilter, (int)y.RangeFilter));
        // The multiplier only counts if neither side is negative. 2 against 1 is Superior, while 2
        // against -1 is left out as Same and the other fields decide.
        bool growsWithLevel = x.SideEffectLevelTimeMultiplier >= 0 && y.SideEffectLevelTimeMultiplier >= 0;
        return Combine(numbers, CompareSideEffects(x.SideEffectId, y.SideEffectId),
            growsWithLevel ? CompareValue(x.SideEffectLevelTimeMultiplier, y.SideEffectLevelTimeMultiplier) : ComparisonResult.Same);
    }

    /// <summary>
    /// These traits are neither better nor worse, only different, so one mismatch is enough to make
    /// two powers incomparable.
    /// </summary>
    private static bool AreOfOneKind(PowerDef x, PowerDef y) =>
        (x.TypeOfAttack, x.RespectDefense, x.CanLandCriticalHit, x.IsAoe) == (y.TypeOfAttack, y.RespectDefense, y.CanLandCriticalHit, y.IsAoe)
        && (x.RespectResistance, x.ForceRespectResistance, x.RespectArchetype) == (y.RespectResistance, y.ForceRespectResistance, y.RespectArchetype)
        && (x.SpellConditions, x.SpellId) == (y.SpellConditions, y.SpellId);

    /// <summary>
    /// Parts with a structure of their own, which no single number sums up. Having one rules the
    /// power out even when the other power has the same; empty arrays don't count.
    /// </summary>
    private static bool IsTooSpecial(PowerDef power) =>
        power.PullPower is not null || power.SideEffectParams is not null || power.SideEffects is { Length: > 0 } || power.Summon is not null
            || power.SpellModIds is { Length: > 0 } || power.Harvest is not null;

    /// <summary>
    /// Ranks effects in three steps: none, the ordinary ones, and those with Frozen or Stunned
    /// among their flags. Frozen against Stunned is Same, either of them beats an ordinary effect,
    /// and two different ordinary ones are Mixed.
    /// </summary>
    private static ComparisonResult CompareSideEffects(SideEffectId x, SideEffectId y)
    {
        const SideEffectId strongest = SideEffectId.Frozen | SideEffectId.Stunned;
        // Has to stand first, or two powers without a side effect would come out as Inferior.
        if (x == y) return ComparisonResult.Same;
        if (x == SideEffectId.None) return ComparisonResult.Inferior;
        if (y == SideEffectId.None) return ComparisonResult.Superior;
        return ((x & strongest) != 0, (y & strongest) != 0) switch
        {
            (true, true) => ComparisonResult.Same,
            (true, false) => ComparisonResult.Superior,
            (false, true) => ComparisonResult.Inferior,
            _ => ComparisonResult.Mixed,
        };
    }
}
