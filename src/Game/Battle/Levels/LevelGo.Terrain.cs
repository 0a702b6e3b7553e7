/*
 * Answers questions about the ground from the pathfinder's cells and the altitude map, and blocks
 * or frees parts of a room by stamping cells. Ways and walls are looked up in pathfinder cells,
 * heights in grid cells. _activatedRoomBlockers keeps each stamp with its owner, so that the same
 * stamp can be taken back later.
 */
using Proto.GameData.Dungeons;

namespace Game.Battle;

/// How the ground lies: straight ways, places out of walls, heights, and what blocks a room.
public sealed partial class LevelGo
{
    private const int LongestWalkOut = 150;      // cells

    /// How far a straight way is free.
    public AStar.TraceLineResult TraceCollision(Vector2 sourcePos, Vector2 targetPos, bool ignoreStampedCollision, out Vector2 result)
    {
        Vector2Int source = ToPathFinderTile(sourcePos), target = ToPathFinderTile(targetPos);
        result = targetPos;
        // The same cell or one that shares a side: there is nothing between to trace, so the
        // target alone is checked, and a way that isn't free ends at the source.
        if (MathTools.ManhattanDistance(source, target) < 2)
        {
            bool isFree = _pathFinder.IsValidCoordinate(target) && !_pathFinder.IsBlocked(target)
                && _pathFinder.IslandId_Safe(source) == _pathFinder.IslandId(target);
            if (isFree) return AStar.TraceLineResult.ReachedEndPos;
            result = sourcePos;
            return AStar.TraceLineResult.StoppedEarly;
        }
        if (_pathFinder.TraceLine(source, target, true, out var stop, ignoreStampedCollision) == AStar.TraceLineResult.ReachedEndPos)
            return AStar.TraceLineResult.ReachedEndPos;
        // Keeps the target's offset within its cell: with cells of size 1, target (5.8, 2.5) and
        // stop (3, 2) give (3.8, 2.5).
        result = FromPathFinderTile(stop) + (targetPos - FromPathFinderTile(target));
        return AStar.TraceLineResult.StoppedEarly;
    }

    public bool CorrectPositionPoor(Vector2 target, out Vector2 result)
    {
        var cell = ToPathFinderTile(target);
        result = target;
        // On false the result is still the target as given; on true it is the middle of the cell
        // found.
        if (!_pathFinder.IsValidCoordinate(cell) || !_pathFinder.WalkOut(cell.X, cell.Y, LongestWalkOut, out int x, out int y)) return false;
        result = FromPathFinderTile(new Vector2Int(x, y));
        return true;
    }

    /// <summary>
    /// 0 also stands for a place without a value and for a map not yet made.
    /// </summary>
    public int ResolveWorldPosToAltitude(Vector2 worldPos) =>
        _altitudeMap is not null && _altitudeMap.GetValue(ToGridSpaceTile(worldPos), out int altitude) ? altitude : 0;

    public void ActivateRoomBlocker(RoomBlocker blocker)
    {
        // A second call for the same blocker does nothing, so one removal is enough for its one
        // stamp.
        if (_activatedRoomBlockers.ContainsKey(blocker)) return;
        var cells = GridSpaceToPathfinderTile(blocker.GridSpacePosition);
        var stamp = new DistanceFieldStamp(cells.X, cells.Y, cells.Width, cells.Height);
        stamp.blocked.SetAll(true);
        var owner = AStar.DfStampOwner.RoomBlocker(blocker);
        _pathFinder.StampTiles(stamp, true, owner);
        _activatedRoomBlockers.Add(blocker, new RoomBlockerState(cells, stamp, owner));
    }

    public void DeactivateAllRoomBlockers()
    {
        foreach (var state in _activatedRoomBlockers.Values) _pathFinder.StampTiles(state.Stamp, false, state.StampOwner);
        _activatedRoomBlockers.Clear();
    }
}
