namespace Game.Battle;

/// Distances in world units, and what goes with them.
public static partial class CombatMaths
{
    /// A cell of the battle's grid.
    public static readonly Vector2 GridSpaceTileSize = new(100, 140);

    public const float INFINITE_RANGE = 200000;

    /// The longer a room lasts, the further characters look.
    public static readonly float[] TARGET_DETECTION_RANGES = [1100, 1600, INFINITE_RANGE], TARGET_DETECTION_TIMESTAMPS = [4, 8, 8];

    public static bool IsWithinRange(CharacterGo attacker, CharacterGo target, float range, SlackType slack) =>
        IsWithinRange(attacker, target, range, SizeComponent.HitTest.Shape, slack);

    public static bool IsWithinRange(CharacterGo attacker, CharacterGo target, float range, SizeComponent.HitTest hitTest, SlackType slack) =>
        attacker.SizeComponent.Shape[hitTest].GetDistanceToShape(target.SizeComponent.Shape[hitTest]) <= SLACK_RANGES[slack] * range;
}
