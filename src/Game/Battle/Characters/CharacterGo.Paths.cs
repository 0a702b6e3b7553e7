/*
 * Finds a way for the whole footprint by searching for a single node of it. FindGridSpacePathTo
 * limits both ends to the play area, shifts them to that node, asks the level's pathfinder and
 * converts the result to grid cells. Null means that there is no way.
 */
namespace Game.Battle;

/// Ways through the room. Their cells are those of one node in the footprint, which stands off its lowest cell by `GridSpacePathfindingPositionOffset`.
public abstract partial class CharacterGo
{
    public sealed record GridSpacePath(AStar.Path raw, GridSpacePath.Point[] converted)
    {
        /// `ExpectBooked`: somebody else had the cell when the path was found.
        public readonly record struct Point(Vector2Int GridSpaceCell, bool ExpectBooked);
    }

    public GridSpacePath? FindGridSpacePathTo(Vector2Int gridSpaceTarget)
    {
        // Both ends are limited with the footprint's size, so the path may end at another cell
        // than the one asked for.
        var start = LevelGo.GameMode.LimitCellToPlayArea(GridSpacePosition, GridSpaceShape.Size);
        gridSpaceTarget = LevelGo.GameMode.LimitCellToPlayArea(gridSpaceTarget, GridSpaceShape.Size);

        var offset = GridSpacePathfindingPositionOffset;
        // For a 3x3 footprint the offset is (1, 1), so a start at cell (4, 6) is searched from (5,
        // 7).
        Vector2Int from = LevelGo.GridSpaceToPathfinderTile(start + offset), to = LevelGo.GridSpaceToPathfinderTile(gridSpaceTarget + offset);
        if (from == to)
        {
            // Already there: no search is made, and the same point twice gives the path a start
            // and an end.
            var here = new GridSpacePath.Point(gridSpaceTarget + offset, false);
            return new GridSpacePath(AStar.Path.CreateUnassignedPath(), [here, here]);
        }

        var sid = SyncedObjectId;
        var raw = LevelGo.PathFinder!.FindPath(from, to, PathfinderPreferredDist, false, false, PathfindingReason, sid);
        if (raw.IsUnassigned || raw.points.Length == 0) return null;

        var points = new GridSpacePath.Point[raw.points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            var booked = raw.points[i].expectBooking;
            // The character's own booking does not count, or it would find itself in the way.
            points[i] = new GridSpacePath.Point(LevelGo.PathfinderToGridSpaceTile(raw.points[i].pos), booked != SyncedObjectId.Invalid && booked != sid);
        }
        return new GridSpacePath(raw, points);
    }

    /// <summary>
    /// Built at first use and then kept, so that a search does not build the text again.
    /// </summary>
    private string PathfindingReason => field ??= $"SID {(uint)SyncedObjectId} is grid-space pathfinding";
}
