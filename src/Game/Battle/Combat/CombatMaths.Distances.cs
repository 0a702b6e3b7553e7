namespace Game.Battle;

/// Distances in world units, and what goes with them.
public static partial class CombatMaths
{
    /// A cell of the battle's grid.
    public static readonly Vector2 GridSpaceTileSize = new(100, 140);
    public const float GridSpaceTileSizeMin = 100, GridSpaceTileSizeAvg = 120, GridSpaceTileSizeMax = 140;

    public const float TOUCH_RADIUS = 30, COMBAT_STANCE_RANGE = 600, DEFAULT_AREA_SIZE = 80, INFINITE_RANGE = 200000;
    public const float TARGET_SELECTION_RANGE = 100, TARGET_SELECTION_WIDTH = 200, TARGET_VERIFICATION_RANGE = 1000;
    public const float STRAY_FROM_HOLD_POSITION_DISTANCE = 800;

    /// The longer a room lasts, the further characters look.
    public static readonly float[] TARGET_DETECTION_RANGES = [1100, 1600, INFINITE_RANGE], TARGET_DETECTION_TIMESTAMPS = [4, 8, 8];

    public const float ElementalStrongPresencePct = 1.3f, ElementalEnhancedPresencePct = 1.15f,
        ElementalDiminishedPresencePct = 1 / 1.15f, ElementalWeakPresencePct = 1 / 1.3f;
    public const int ElementalEnhancementStrong = 3, ElementalEnhancementSuperior = 6;

    public const string RENDERING_LAYER_DEATH = "Dead Characters", RENDERING_LAYER_CHARACTER = "Characters", RENDERING_LAYER_JUMP = "Jump Characters";

    public static bool IsWithinRange(CharacterGo attacker, CharacterGo target, float range, SlackType slack) =>
        IsWithinRange(attacker, target, range, SizeComponent.HitTest.Shape, slack);

    public static bool IsWithinRange(CharacterGo attacker, CharacterGo target, float range, SizeComponent.HitTest hitTest, SlackType slack) =>
        attacker.SizeComponent.Shape[hitTest].GetDistanceToShape(target.SizeComponent.Shape[hitTest]) <= SLACK_RANGES[slack] * range;

    public static bool IsWithinRange(CharacterGo character, Vector2 point, float range, SlackType slack) =>
        IsWithinRange(character, point, range, SizeComponent.HitTest.Shape, slack);

    public static bool IsWithinRange(CharacterGo character, Vector2 point, float range, SizeComponent.HitTest hitTest, SlackType slack) =>
        character.SizeComponent.Shape[hitTest].GetDistanceToRim(point) <= SLACK_RANGES[slack] * range;
}
