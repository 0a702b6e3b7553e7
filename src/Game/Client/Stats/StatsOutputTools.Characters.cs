/*
 * Lists a hero's health, damage, defense, protection and critical numbers at a level, with the
 * gain of the next level beside the first four. The level is first corrected for rarity, and the
 * formulas then run on that corrected level. Totals include the stat bonuses, while gains compare
 * the bare hero at two levels. Damage has to be worked out before the critical lines, which build
 * on it.
 */
using Game.Battle;
using Game.Floor;
using Proto;
using static Game.Battle.CombatMaths;
using static Game.Client.StatsOutputTools.StatsOutputData;
using StatBonusDef = Game.Battle.StatBonusDef;

namespace Game.Client;

public static partial class StatsOutputTools
{
    /// A hero at a level, and what the next one brings.
    public static StatsOutputData CreateStatsOutput(CharacterDef characterDef, CharacterTypeId id, int level, StatBonusDef? statBonuses, int starRank = 1)
    {
        var (character, bonuses) = (characterDef, statBonuses ?? StatBonusDef.Empty);
        // The level stays as passed when there is no player or meta game; a hero that is not found
        // counts as Common.
        int now = Rozaru.Player.Get()?.MetaGame?.GetRarityCorrectedHeroLevel(World.GetHeroDef(id)?.Rarity ?? Rarity.Common, level) ?? level;
        // First throws if no variation is the default one.
        var attack = character.RegularAttack ?? character.GetAction(character.CharacterVariations.First(variation => variation.IsDefault).RegularAttackId);
        var power = attack!.GetPowerDef()!;
        var list = new StatsOutputData(DataType.CharacterDef, " ");

        list.Put(StatType.Health, CalculateScaledHitpointsWithStatBonus(character, bonuses, now, starRank, null), Whole,
            benefit: CalculateScaledHitpoints(character, now + 1, starRank, null) - CalculateScaledHitpoints(character, now, starRank, null));

        float damage = Grown(StatType.Damage, step => CalculateScaledDamage(power, step, starRank), bonuses.DamagePercent, bonuses.DamageAbs);
        Grown(StatType.Defense, step => CalculateScaledDefense(character, step, starRank, null), bonuses.DefensePercent, bonuses.DefenseAbs);
        Grown(StatType.Protection, step => CalculateScaledMagicResistance(character, step, starRank, null), bonuses.MagicalResistancePercent,
            bonuses.MagicalResistanceAbs);

        float chance = CalculateScaledCritChance(power, now, starRank) + bonuses.CriticalRateAbs,
            multiplier = CalculateScaledCritDamageMultiplier(power, now, starRank) + bonuses.CriticalDamagePercent;
        list.Put(StatType.CriticalChance, chance, Text(chance * 100, Percent));      // the number stays a fraction
        // Builds on damage with its bonuses, before any rounding: 200 at a multiplier of 1.5 with
        // 30 added gives 330.
        float critical = bonuses.CriticalDamageAbs + damage * multiplier;
        list.Put(StatType.CriticalDamage, critical, Text(critical, Whole));
        list.Put(StatType.CriticalDamagePct, multiplier, Text(multiplier * 100, Percent));
        return list;

        // With 200.5 bare, 0.1 percent and 10 added, the value is 230.55. If the next level has
        // 207.25 bare, the benefit is 207 - 200 = 7.
        float Grown(StatType type, Func<int, float> at, float percent, float add)
        {
            float bare = at(now), value = bare * (1 + percent) + add;
            list.Put(type, value, Whole, benefit: MathF.Floor(at(now + 1)) - MathF.Floor(bare));
            return value;
        }
    }
}
