/*
 * Searches the grid for the cell to fight from, or for one that brings the character closer. Both
 * searches hand their candidates to a Calc method, which compares the score with the best so far,
 * then tests the cells that the character would cover, and asks for a path last. The attack search
 * also demands reach and may take over a friend's booking. It collects the friends concerned in
 * the shared list _reusableCharactersPositionsStolenFrom, which holds the result of one candidate
 * at a time.
 */
namespace Game.Battle;

/// The searches. Scores come first: they are cheap, paths are not.
public sealed partial class GridBasedCombatPositioning
{
    private bool GenerateNewAttackCombatPath(CharacterGo target, out Vector2Int bestCell, out CharacterGo.GridSpacePath? bestPath,
        List<SyncedObjectId> positionsStolenFrom)
    {
        (bestCell, bestPath) = (Vector2Int.Zero, null);
        positionsStolenFrom.Clear();
        float reach = AttackReachTools.CalculateMaxEffectiveAttackReachValue(_character.Def, _character.GetCurVariation());
        LocatedGridShape own = _character.LocatedGridSpaceShape, targetShape = target.LocatedGridSpaceShape;
        // A negative reach is replaced by ReachWithoutAttack, which leaves the area practically
        // unlimited.
        var area = AttackReachTools.GetReachLimitedRectAroundTarget(own, targetShape, reach < 0 ? ReachWithoutAttack : reach,
            CombatMaths.AttackReachType.Invalid, (_character.LevelGo.GameMode as GameModePlacementRpg)?.GetCurrentRoomLayout());

        bool found = false, upwards = own.YMin < targetShape.YMin;
        // Means nothing until found is true. Scores can be negative, so zero can't stand for "none
        // yet".
        float bestScore = 0;
        // Rows are searched from the character's side towards the target and beyond. With own.YMin
        // 4 and the target above, enough is 6: once row 6 is done, any cell found so far ends the
        // search. If nothing is found by then, the first later row with a usable cell ends it.
        int step = upwards ? 1 : -1, enough = own.YMin + step * NUM_ROWS_TO_SEARCH_AFTER_OWN_POSITION;
        for (int y = upwards ? area.YMin : area.YMax - 1; y >= area.YMin && y < area.YMax; y += step)
        {
            for (int x = area.XMin; x < area.XMax; x++)
            {
                var cell = new Vector2Int(x, y);
                if (!CalcAttackCombatPathToCell(cell, target, targetShape, found, bestScore, out var path, out float score)) continue;
                (found, bestCell, bestPath, bestScore) = (true, cell, path, score);
                // Copied now, because testing the next candidate clears the shared list.
                positionsStolenFrom.Clear();
                positionsStolenFrom.AddRange(_reusableCharactersPositionsStolenFrom);
            }
            if (found && (upwards ? y >= enough : y <= enough)) break;
        }
        _reusableCharactersPositionsStolenFrom.Clear();
        return found;
    }

    private bool CalcAttackCombatPathToCell(Vector2Int testCell, CharacterGo target, LocatedGridShape targetShape, bool foundAnyResult, float bestScoreFound,
        out CharacterGo.GridSpacePath? path, out float score)
    {
        path = null;
        _reusableCharactersPositionsStolenFrom.Clear();
        score = ScoreOf(testCell);
        // A tie is refused as well, so the cell found earlier stays.
        if (foundAnyResult && score >= bestScoreFound) return false;

        foreach (var cell in _character.LocatedGridSpaceShape.AtPosition(testCell).AllPointsWithin)
        {
            // The whole shape must fit, not just its corner. A level without bookings offers no
            // attack cell at all.
            if (targetShape.Contains(cell) || _character.LevelGo.CombatPositionBookings?.GetHandleAt(cell, _character, out var booker) != true) return false;
            if (!IsNobodyElse(booker))
            {
                if (!CanStealCombatPosition(booker, cell)) return false;
                // One friend may have booked several of the cells but is listed once.
                if (!_reusableCharactersPositionsStolenFrom.Contains(booker)) _reusableCharactersPositionsStolenFrom.Add(booker);
            }
            if (!CanStandOn(cell)) return false;
        }
        if (!AttackReachTools.IsWithinAttackReach(_character, testCell, target, false)) return false;
        path = _character.FindGridSpacePathTo(testCell);
        // A path of fewer than two points is no way to go, and one that ends short of the cell
        // would not bring the character into the tested position.
        return path is { converted.Length: >= 2 } && LeadsTo(testCell, path);
    }

    /// A way to a cell that can't be reached, such as one below a block, ends as near to it as it gets.
    private bool LeadsTo(Vector2Int cell, CharacterGo.GridSpacePath path) =>
        path.converted[^1].GridSpaceCell == cell + _character.GridSpacePathfindingPositionOffset;

    /// From a friend who still has a good deal farther to go, or who is stuck and stands no nearer: two who mean to fight from behind each other would wait for
    /// ever.
    private bool CanStealCombatPosition(SyncedObjectId stealFrom, Vector2Int cellToSteal)
    {
        if (_character.FindSyncedObjectWithId<CharacterGo>(stealFrom) is not { } other) return false;
        var cell = new RectInt(cellToSteal, Vector2Int.One);
        float othersWay = GridSpaceTools.GetMinDistanceBetweenShapeAndRect(other.LocatedGridSpaceShape, cell);
        float headStart = othersWay - GridSpaceTools.GetMinDistanceBetweenShapeAndRect(_character.LocatedGridSpaceShape, cell);
        // A friend already on the cell has a way of 0 and keeps it. With 5 cells to go for the
        // friend and 3 for this character, the head start is 2 and the cell is taken; with 4 and 3
        // it is 1, which suffices just when the friend is stuck.
        return othersWay > 0 && (headStart >= HeadStartToSteal || headStart >= 0 && other.CombatPositioning.IsStuck);
    }

    /// <summary>
    /// Tries the cells on the line between target and character. Where desirability is equal, the
    /// lowest score belongs to the nearest usable cell, so the approach goes in short stretches.
    /// </summary>
    private bool GenerateNewGetCloserCombatPath(CharacterGo target, out Vector2Int bestCell, out CharacterGo.GridSpacePath? bestPath)
    {
        (bestCell, bestPath) = (Vector2Int.Zero, null);
        bool found = false;
        float bestScore = 0;
        foreach (var cell in DiscreteGeomTools.GetCellsBetweenCells(target.GridSpacePosition, _character.GridSpacePosition, false,
            CellConnectionType._8Connected))
        {
            if (!CalcGetCloserCombatPathToCell(cell, found, bestScore, out var path, out float score)) continue;
            (found, bestCell, bestPath, bestScore) = (true, cell, path, score);
        }
        return found;
    }

    private bool CalcGetCloserCombatPathToCell(Vector2Int testCell, bool foundAnyResult, float bestScoreFound, out CharacterGo.GridSpacePath? path,
        out float score)
    {
        path = null;
        score = ScoreOf(testCell);
        if (foundAnyResult && score >= bestScoreFound) return false;
        // Unlike the attack search, this one respects a friend's booking without exception.
        foreach (var cell in _character.LocatedGridSpaceShape.AtPosition(testCell).AllPointsWithin)
            if (!IsFree(cell)) return false;
        path = _character.FindGridSpacePathTo(testCell);
        // No check that the path really ends at the cell: a partial way may still bring the
        // character closer.
        return path is { converted.Length: >= 2 };
    }
}
