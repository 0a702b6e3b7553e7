/*
 * Turns a StatBonusDef into display lines by walking a table. A row of BonusLines pairs a reader
 * for one number with its stat kind, scale, text key and card format, and CreateStatsOutput puts a
 * line for the rows whose number counts. Powers on critical hits and random triggers need texts of
 * their own, so they follow after the table. A further plain bonus takes a new row and no change
 * to the loop.
 */
using Game.Battle;
using Game.Floor;
using static Game.Client.CardSetup;
using static Game.Floor.LocalizationEntries;
using static Game.Client.StatsOutputTools.StatsOutputData;

namespace Game.Client;

public static partial class StatsOutputTools
{
    /// <summary>
    /// Scale applies to the bonus and to its upgrade alike, so both reach the unit that Key prints.
    /// </summary>
    private readonly record struct BonusLine(Func<StatBonusDef, float> Value, StatType Type, float Scale, LocalizedKey Key, FormatType Card,
        bool MayBeNegative = false);

    /// <summary>
    /// Rows are read from top to bottom, so their order is the order in which lines are put.
    /// </summary>
    private static readonly BonusLine[] BonusLines =
    [
        MorePercent(bonus => bonus.DamagePercent, StatType.Damage),
        MorePercent(bonus => bonus.HealingPercent, StatType.Healing),
        MorePercent(bonus => bonus.DefensePercent, StatType.Defense),
        MorePercent(bonus => bonus.MagicalResistancePercent, StatType.Protection),
        MorePercent(bonus => bonus.HitpointsPercent, StatType.Health),
        MorePercent(bonus => bonus.ArmorPercent, StatType.Armor),
        new(bonus => bonus.ArmorPercentOfHitpoints, StatType.ArmorPercentOfHitpoints, 100, UI_STATS_FORMAT_PLUS_PCT_MAX_HP, FormatType.Unspecified),
        MorePercent(bonus => bonus.ChargeRatePercent, StatType.ChargeRate),
        MorePoints(bonus => bonus.CriticalDamagePercent, StatType.CriticalDamagePct),
        MorePoints(bonus => bonus.CriticalHealingPercent, StatType.CriticalHealingPct),
        MorePoints(bonus => bonus.CriticalRateAbs, StatType.CriticalChanceAbs),
        MorePoints(bonus => bonus.CriticalResistancePercent, StatType.CriticalResistance),
        More(bonus => bonus.DamageAbs, StatType.DamageAbs),
        More(bonus => bonus.HealingAbs, StatType.HealingAbs),
        More(bonus => bonus.DefenseAbs, StatType.DefenseAbs),
        More(bonus => bonus.MagicalResistanceAbs, StatType.ProtectionAbs),
        More(bonus => bonus.HitpointsAbs, StatType.HealthAbs),
        More(bonus => bonus.ArmorAbs, StatType.Armor),
        More(bonus => bonus.CriticalDamageAbs, StatType.CriticalDamageAbs),
        More(bonus => bonus.CriticalHealingAbs, StatType.CriticalHealingAbs),
        new(bonus => bonus.AbilityAreaSizePercent, StatType.AreaIncrease, 100, UI_STATS_FORMAT_PCT, FormatType.Pct),
        new(bonus => bonus.SummonLevelAddAbs, StatType.SummonLevel, 1, UI_STATS_FORMAT_PLUS, FormatType.Plus, MayBeNegative: true),
        MorePercent(bonus => bonus.CriticalRatePercent, StatType.CriticalChance),
    ];

    private static BonusLine MorePercent(Func<StatBonusDef, float> value, StatType type) => new(value, type, 100, UI_STATS_FORMAT_PLUS_PCT, FormatType.PlusPct);
    /// <summary>
    /// For stats that are percentages themselves: 0.05 becomes 5 points on top, not 5 percent of
    /// what is there.
    /// </summary>
    private static BonusLine MorePoints(Func<StatBonusDef, float> value, StatType type) => new(value, type, 100, UI_STATS_FORMAT_PLUS_PP, FormatType.PlusPp);
    private static BonusLine More(Func<StatBonusDef, float> value, StatType type) => new(value, type, 1, UI_STATS_FORMAT_PLUS, FormatType.Plus);

    public static string CreateString(StatBonusDef statBonusDef) => CreateStatsOutput(statBonusDef, null).ToString();

    /// What a passive gives, and how much more after its upgrade.
    public static StatsOutputData CreateStatsOutput(StatBonusDef statBonusDef, StatBonusDef? upgradeBonus)
    {
        var list = new StatsOutputData(DataType.StatBonusDef, ": ");
        foreach (var line in BonusLines)
        {
            float value = line.Value(statBonusDef);
            // Zero is left out, and so is a number below zero unless the row allows it: a summon
            // level of -1 is shown, a damage bonus of -0.1 is not. The upgrade number is taken as
            // the increase itself, not as a new total: 0.1 with an upgrade of 0.02 gives 10 and a
            // benefit of 2.
            if (value > 0 || line.MayBeNegative && value != 0)
                list.Put(line.Type, value * line.Scale, Tenths, line.Key, upgradeBonus is null ? 0 : line.Value(upgradeBonus) * line.Scale,
                    cardFormat: line.Card);
        }
        // The first line of the power's list, at level 1, stands for the whole power; an empty
        // list adds nothing.
        foreach (var power in statBonusDef.OnCriticalHitPower)
            if (CreateStatsOutput(power, 1, 1, 1, false, false, null).StatValues.Values.FirstOrDefault() is { } first)
                list.PutText(StatType.OnCriticalHit, first.Value.GetLocalizedString());
        // A trigger without a bucket is shown with a chance of 0; 0.2 is shown as 20.
        foreach (var trigger in statBonusDef.RandomPowerTriggers)
            list.Put(StatType.RandomPowerTrigger, STS_RANDOM_POWER_TRIGGER_VALUE.CopyWithArguments(
                (trigger.RandomBucketDef?.Chance ?? 0) * 100, LocalizationGlobals.MetaGame(trigger.LocalizedName ?? "").GetLocalizedString()));
        return list;
    }
}
