using System.Collections.Frozen;

namespace Game.Battle;

public static partial class CombatMaths
{
    /// Distances in world units.
    public static readonly FrozenDictionary<RangeCategory, float> RANGES = new Dictionary<RangeCategory, float>
    {
        [RangeCategory.None] = 0, [RangeCategory.Close] = 40, [RangeCategory.Melee] = 80, [RangeCategory.VeryShort] = 150,
        [RangeCategory.Short] = 220, [RangeCategory.Medium] = 340, [RangeCategory.Long] = 460, [RangeCategory.Far] = 620,
        [RangeCategory.Distant] = 780, [RangeCategory.Infinity] = 2000,
    }.ToFrozenDictionary();

    /// Diameters in world units.
    public static readonly FrozenDictionary<AreaCategory, float> AREAS = new Dictionary<AreaCategory, float>
    {
        [AreaCategory.SingleTarget] = 0, [AreaCategory.ExtraTiny] = 40, [AreaCategory.Tiny] = 80, [AreaCategory.ExtraSmall] = 150,
        [AreaCategory.Small] = 250, [AreaCategory.MediumSmall] = 325, [AreaCategory.Medium] = 400, [AreaCategory.Large] = 550,
        [AreaCategory.VeryLarge] = 600, [AreaCategory.ExtraLarge] = 700, [AreaCategory.Huge] = 900, [AreaCategory.Gigantic] = 1200,
        [AreaCategory.Extreme] = 2500,
    }.ToFrozenDictionary();

    /// Opening angles of cones in degrees.
    public static readonly FrozenDictionary<SpreadCategory, float> SPREAD = new Dictionary<SpreadCategory, float>
    {
        [SpreadCategory.Line] = 0, [SpreadCategory.Slim] = 15, [SpreadCategory.Narrow] = 20, [SpreadCategory.Small] = 35,
        [SpreadCategory.Medium] = 45, [SpreadCategory.Large] = 55, [SpreadCategory.Wide] = 70, [SpreadCategory.Extreme] = 150,
    }.ToFrozenDictionary();

    /// Factors on a range.
    public static readonly FrozenDictionary<SlackType, float> SLACK_RANGES = new Dictionary<SlackType, float>
    {
        [SlackType.Entering] = 0.95f, [SlackType.Leaving] = 1, [SlackType.Chasing] = 1.25f, [SlackType.HighPriority] = 1.55f,
        [SlackType.LowPriority] = 0.5f, [SlackType.Neutral] = 1,
    }.ToFrozenDictionary();

    /// Reaches in world units. Some end just below a whole number of cells, so that the next cell is out of reach.
    public static readonly FrozenDictionary<AttackReachPreset, float> REACH_PRESETS = new Dictionary<AttackReachPreset, float>
    {
        [AttackReachPreset.ShortMelee] = 0, [AttackReachPreset.MediumMelee] = MathF.BitDecrement(105),
        [AttackReachPreset.LongMelee] = 148.49242f, [AttackReachPreset.ShortRanged] = MathF.BitDecrement(210),
        [AttackReachPreset.MediumShortRanged] = 315, [AttackReachPreset.MediumRanged] = MathF.BitDecrement(420),
        [AttackReachPreset.MediumLongRanged] = 525, [AttackReachPreset.LongRanged] = 630,
        [AttackReachPreset.VeryLongRanged] = MathF.BitDecrement(840), [AttackReachPreset.ExtremelyLongRanged] = 1050,
    }.ToFrozenDictionary();
}
