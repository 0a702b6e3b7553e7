/*
 * Chooses the point where one summon of a request appears. PickPosition works out a wished point
 * from the formation, shifts and corrects it if asked, then tests it against the request's
 * restriction and falls back if it fails. The tests read the level's pathfinder through the scene,
 * while GetSummonPosition is geometry alone and needs no scene.
 */
namespace Game.Battle;

/// Where summons appear.
public sealed partial class Summons
{
    /// The first that is allowed of the formation's place, its middle and the parent's place.
    private Vector2 PickPosition(CharacterGo? parent, CharacterGo? credited, SummonParams sp, int index)
    {
        // A formation in the override for this index wins over the common one.
        var formation = sp.OverrideOf(index)?.Formation ?? sp.formation;
        var pos = formation is null ? sp.pos : GetSummonPosition(formation, sp.pos, sp.dir, index, sp.count);
        if (credited is not null && sp.applySpawnCharacterOffsetDef) pos = credited.SummonComponent.GetSummonCharacterOffsetPosition(pos);
        if (sp.correctPosition) _scene.LevelGo.CorrectPositionPoor(pos, out pos);

        if (SummonPositionIsValid(pos, parent, sp.positionRestriction)) return pos;
        // The middle is tried as given, without offset or correction. The parent's place is the
        // last resort and goes untested; without a parent the middle is used even though it
        // failed.
        return SummonPositionIsValid(sp.pos, parent, sp.positionRestriction) ? sp.pos : parent?.Position ?? sp.pos;
    }

    public static Vector2 GetSummonPosition(SpawnFormationDef def, Vector2 pos, Vector2 dir, int idx, int numToSpawn)
    {
        var area = def.Shape?.Convert() ?? CatchArea.None;
        // Four on a perimeter get the fractions 0.125, 0.375, 0.625 and 0.875; three on a centre
        // line get 0, 0.5 and 1. One alone is handled apart, as on the line it would divide zero
        // by zero.
        return def.Distribution switch
        {
            SpawnFormationDef.ShapeDistribution.EvenlyOnPerimeter =>
                area.GetFractionalPositionOnPerimeter(numToSpawn == 1 ? 0 : (idx + 0.5f) / numToSpawn, pos, dir),
            SpawnFormationDef.ShapeDistribution.RandomlyOnPerimeter => area.GetRandomPositionOnPerimeter(pos, dir),
            SpawnFormationDef.ShapeDistribution.EvenlyOnCenterLine =>
                area.GetFractionalPositionOnCenterLine(numToSpawn == 1 ? 0.5f : idx / (numToSpawn - 1f), pos, dir),
            SpawnFormationDef.ShapeDistribution.RandomlyOnCenterLine => area.GetRandomPositionOnCenterLine(pos, dir),
            SpawnFormationDef.ShapeDistribution.RandomlyInArea => area.GetRandomPositionInArea(pos, dir),
            _ => pos,
        };
    }

    /// <summary>
    /// Without a summoner there is no island to compare with, so OnSamePathFinderIsland fails.
    /// </summary>
    private bool SummonPositionIsValid(Vector2 pos, CharacterGo? summoner, SummonDef.PositionRestriction restrictions) => restrictions switch
    {
        SummonDef.PositionRestriction.None => true,
        SummonDef.PositionRestriction.OnlyOnValidPathFinder => SummonPositionIsValidPathfinder(pos, _scene.LevelGo, true),
        SummonDef.PositionRestriction.OnSamePathFinderIsland => summoner is not null && SummonPositionIsOnSamePathFinderIsland(pos, summoner, _scene.LevelGo),
        _ => throw new ArgumentOutOfRangeException(nameof(restrictions), restrictions, null),
    };

    private static bool SummonPositionIsValidPathfinder(Vector2 pos, LevelGo level, bool ignoreStamped)
    {
        var (pathfinder, tile) = (level.PathFinder, LevelGo.ToPathFinderTile(pos));
        // The coordinate is checked first, so the other lookups only see tiles on the map.
        return pathfinder.IsValidCoordinate(tile) && !pathfinder.IsBlocked(tile) && (ignoreStamped || !pathfinder.IsCellStamped(tile));
    }

    private static bool SummonPositionIsOnSamePathFinderIsland(Vector2 pos, CharacterGo character, LevelGo level)
    {
        int island = level.PathFinder.IslandId_Safe(LevelGo.ToPathFinderTile(pos));
        // Two places that both have no island (-1) don't count as the same one.
        return island != -1 && island == level.PathFinder.IslandId_Safe(LevelGo.ToPathFinderTile(character.Position));
    }

    /// So that several don't stand in one point.
    private static void Scatter(CharacterGo summon)
    {
        var shape = CharacterShape.Of(summon);
        summon.SetInitialPosition(shape.Position + (Vector2)Dice.OnUnitSphere * shape.EnclosingCircleRadius());
    }
}
