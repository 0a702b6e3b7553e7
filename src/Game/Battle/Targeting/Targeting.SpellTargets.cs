/*
 * Collects the characters that a spell hits and answers whether one character or position suits
 * it. The short FindTargetsForSpell looks up the spell's sizes and hands them to the long one,
 * which empties the caller's list, fills it by area shape, then drops exclusions, sorts, filters
 * and caps it. That order matters: the cap cuts off the tail, so the list has to be sorted and rid
 * of unfit characters first. The binary filters serve aiming instead and add the pathfinder rule,
 * which the area search leaves out.
 */
using static Game.Battle.CombatMaths;
using static Game.Battle.SizeComponent;

namespace Game.Battle;

/// Whom a spell affects.
public static partial class Targeting
{
    private const float NarrowestStrip = 50;

    /// <summary>
    /// A spell without OnlyOnHeroPathfinder accepts every position and does not read the player.
    /// Otherwise the cell is tested for validity before its island is looked up, and the island has
    /// to be the player's main one.
    /// </summary>
    public static bool DoesPositionFulfilSpellBinaryAimFilter(Vector2 pos, SpellDef spell, PlayerGo player)
    {
        if (!spell.OnlyOnHeroPathfinder) return true;
        var (map, cell) = (player.LevelScene.LevelGo.PathFinder, LevelGo.ToPathFinderTile(pos));
        return map.IsValidCoordinate(cell) && map.IslandId(cell) == player.MainPathfinderIsland;
    }

    public static bool DoesTargetFulfilSpellBinaryAimAssist(CharacterGo target, SpellDef spell, int sourceAltitude, AimAssistDef aimAssist, PlayerGo player) =>
        DoesTargetFulfilBinaryAimAssist(null, sourceAltitude, target, aimAssist) && DoesPositionFulfilSpellBinaryAimFilter(target.Position, spell, player);

    public static bool TargetPassesSpellFilter(SpellDef spell, CharacterGo? target, CharacterGo? source, PlayerGo? player, bool checkPathfinderRequirement)
    {
        // The && binds tighter than ||, so each exclusion counts by itself: a target that doesn't
        // exist, the source itself, or a building, the last two unless the spell allows them.
        if (!target.Exists() || !spell.CanTargetSelf && target == source || !spell.CanTargetBuildings && target.ArcheType == ArcheType.Building) return false;
        return IsHurtEnough(target, spell.BelowHealthFraction) &&
            (!checkPathfinderRequirement || player is null || DoesPositionFulfilSpellBinaryAimFilter(target.Position, spell, player));
    }

    public static TargetFilterDef GetTargetFilterForSpell(SpellDef spell) => new()
    {
        TeamFilter = spell.TeamFilter,
        AffectsSelf = spell.CanTargetSelf,
        AffectsBuildings = spell.CanTargetBuildings,
        BelowHealthFraction = spell.BelowHealthFraction,
        MinRelativeAltitude = spell.MinRelativeAltitude,
        MaxRelativeAltitude = spell.MaxRelativeAltitude,
    };

    /// <summary>
    /// The range category gives the width and the spread gives the angle. Height is 0, so a Rect
    /// searched this way is not shifted forward.
    /// </summary>
    public static void FindTargetsForSpell(
        ref List<CharacterGo> targets, CharacterGo? source, SpellDef spell, Vector2 position, Vector2 direction, int altitude, ILevelScene levelScene,
        TeamId teamId, HitTest hitTest = HitTest.Shape) =>
        FindTargetsForSpell(
            ref targets, source, spell, position, direction, altitude, AREAS[spell.RangeFilter], 0, SPREAD[spell.AreaSpread], levelScene, teamId,
            hitTest, null);

    /// In the spell's order, and no more than it takes.
    public static void FindTargetsForSpell(
        ref List<CharacterGo> targets, CharacterGo? source, SpellDef spell, Vector2 position, Vector2 direction, int altitude, float width, float height,
        float angle, ILevelScene levelScene, TeamId teamId, HitTest hitTest, ICollection<CharacterGo>? charsToExclude)
    {
        // The list is the caller's and is reused, so whatever it held is lost. A shape without a
        // case below leaves it empty.
        targets.Clear();
        var teams = levelScene.GameMode.GetTeamMaskFromFilter(teamId, spell.TeamFilter);
        switch (spell.AreaShape)
        {
            // The guard covers both shapes, and SingleTarget falls through to the next case. Width
            // is a diameter here: 300 searches a radius of 150.
            case AreaShape.Circle or AreaShape.Path when spell.RangeFilter != AreaCategory.SingleTarget:
                GetAllCharactersInArea(levelScene, position, width / 2, altitude, teams, targets, spell.MinRelativeAltitude,
                    spell.MaxRelativeAltitude, hitTest);
                break;
            case AreaShape.Circle or AreaShape.Path:
                if (GetCharacterAtPoint(levelScene, position, teams, hitTest) is { } there) targets.Add(there);
                break;
            case AreaShape.Rect:
                // The start is moved along the direction by height: from (0, 0) facing (1, 0) with
                // height 100, the search gets (100, 0).
                GetCharactersOnLine(levelScene, position + direction * height, direction, width, height, teams, targets, hitTest);
                break;
            case AreaShape.Cone or AreaShape.Line when spell.Moving is not null:
                GetCharactersOnLine(levelScene, position, direction, MathF.Max(width, NarrowestStrip), height, teams, targets, hitTest);
                break;
            case AreaShape.Cone or AreaShape.Line:
                GetAllCharactersInCone(levelScene, position, direction, angle, width, targets, teams);
                GetCharactersOnLine(levelScene, position, direction, NarrowestStrip, NarrowestStrip, teams, targets, hitTest);
                break;
        }
        TakeForSpell(spell, position, targets, charsToExclude);
        // Runs backwards so that a removal doesn't shift entries still to be checked. The
        // pathfinder rule is switched off, hence no player.
        for (int i = targets.Count - 1; i >= 0; i--)
            if (!TargetPassesSpellFilter(spell, targets[i], source, null, false)) targets.RemoveAt(i);
        CapTargets(spell, targets);
    }

    private static void TakeForSpell(SpellDef spell, Vector2 center, List<CharacterGo> targets, ICollection<CharacterGo>? exclusions)
    {
        if (exclusions is not null)
            for (int i = targets.Count - 1; i >= 0; i--)
                if (exclusions.Contains(targets[i])) targets.RemoveAt(i);
        SortTargetList(targets, new TargetSortingData(center, Vector2.Zero), spell.TargetFilter);
    }

    private static void CapTargets(SpellDef spell, List<CharacterGo> targets)
    {
        // With five targets and a cap of 3, the entries at 3 and 4 go. A cap of 0 empties the
        // list.
        if (targets.Count > spell.TargetCap) targets.RemoveRange(spell.TargetCap, targets.Count - spell.TargetCap);
    }
}
