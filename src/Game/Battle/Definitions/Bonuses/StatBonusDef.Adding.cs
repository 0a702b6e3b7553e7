/*
 * Creates, sums and compares stat bonuses. AddBonuses is the centre: the copy constructor and the
 * proto overload go through it, and it adds each number times a count and repeats the lists of
 * powers and triggers. IsEmpty and IsEquivalent compare through Numbers and AreSame. A new stat
 * has to be entered in the proto constructor, AddBonuses and Numbers, or it is lost on copying or
 * ignored when comparing.
 */
namespace Game.Battle;

public sealed partial class StatBonusDef
{
    public StatBonusDef() { }

    /// <summary>
    /// Adding once to a fresh bonus amounts to a copy, as long as its numbers start at 0. The
    /// powers and triggers in the lists are shared, not cloned.
    /// </summary>
    public StatBonusDef(StatBonusDef toCopy) => AddBonuses(toCopy, 1);

    /// <summary>
    /// Takes over the numbers only; OnCriticalHitPower and RandomPowerTriggers aren't read from the
    /// proto.
    /// </summary>
    public StatBonusDef(Proto.StatBonusDef bonus)
    {
        DamagePercent = bonus.DamagePercent;
        HealingPercent = bonus.HealingPercent;
        DefensePercent = bonus.DefensePercent;
        MagicalResistancePercent = bonus.MagicalResistancePercent;
        HitpointsPercent = bonus.HitpointsPercent;
        ArmorPercent = bonus.ArmorPercent;
        ArmorPercentOfHitpoints = bonus.ArmorPercentOfHitpoints;
        ChargeRatePercent = bonus.ChargeRatePercent;
        AbilityAreaSizePercent = bonus.AbilityAreaSizePercent;
        CriticalDamagePercent = bonus.CriticalDamagePercent;
        CriticalHealingPercent = bonus.CriticalHealingPercent;
        CriticalRateAbs = bonus.CriticalRateAbs;
        CriticalResistancePercent = bonus.CriticalResistancePercent;
        DamageAbs = bonus.DamageAbs;
        HealingAbs = bonus.HealingAbs;
        DefenseAbs = bonus.DefenseAbs;
        MagicalResistanceAbs = bonus.MagicalResistanceAbs;
        HitpointsAbs = bonus.HitpointsAbs;
        ArmorAbs = bonus.ArmorAbs;
        CriticalDamageAbs = bonus.CriticalDamageAbs;
        CriticalHealingAbs = bonus.CriticalHealingAbs;
        // The proto splits this into two parts; here they are one number, so 2 and 0.5 become 2.5.
        SummonLevelAddAbs = bonus.SummonLevelAddAbs + bonus.SummonLevelFractionalAddAbs;
        CriticalRatePercent = bonus.CriticalRatePercent;
    }

    /// <summary>
    /// Makes a new object on each call, as a shared one could be changed through AddBonuses.
    /// </summary>
    public static StatBonusDef Empty => new();

    public void AddBonuses(Proto.StatBonusDef otherDef, int count) => AddBonuses(new StatBonusDef(otherDef), count);

    public void AddBonuses(StatBonusDef otherDef, int count)
    {
        // A count of 0 or less adds nothing, so a negative count can't be used to take a bonus
        // away.
        if (count < 1) return;
        // Bonuses sum up and don't compound: 10 with 5 added three times gives 25.
        DamagePercent += count * otherDef.DamagePercent;
        HealingPercent += count * otherDef.HealingPercent;
        DefensePercent += count * otherDef.DefensePercent;
        MagicalResistancePercent += count * otherDef.MagicalResistancePercent;
        HitpointsPercent += count * otherDef.HitpointsPercent;
        ArmorPercent += count * otherDef.ArmorPercent;
        ArmorPercentOfHitpoints += count * otherDef.ArmorPercentOfHitpoints;
        ChargeRatePercent += count * otherDef.ChargeRatePercent;
        AbilityAreaSizePercent += count * otherDef.AbilityAreaSizePercent;
        CriticalDamagePercent += count * otherDef.CriticalDamagePercent;
        CriticalHealingPercent += count * otherDef.CriticalHealingPercent;
        CriticalRateAbs += count * otherDef.CriticalRateAbs;
        CriticalResistancePercent += count * otherDef.CriticalResistancePercent;
        DamageAbs += count * otherDef.DamageAbs;
        HealingAbs += count * otherDef.HealingAbs;
        DefenseAbs += count * otherDef.DefenseAbs;
        MagicalResistanceAbs += count * otherDef.MagicalResistanceAbs;
        HitpointsAbs += count * otherDef.HitpointsAbs;
        ArmorAbs += count * otherDef.ArmorAbs;
        CriticalDamageAbs += count * otherDef.CriticalDamageAbs;
        CriticalHealingAbs += count * otherDef.CriticalHealingAbs;
        SummonLevelAddAbs += count * otherDef.SummonLevelAddAbs;
        CriticalRatePercent += count * otherDef.CriticalRatePercent;
        Repeat(OnCriticalHitPower, otherDef.OnCriticalHitPower, count);
        Repeat(RandomPowerTriggers, otherDef.RandomPowerTriggers, count);
    }

    /// <summary>
    /// Appends all of more count times: [A, B] twice onto [C] gives [C, A, B, A, B]. The snapshot
    /// matters when both lists are the same: [A] added twice to itself gives three entries, in step
    /// with the numbers, and not four.
    /// </summary>
    private static void Repeat<T>(List<T> list, List<T>? more, int count)
    {
        if (more is not { Count: > 0 }) return;
        var added = more.ToArray();         // the list may be added to itself
        for (int i = 0; i < count; i++) list.AddRange(added);
    }

    public bool IsEmpty() => IsEquivalent(Empty);

    /// Equal numbers, and the very same powers and triggers.
    public bool IsEquivalent(StatBonusDef other) =>
        Numbers().SequenceEqual(other.Numbers()) && AreSame(OnCriticalHitPower, other.OnCriticalHitPower)
            && AreSame(RandomPowerTriggers, other.RandomPowerTriggers);

    /// <summary>
    /// Compares by identity and in order: two separate objects with equal values differ, and so do
    /// [A, B] and [B, A].
    /// </summary>
    private static bool AreSame<T>(List<T>? a, List<T>? b) where T : class => a is null || b is null || a.SequenceEqual(b, ReferenceEqualityComparer.Instance);

    // Doubles hold both the fractions and the whole numbers exactly.
    private double[] Numbers() =>
    [
        DamagePercent, HealingPercent, DefensePercent, MagicalResistancePercent, HitpointsPercent, ArmorPercent, ArmorPercentOfHitpoints,
        ChargeRatePercent, AbilityAreaSizePercent, CriticalDamagePercent, CriticalHealingPercent, CriticalRateAbs, CriticalResistancePercent,
        DamageAbs, HealingAbs, DefenseAbs, MagicalResistanceAbs, HitpointsAbs, ArmorAbs, CriticalDamageAbs, CriticalHealingAbs,
        SummonLevelAddAbs, CriticalRatePercent,
    ];
}
