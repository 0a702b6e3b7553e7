/*
 * Turns a stat bonus into the numbers shown to the player who gains it. ApplyStatBonus runs
 * through the parcels and sends each one to the character before it stores the bonus. Percentages
 * are turned into amounts from the character's own base values, while absolute bonuses pass
 * through as they are.
 */
using static Game.Battle.Combat;
using StatType = Game.Client.StatsOutputTools.StatsOutputData.StatType;

namespace Game.Battle;

public partial class StatBonusComponent
{
    /// A gained stat, as it flies up over the character.
    public readonly record struct StatBonusParcel(int Value, StatType Stat, StatBonusParcel.FormatType Format, bool ShowStatType)
    {
        /// <summary>
        /// Travels as its number, so a change of order changes what a reader makes of the data.
        /// </summary>
        public enum FormatType { PlainValue, Plus, Percentage }

        /// <summary>
        /// Arguments are read from left to right, so the writer must send value, stat, format and
        /// flag in this order.
        /// </summary>
        public static StatBonusParcel Deserialize(TypedBinaryReader r) => new(r.ReadInt(), (StatType)r.ReadInt(), (FormatType)r.ReadInt(), r.ReadBool());
    }

    /// Percentages show as what they add.
    public IEnumerable<StatBonusParcel> CreateStatBonusParcels(StatBonusDef statBonus, StatBonusConditions? conditions)
    {
        // Runs only once the result is enumerated, and reads the character as it is then.
        var (def, level, starRank, variation) = (_character.Def, _character.Level, _character.StarRank, _character.GetCurVariation());

        // Percentages are fractions: 0.1 of 2000 scaled hitpoints shows as +200. Zero and negative
        // bonuses yield nothing.
        if (statBonus.HitpointsPercent > 0)
            yield return Gain(StatType.Health, statBonus.HitpointsPercent * CombatMaths.CalculateScaledHitpoints(def, level, starRank, variation));
        if (statBonus.DamagePercent > 0) yield return Gain(StatType.Damage, statBonus.DamagePercent * GetBaseDamage(conditions));
        if (statBonus.ArmorPercent > 0)
            yield return Gain(StatType.Armor, statBonus.ArmorPercent * CombatMaths.CalculateScaledCharacterArmor(def, level, starRank, variation));
        if (statBonus.ArmorPercentOfHitpoints > 0)
            yield return Gain(StatType.ArmorPercentOfHitpoints, statBonus.ArmorPercentOfHitpoints * _character.Blackboard.InitialMaxHitpoints);
        if (statBonus.CriticalDamagePercent > 0) yield return Gain(StatType.CriticalDamage, statBonus.CriticalDamagePercent * GetBaseDamage(conditions));
        if (statBonus.HitpointsAbs > 0) yield return Gain(StatType.HealthAbs, statBonus.HitpointsAbs);
        if (statBonus.DamageAbs > 0) yield return Gain(StatType.DamageAbs, statBonus.DamageAbs);
        if (statBonus.ArmorAbs > 0) yield return Gain(StatType.Armor, statBonus.ArmorAbs);
        if (statBonus.CriticalDamageAbs > 0) yield return Gain(StatType.CriticalDamageAbs, statBonus.CriticalDamageAbs);
    }

    /// <summary>
    /// Rounds to a whole number but shows at least 1, so a gain of 0.3 does not appear as +0.
    /// </summary>
    private static StatBonusParcel Gain(StatType stat, float amount) => new(Math.Max((int)MathF.Round(amount), 1), stat, StatBonusParcel.FormatType.Plus, true);

    private float GetBaseDamage(StatBonusConditions? conditions)
    {
        // Without conditions the regular attack is the base; 0 if there is no ability or power.
        bool isForSpecial = conditions is not null && (conditions.RequiredPowerTags & PowerTags.SpecialAbility) != 0;
        var ability = isForSpecial ? _character.SpecialAbility : _character.Def.GetRegularAttackForStatsOutput();
        return ability?.GetPowerDef() is { } power ? CombatMaths.CalculateScaledDamage(power, _character.Level, _character.StarRank) : 0;
    }
}
