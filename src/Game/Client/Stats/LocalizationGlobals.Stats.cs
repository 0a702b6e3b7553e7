/*
 * Maps the values that stat lists and battle texts deal in to localized labels: stat types, area
 * sizes, attack types and side effects. The first three come from dictionaries filled once when
 * the class is initialised, while a side effect's key is made on each call from the text in its
 * SideEffectKind entry. The GetLocalizedKey overloads share one rule: a value without an entry
 * yields EMPTY and does not throw. The stat builders use them for the words they put beside or in
 * place of numbers, such as the damage type or the size of a circle.
 */
using Game.Battle;
using static Game.Battle.CombatMaths;
using static Game.Floor.LocalizationEntries;
using static Game.Client.StatsOutputTools.StatsOutputData;

namespace Game.Floor;

/// What stat lists and the battle's floating texts say.
public static partial class LocalizationGlobals
{
    /// <summary>
    /// Several types share a label on purpose of display: Damage, DamageAbs and
    /// DamagePercentageOfHitpoints all read STS_DAMAGE, so a label cannot be mapped back to one
    /// type. Entries are set through the indexer, so a key written twice would silently keep the
    /// later label, where Add would throw. A new StatType without an entry here shows up with an
    /// empty label and no error.
    /// </summary>
    private static readonly Dictionary<StatType, LocalizedKey> StatsTypeToLocalizedKeysMap = new()
    {
        [StatType.None] = STS_NO_STAT,
        [StatType.Level] = STS_LEVEL,
        [StatType.SummonLevel] = STS_LEVEL,
        [StatType.Health] = STS_HEALTH,
        [StatType.HealthAbs] = STS_HEALTH,
        [StatType.Damage] = STS_DAMAGE,
        [StatType.DamagePercentageOfHitpoints] = STS_DAMAGE,
        [StatType.DamageAbs] = STS_DAMAGE,
        [StatType.DamageType] = STS_DAMAGE_TYPE,
        [StatType.Protection] = STS_PROTECTION,
        [StatType.ProtectionAbs] = STS_PROTECTION,
        [StatType.Defense] = STS_DEFENSE,
        [StatType.DefenseAbs] = STS_DEFENSE,
        [StatType.Targets] = STS_TARGETS,
        [StatType.Target] = STS_TARGET,
        [StatType.Radius] = STS_RADIUS,
        [StatType.Angle] = STS_ANGLE,
        [StatType.Shots] = STS_SHOTS,
        [StatType.Jumps] = STS_JUMPS,
        [StatType.Dps] = STS_DAMAGE_PER_SECOND,
        [StatType.Hps] = STS_HEALTH_PER_SECOND,
        [StatType.Duration] = STS_DURATION,
        [StatType.SummonCount] = STS_SUMMON_COUNT,
        [StatType.SummonDuration] = STS_SUMMON_DURATION,
        [StatType.DamagePerHit] = STS_DAMAGE_PER_HIT,
        [StatType.CriticalDamage] = STS_CRITICAL_DAMAGE,
        [StatType.CriticalDamagePct] = STS_CRITICAL_DAMAGE,
        [StatType.CriticalDamageAbs] = STS_CRITICAL_DAMAGE,
        [StatType.CriticalHealing] = STS_CRITICAL_HEALING,
        [StatType.CriticalHealingPct] = STS_CRITICAL_HEALING,
        [StatType.CriticalHealingAbs] = STS_CRITICAL_HEALING,
        [StatType.Healing] = STS_HEALING,
        [StatType.HealingPercentageOfHitpoints] = STS_HEALING,
        [StatType.HealingAbs] = STS_HEALING,
        [StatType.MaxHealing] = STS_MAX_HEALING,
        [StatType.CriticalChance] = STS_CRITICAL_CHANCE,
        [StatType.CriticalChanceAbs] = STS_CRITICAL_CHANCE,
        [StatType.SideEffect] = STS_SIDE_EFFECT,
        [StatType.SideEffectMinTime] = STS_SIDE_EFFECT_MIN_TIME,
        [StatType.ChargeGain] = STS_CHARGE_GAIN,
        [StatType.ChargeGainPerSecond] = STS_CHARGE_GAIN_PER_SECOND,
        [StatType.AttackSpeed] = STS_ATTACK_SPEED,
        [StatType.Title] = STS_TITLE,
        [StatType.CriticalResistance] = STS_CRITICAL_HIT_RESIST,
        [StatType.AreaIncrease] = STS_AREA_INCREASE,
        [StatType.ChargeRate] = STS_CHARGE_RATE,
        [StatType.ChargeTime] = STS_CHARGE_TIME,
        [StatType.OnCriticalHit] = STS_ON_CRITICAL_HIT,
        [StatType.RandomPowerTrigger] = STS_RANDOM_POWER_TRIGGER,
        [StatType.KnockBackDist] = STS_KNOCK_BACK,
        [StatType.Armor] = STS_ARMOR,
        [StatType.ArmorPercentOfHitpoints] = STS_ARMOR,
    };

