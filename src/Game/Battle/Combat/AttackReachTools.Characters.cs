/*
 * Tests reach from a cell that the attacker need not stand on yet, which lets a caller compare
 * places before moving. The overloads narrow down from the character to its attack, then to
 * filters and area, and end in one test that fills the shared reach list and checks each entry.
 * Soft reaches are measured in tiles between the edges of the shapes, hard ones in world units
 * between their centres. The rectangle around a target limits which cells are worth testing.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Says whether one character could hit another from where it stands. Asked for many cells in a step.
public static partial class AttackReachTools
{
    private static readonly bool CHECK_SOFT_REACH_SEPARATELY_IN_X_AND_Y = false, CHECK_HARD_REACH_SEPARATELY_IN_X_AND_Y = true;
    private const float HardReachSlack = 80;        // world units

    public static bool IsWithinAttackReach(CharacterGo attacker, CharacterGo target, bool overlappingIsInReach) =>
        IsWithinAttackReach(attacker, attacker.GridSpacePosition, target, overlappingIsInReach);

    public static bool IsWithinAttackReach(CharacterGo attacker, Vector2Int attackerAtPosition, CharacterGo target, bool overlappingIsInReach)
    {
        // The variation's attack is preferred, with the regular one where its id leads to no
        // action. Without an attack nothing is in reach.
        var attack = attacker.GetCurVariation() is { } variation
            ? attacker.Def.GetAction(variation.RegularAttackId) ?? attacker.RegularAttack : attacker.RegularAttack;
        return attack is not null && IsWithinAttackReach(attacker, attackerAtPosition, attack, false, target, overlappingIsInReach);
    }

    public static bool IsWithinAttackReach(CharacterGo attacker, Vector2Int attackerAtPosition, AbilityDef attackerAbility, bool isSpecial, CharacterGo target,
        bool overlappingIsInReach) =>
        IsWithinAttackReach(attacker, attackerAtPosition, attackerAbility.AimFilters, attacker.GetModifiedAbilityCatchAreaForAiming(attackerAbility, isSpecial),
            target, overlappingIsInReach);

    public static bool IsWithinAttackReach(CharacterGo attacker, Vector2Int attackerAtPosition, AimFilterDef? abilityAimFilters, CatchArea abilityCatchArea,
        CharacterGo target, bool overlappingIsInReach)
    {
        var attackerShape = new LocatedGridShape(attackerAtPosition, attacker.GridSpaceShape);
        var targetShape = target.LocatedGridSpaceShape;
        var gap = GridSpaceTools.GetMinVectorDistanceBetweenShapes(attackerShape, targetShape);
        // Shapes with no gap are in reach whatever the attack. A negative X marks an overlap; if
        // the caller doesn't let that count, the usual checks decide.
        if (gap == Vector2Int.Zero || gap.X < 0 && overlappingIsInReach) return true;

        // The list is static and refilled by other methods here, so nothing called in the loop
        // below may calculate reaches.
        CalculateAttackReach(attacker.Def, abilityAimFilters, abilityCatchArea, _reusableReachList, attacker.GetCurVariation());
        // All reaches must hold, so one failure decides; an empty list passes.
        foreach (var reach in _reusableReachList)
        {
            if (reach.Type == AttackReachType.Soft && !IsWithinSoftReach(gap, reach.ReachDistance)) return false;
            if (reach.Type == AttackReachType.Hard && !IsWithinHardReach(attacker, attackerShape, target, targetShape, reach.ReachDistance)) return false;
        }
        return true;
    }

    private static bool IsWithinSoftReach(Vector2Int gap, float distance)
    {
        var reach = new Vector2(distance, distance) / GridSpaceTileSize;
        // The larger number of tiles counts for both axes, which makes the limit a circle in
        // tiles.
        if (!CHECK_SOFT_REACH_SEPARATELY_IN_X_AND_Y) reach.X = reach.Y = MathF.Max(reach.X, reach.Y);
        // With a reach of 5 tiles a gap of 3 and 3 gives 0.72 and is inside, while 4 and 4 gives
        // 1.28 and is outside.
        return Share(gap.X, reach.X) + Share(gap.Y, reach.Y) <= 1;

        // A gap of 0 is answered first, as with a reach of 0 it would give NaN and fail the
        // comparison.
        static float Share(int gap, float reach) => gap == 0 ? 0 : gap / reach * (gap / reach);
    }

    private static bool IsWithinHardReach(CharacterGo attacker, LocatedGridShape attackerShape, CharacterGo target, LocatedGridShape targetShape, float reach)
    {
        var cells = GridSpaceTools.GetGridSpaceCenter(targetShape) - GridSpaceTools.GetGridSpaceCenter(attackerShape);
        var way = CHECK_HARD_REACH_SEPARATELY_IN_X_AND_Y ? cells * GridSpaceTileSize : cells * GridSpaceTileSize.Y;
        // Centres 500 apart with radii of 60 and 40 need a reach of 500 + 80 - 100 = 480. The
        // slack makes the test stricter.
        return way.Length + HardReachSlack - target.SizeComponent.GetCharacterAreaRadius() - attacker.SizeComponent.GetCharacterAreaRadius() <= reach;
    }

    /// The shorter first, and those without a reach last.
    public static int CompareReaches(float reach1, float reach2) =>
        reach1 < 0 || reach2 < 0 ? (reach1 < 0).CompareTo(reach2 < 0) : reach1.CompareTo(reach2);

    /// <summary>
    /// Characters without a reach give -1 and so sort last. Both values are worked out anew at each
    /// comparison.
    /// </summary>
    public static int CompareReaches(CharacterGo character1, CharacterGo character2) => CompareReaches(
        CalculateMaxEffectiveAttackReachValue(character1.Def, character1.GetCurVariation()),
        CalculateMaxEffectiveAttackReachValue(character2.Def, character2.GetCurVariation()));

    /// Every cell from which the attacker might reach the target lies in it.
    public static RectInt GetReachLimitedRectAroundTarget(LocatedGridShape attackerShape, LocatedGridShape target, float reach, AttackReachType reachType,
        Proto.RoomLayout? roomLayout)
    {
        int x = LevelGo.ToGridSpaceTileX(reach), y = LevelGo.ToGridSpaceTileY(reach), width = attackerShape.GridShape!.Width,
            height = attackerShape.GridShape.Height;
        // The borders follow the same switches as the reach checks, so a changed switch takes
        // effect in both.
        var (borderX, borderY) = reachType switch
        {
            AttackReachType.Soft => (x, CHECK_SOFT_REACH_SEPARATELY_IN_X_AND_Y ? y : x),
            AttackReachType.Hard => (CHECK_HARD_REACH_SEPARATELY_IN_X_AND_Y ? x : y, y),
            _ => (Math.Max(x, y), Math.Max(x, y)),
        };
        // The cells are places for the attacker's lowest corner, hence its own size is added on
        // the low side only. With XMin 10, width 2 and border 3 the first column is 5.
        var min = new Vector2Int(target.XMin - width - borderX, target.YMin - height - borderY);
        var max = new Vector2Int(target.XMax + borderX, target.YMax + borderY);
        if (roomLayout is not null)
        {
            // The last cell at which the attacker's shape still fits into the room: width 2 in a
            // room of 20 gives 18.
            var last = new Vector2Int(roomLayout.GridSpaceWidth - width, roomLayout.GridSpaceHeight - height);
            (min, max) = (MathTools.Clamp(min, Vector2Int.Zero, last), MathTools.Clamp(max, Vector2Int.Zero, last));
        }
        // Both corners belong to the rectangle, so columns 5 to 14 make a width of 10.
        return new RectInt(min, max - min + Vector2Int.One);
    }
}
