/*
 * Follows straight lines through the level's pathfinder grid and decides whether a point may be
 * aimed at. TraceCollision clips its line to the world, lets PathFinder trace it between tiles and
 * turns the reached tile back into a world position. ValidateAimPathRestrictions picks the check
 * for a restriction: none, a usable target tile, or a target on the source's island. A blocked
 * tile still passes where it is stamped and the caller ignores stamps.
 */
using static Game.Battle.AimFilterDef;

namespace Game.Battle;

public static partial class Targeting
{
    private const float WorldBorder = 5;        // world units

    public static bool TraceCollision(CharacterGo source, Vector2 targetPos, bool ignoreStampedCollision, out Vector2 result) =>
        TraceCollision(source, source.Position, targetPos, ignoreStampedCollision, out result);

    /// Returns whether something was in the way, and how far it is free.
    public static bool TraceCollision(CharacterGo source, Vector2 sourcePos, Vector2 targetPos, bool ignoreStampedCollision, out Vector2 result)
    {
        var (start, end) = (sourcePos, targetPos);
        bool inside = ClipToWorld(source.LevelGo, ref start, ref end);

        Vector2Int startCell = LevelGo.ToPathFinderTile(start), endCell = LevelGo.ToPathFinderTile(end);
        source.LevelGo.PathFinder.TraceLine(startCell, endCell, true, out var reached, ignoreStampedCollision);
        // Carries the end's offset within its tile over to the reached tile. An end 0.3 right of
        // its tile's point gives a result 0.3 right of the reached tile's point, so a free line
        // gives back the clipped end.
        result = LevelGo.FromPathFinderTile(reached) - (LevelGo.FromPathFinderTile(endCell) - end);
        // An end outside the border counts as something in the way, even if the clipped line is
        // free.
        return !inside || reached != endCell;
    }

    /// Returns whether both ends are inside anyway.
    private static bool ClipToWorld(LevelGo level, ref Vector2 start, ref Vector2 end)
    {
        var world = level.Collision;
        // World bounds from 0 to 100 give a rectangle from 5 to 95, hence the doubled border in
        // the size.
        var bounds = new Rect(
            world.WorldBoundsXMin + WorldBorder, world.WorldBoundsYMin + WorldBorder,
            world.WorldBoundsXMax - world.WorldBoundsXMin - 2 * WorldBorder, world.WorldBoundsYMax - world.WorldBoundsYMin - 2 * WorldBorder);
        var kind = GeomTools.LineSegmentRectangleIntersection(start, end, bounds, out int crossings, out var first, out var second);

        if (crossings >= 2)
        {
            // The crossing nearer to the old start becomes the new start, or the trace would run
            // backwards.
            if (MathTools.DistanceSq(start, second) < MathTools.DistanceSq(start, first)) (first, second) = (second, first);
            (start, end) = (first, second);
        }
        else if (crossings == 1 && kind == LineSegmentRectCollisionType.StartsInsideEndsOutside) end = first;
        else if (crossings == 1) start = first;
        return kind == LineSegmentRectCollisionType.StartsEndsInside;
    }

    public static bool ValidateAimPathRestrictions(LevelGo levelGo, Vector2 sourcePosition, Vector2 targetPosition, AimPathRestrictions restrictions,
        bool ignoreStamped) => restrictions switch
    {
        AimPathRestrictions.None => true,
        AimPathRestrictions.NotOnCollision => IsPositionValid(levelGo, targetPosition, ignoreStamped),
        AimPathRestrictions.OnSamePathfinder => ValidateOnSamePathfinder(levelGo, sourcePosition, targetPosition, ignoreStamped),
        _ => throw new ArgumentOutOfRangeException(nameof(restrictions), restrictions, null),
    };

    public static bool IsPositionValid(LevelGo levelGo, Vector2 targetPos, bool ignoreStamped)
    {
        var (map, cell) = (levelGo.PathFinder, LevelGo.ToPathFinderTile(targetPos));
        // The coordinate is tested first, so that the map is not asked about a tile it does not
        // have.
        return map.IsValidCoordinate(cell) && (!map.IsBlocked(cell) || ignoreStamped && map.IsCellStamped(cell));
    }

    /// Can one walk from one to the other? A target on an ignored stamp is taken as it is.
    public static bool ValidateOnSamePathfinder(LevelGo levelGo, Vector2 sourcePosition, Vector2 targetPosition, bool ignoreStamped)
    {
        var map = levelGo.PathFinder;
        Vector2Int source = LevelGo.ToPathFinderTile(sourcePosition), target = LevelGo.ToPathFinderTile(targetPosition);
        if (!IsPositionValid(levelGo, targetPosition, ignoreStamped)) return false;

        // After the check above, blocked means a stamp that the caller ignores.
        bool blocked = map.IsBlocked(target);
        if (!blocked && map.IslandId(target) < 0) return false;
        // Comes before the return for stamped targets, so a source off the map fails for those
        // too.
        if (!map.IsValidCoordinate(source))
        {
            Log.Combat?.Warning("Targeting failed ValidateOnSamePathfinder because the source position was invalid. Maybe that's fine?");
            return false;
        }
        if (blocked) return true;
        // Islands must match: 2 and 2 pass, 2 and 3 fail. A negative one on the source's side ends
        // in the warning below.
        if (map.IslandId(source) is >= 0 and var island) return island == map.IslandId(target);

        Log.Combat?.Warning("Targeting failed ValidateOnSamePathfinder because the source position was blocked.");
        return false;
    }
}