    /// <summary>
    /// The categories come from comparing a size with the thresholds in AREAS, so a category that
    /// can be reached there needs a word here. The strings are lookup keys, not display text, and
    /// must match the localization data exactly.
    /// </summary>
    private static readonly Dictionary<AreaCategory, LocalizedKey> AreaCategoryToLocalizedKeyMap = new()
    {
        [AreaCategory.SingleTarget] = MetaGame("sts:radius_single_target"),
        [AreaCategory.ExtraTiny] = MetaGame("sts:radius_extra_tiny"),
        [AreaCategory.Tiny] = MetaGame("sts:radius_tiny"),
        [AreaCategory.ExtraSmall] = MetaGame("sts:radius_extra_small"),
        [AreaCategory.Small] = MetaGame("sts:radius_small"),
        [AreaCategory.MediumSmall] = MetaGame("sts:radius_medium_small"),
        [AreaCategory.Medium] = MetaGame("sts:radius_medium"),
        [AreaCategory.Large] = MetaGame("sts:radius_large"),
        [AreaCategory.VeryLarge] = MetaGame("sts:radius_very_large"),
        [AreaCategory.ExtraLarge] = MetaGame("sts:radius_extra_large"),
        [AreaCategory.Huge] = MetaGame("sts:radius_huge"),
        [AreaCategory.Gigantic] = MetaGame("sts:radius_gigantic"),
        [AreaCategory.Extreme] = MetaGame("sts:radius_extreme"),
    };

    /// <summary>
    /// Read when a list names its damage type; an attack type missing here would leave that entry
    /// blank.
    /// </summary>
    private static readonly Dictionary<AttackType, LocalizedKey> AttackTypeToLocalizedKeyMap = new()
    {
        [AttackType.Normal] = MetaGame("misc:attack_normal"),
        [AttackType.Magical] = MetaGame("misc:attack_magical"),
        [AttackType.Psychic] = MetaGame("misc:attack_psychic"),
    };

    /// <summary>
    /// EMPTY is passed as the default because a plain GetValueOrDefault would return null for a
    /// missing key, and callers expect a LocalizedKey they can use.
    /// </summary>
    public static LocalizedKey GetLocalizedKey(StatType statType) => StatsTypeToLocalizedKeysMap.GetValueOrDefault(statType, EMPTY);
    /// <summary>
    /// For circles, the builder of area stats passes in the category it found for the diameter, so
    /// the radius entry shows a word and not a number.
    /// </summary>
    public static LocalizedKey GetLocalizedKey(AreaCategory areaCategory) => AreaCategoryToLocalizedKeyMap.GetValueOrDefault(areaCategory, EMPTY);
    /// <summary>
    /// Beams and transformations ask for this only after they have found damage above 0.
    /// </summary>
    public static LocalizedKey GetLocalizedKey(AttackType attackType) => AttackTypeToLocalizedKeyMap.GetValueOrDefault(attackType, EMPTY);

    /// Of one side effect; several at once have no name.
    public static LocalizedKey GetLocalizedKey(SideEffectId sideEffect) =>
        SideEffectKind.All.GetValueOrDefault(sideEffect) is { } known ? MetaGame(known.Text) : EMPTY;
}
