/*
 * Holds distances, layer names and formulas that combat code shares: stat scaling, level
 * modification, range tests and a damage formula written out as text. Stats are scaled by
 * LevelFactor. Range tests measure from a point to the rim of a character's shape, widened or
 * narrowed by a slack factor. Both message types for enemy level changes end in ModifyLevel, so
 * the rounding rule stands in one place.
 */
using System.Globalization;
using static Game.Battle.Combat;

namespace Game.Battle;

public static partial class CombatMaths
{
    public const float GridSpaceTileSizeMin = 100, GridSpaceTileSizeAvg = 120, GridSpaceTileSizeMax = 140;
    public const float TOUCH_RADIUS = 30, COMBAT_STANCE_RANGE = 600, DEFAULT_AREA_SIZE = 80;
    public const float TARGET_SELECTION_RANGE = 100, TARGET_SELECTION_WIDTH = 200, TARGET_VERIFICATION_RANGE = 1000;
    public const float STRAY_FROM_HOLD_POSITION_DISTANCE = 800;
    /// <summary>
    /// Strong and weak are reciprocals, as are enhanced and diminished, so a pair cancels out: 1.3
    /// * (1 / 1.3) = 1. Changing one value means changing its partner too.
    /// </summary>
    public const float ElementalStrongPresencePct = 1.3f, ElementalEnhancedPresencePct = 1.15f,
        ElementalDiminishedPresencePct = 1 / 1.15f, ElementalWeakPresencePct = 1 / 1.3f;
    public const int ElementalEnhancementStrong = 3, ElementalEnhancementSuperior = 6;
    public const string RENDERING_LAYER_DEATH = "Dead Characters", RENDERING_LAYER_CHARACTER = "Characters", RENDERING_LAYER_JUMP = "Jump Characters";

    public static void DebugDrawAreas(Vector2 center)
    {
        // The table holds diameters, hence the halving for a circle drawn by its radius.
        foreach (float diameter in AREAS.Values) DebugTools.DrawCircle(center, diameter / 2, Color.White);
    }

    public static void DebugDrawRanges(Vector2 center) { }

    public static float GetNonScaledStat(float value, float level) => value;

    public static TeamId GetAlliedEnemyTeam(TeamId playerTeam) => ExpandToTrueTeam(playerTeam) & TeamId.AllEnemies;

    public static TeamId FirstValidTeam(TeamId[] teams) => teams.Length > 0 ? teams[0] : TeamId.None;

    public static string CalculateAndGetDamageString(CharacterGo? source, float sourceLevel, float sourceStarRank, CharacterGo target, PowerDef power,
        bool isCriticalAttack, float globalAttackScale)
    {
        float attack = source?.CalculateAttack(power, sourceLevel, sourceStarRank, PowerTags.None) ?? CalculateScaledDamage(power, sourceLevel, 1);
        // The critical bonus comes on top of the full attack: 0.5 turns 200 into 300.
        if (isCriticalAttack) attack *= 1 + power.CriticalDamage;
        // Defense is written as a term, not worked out, so a reader can follow the sum. Attack
        // 200, defense 500 and scale 1 give =200*1000 / (1000 + 3 * 500)*1, which comes to 80. A
        // power that ignores defense gets the neutral factor 1.0.
        string defense = power.RespectDefense ? string.Format(CultureInfo.InvariantCulture, "1000 / (1000 + 3 * {0})", target.CalculateDefense(false)) : "1.0";
        return string.Format(CultureInfo.InvariantCulture, "={0}*{1}*{2}", attack, defense, globalAttackScale);
    }

    public partial record struct AttackReach
    {
        public static AttackReach Invalid => new(AttackReachType.Invalid, -1);
    }

    public static bool IsWithinRange(CharacterGo character, Vector2 point, float range, SlackType slack) =>
        IsWithinRange(character, point, range, SizeComponent.HitTest.Shape, slack);

    /// <summary>
    /// Measuring to the rim brings a large character into range sooner than a small one at the same
    /// place. A slack factor of 1.1 stretches a range of 600 to 660, and a distance of exactly that
    /// still counts.
    /// </summary>
    public static bool IsWithinRange(CharacterGo character, Vector2 point, float range, SizeComponent.HitTest hitTest, SlackType slack) =>
        character.SizeComponent.Shape[hitTest].GetDistanceToRim(point) <= SLACK_RANGES[slack] * range;

    /// <summary>
    /// Rounding down comes after scaling: 15 at a factor of 1.5 is 22.5, or 22 with floor set.
    /// </summary>
    public static float CalculateScaledStat(float baseStat, bool floor, float level, float starRank) =>
        floor ? MathF.Floor(baseStat * LevelFactor(level)) : baseStat * LevelFactor(level);

    public static int CalculateScaledStat(int statValue, float level, float starRank) => (int)(statValue * LevelFactor(level));

    /// <summary>
    /// Without a modification the base level passes through untouched, fraction included.
    /// </summary>
    public static float ModifyCharacterLevel(float baseLevel, Proto.SimpleEnemyLevelModification? modification) =>
        modification is null ? baseLevel : ModifyLevel(baseLevel, modification.Add, modification.FractionalAdd, modification.Multiply);

    public static float ModifyCharacterLevel(float baseLevel, Proto.EnemyLevelModification? modification) =>
        modification is null ? baseLevel : ModifyLevel(baseLevel, modification.Add, modification.FractionalAdd, modification.Multiply);

    /// <summary>
    /// The cast cuts the product before anything is added, so a fraction in the result can come
    /// only from fractionalAdd. Base 10.5 times 1.5 is 15.75, cut to 15; adding 2 and 0.25 gives
    /// 17.25. A multiplier of 0, which is what an unset number in a message reads as, counts as 1.
    /// </summary>
    private static float ModifyLevel(float baseLevel, int add, float fractionalAdd, float multiply) =>
        add + (int)((multiply > 0 ? multiply : 1) * baseLevel) + fractionalAdd;
}
