/*
 * Drives the walk on the server as a small state machine. TickOnServer runs the current state:
 * MoveOnServer walks to _currentTarget, and on arrival ends the walk, waits or calls Advance,
 * while WaitOnServer calls Advance once the next cells are free. Advance is the step that moves
 * _currentPathIdx and the target on, and it raises the version by which clients notice. Whether a
 * cell is free is read from the level's bookings and from the progress of other walkers.
 */
namespace Game.Battle;

/// The server chooses the points, and waits where others stand or go.
public sealed partial class GridBasedMovementAct
{
    private void TickOnServer()
    {
        // Waiting time drains while the character isn't waiting, and isn't cleared at once: 2
        // seconds of it are 1.5 after half a second of walking.
        if (_currentState != State.WaitingAtCurrentTarget && _waitTimer > 0) _waitTimer = MathF.Max(0, _waitTimer - WAIT_TIME_RESET_SPEED * Dt.Fixed);
        switch (_currentState)
        {
            case State.MovingToNextTarget: MoveOnServer(); break;
            case State.WaitingAtCurrentTarget: WaitOnServer(); break;
            case State.WaitingToStart:
                TakePose(CharacterGo.LogicalPose.Idle);
                FaceWhereThePathLeads();
                break;
            case State.Stopped: StandStill(); break;
        }
    }

    private void MoveOnServer()
    {
        var way = _currentTarget - _character.Position;
        if (way.Length <= ArrivalRadius)
        {
            // The end must be tested first, because the two checks after it read the point at
            // _currentPathIdx + 1.
            if (_currentPathIdx >= _pathIdxToFinish) Stop(_didCutShort ? Result.PathCutShort : Result.PathComplete);
            else if (IsNextPointBlocked()) Stop(Result.StoppedUnexpectedBlockage);
            else if (ShouldWaitBeforeContinuing()) _currentState = State.WaitingAtCurrentTarget;
            else Advance();
            return;
        }

        _movementTimer += Dt.Fixed;
        if (_movementTimer >= _maxMovementTime)
        {
            Log.Characters?.Warning(
                $"{_character} took more than {_maxMovementTime:0.0}s to complete movement node, so skipping to target position {_currentTarget}");
            // Now the distance is zero, so the next tick takes the branch for arrival and the path
            // goes on as usual.
            _character.Position = _currentTarget;
            return;
        }
        FaceDirection(way);
        Walk(way.Normalized);
        _character.Blackboard.HasMovedFromInitialPosition = true;
    }

    private void WaitOnServer()
    {
        // Also ends a path with a single point, or one cut short before the first step, without
        // any movement.
        if (_currentPathIdx >= _pathIdxToFinish)
        {
            Stop(_didCutShort ? Result.PathCutShort : Result.PathComplete);
            return;
        }
        if (!ShouldWaitBeforeContinuing())
        {
            Advance();
            _currentState = State.MovingToNextTarget;
            return;
        }
        _waitTimer = MathF.Min(_waitTimer + Dt.Fixed, MAX_WAIT_TIME);
        StandStill();
        FaceWhereThePathLeads();
    }

    /// <summary>
    /// Leaving StillRunning is what makes IsDone true.
    /// </summary>
    private void Stop(Result result) => (_result, _currentState) = (result, State.Stopped);

    private void Advance()
    {
        // Before the first step no target of this walk exists, so the way is measured from where
        // the character stands.
        _prevTarget = _currentTargetVersion == 0 ? _character.Position : _currentTarget;
        _movementTimer = 0;
        // The first call goes to index 1, so the point at index 0 is never a target.
        _currentPathIdx++;
        _currentTargetVersion++;
        _currentTarget = GetNewTargetPosition(_currentPathIdx);
        // Needs the new target, so it comes after the line above. The booking of the former cell
        // isn't released here.
        LimitMovementTime();
        BookCurrentTarget();
        _character.ShowNow();
    }

    /// <summary>
    /// Allows three times what the straight way takes: 60 units at a speed of 120 give 1.5 seconds.
    /// </summary>
    private void LimitMovementTime() =>
        _maxMovementTime = MathTools.Distance(_character.Position, _currentTarget) * MAX_MOVEMENT_TIME_MULTIPLIER / _character.CalculateWalkSpeed();

    /// Nobody walks in a straight line.
    private Vector2 GetNewTargetPosition(int pathIdx)
    {
        // Each offset starts from the last one, so the line wanders instead of jumping. An offset
        // of 6 with a step of 5 the same way would be 11, and is capped at 8.
        _prevTargetOffset = MathTools.CapAtDistFromSource(Vector2.Zero, _prevTargetOffset + Dice.InsideUnitCircle * TARGET_RANDOM_VARIATION, MAX_TARGET_OFFSET);
        return LevelGo.FromGridSpaceTile(_params!.Path!.converted[pathIdx].GridSpaceCell) + _character.WorldSpacePathfinderNodeOffset + _prevTargetOffset;
    }

    /// <summary>
    /// Looks at each cell that the character's shape would cover at the next point, so one taken
    /// cell of a 2 by 2 shape is enough. Callers must have ruled out the last point.
    /// </summary>
    private bool ShouldWaitBeforeContinuing()
    {
        if (_character.LevelGo is not { } level || _params?.Path is not { } path) return false;

        var corner = path.converted[_currentPathIdx + 1].GridSpaceCell - _character.GridSpacePathfindingPositionOffset;
        var shape = _character.GridSpaceShape;
        for (int y = 0; y < shape.Height; y++)
            for (int x = 0; x < shape.Width; x++)
                if (IsTaken(level, corner + new Vector2Int(x, y))) return true;
        return false;
    }

    /// By somebody who isn't already leaving, or by somebody on the way there.
    private bool IsTaken(LevelGo level, Vector2Int cell)
    {
        // A booked target blocks at once, however far away its owner still is.
        if (level.MovementTargetBookings is { } targets && targets.GetHandleAt(cell, out var heading) && IsOther(heading)) return true;
        if (level.TempOccupancyBookings is not { } occupancy || !occupancy.GetAllHandlesAt(cell, out var handles) || handles is not List<SyncedObjectId> there)
            return false;
        for (int i = 0; i < there.Count; i++)
            if (IsOther(there[i]) && !IsLeaving(there[i], cell)) return true;
        return false;
    }

    private bool IsOther(SyncedObjectId handle) => handle != SyncedObjectId.Invalid && handle != _character.SyncedObjectId;

    /// <summary>
    /// Somebody with another kind of act, or whose target lies in this same cell, counts as
    /// staying.
    /// </summary>
    private bool IsLeaving(SyncedObjectId handle, Vector2Int cell) =>
        _character.FindSyncedObjectWithId<CharacterGo>(handle)?.CurrentAct is GridBasedMovementAct walk
        && LevelGo.ToGridSpaceTile(walk._currentTarget) != cell
        && walk.GetFractionThroughCurrentCellMovement() >= OTHER_CHAR_REQUIRED_MOVEMENT_FRACTION_AWAY_FROM_CELL;

    /// <summary>
    /// Takes the larger share of way and time, so a walker that is held up still gets on. With 30
    /// units gone, 90 left and 1 of 2 seconds used, the shares are 0.25 and 0.5, and the result is
    /// 0.5.
    /// </summary>
    public float GetFractionThroughCurrentCellMovement()
    {
        if (_currentState != State.MovingToNextTarget) return 0;
        float gone = MathTools.Distance(_character.Position, _prevTarget), left = MathTools.Distance(_character.Position, _currentTarget);
        float ofWay = gone + left > 0 ? MathF.Min(gone / (gone + left), 1) : 0;
        float ofTime = _maxMovementTime > 0 ? Maths.Clamp01(_movementTimer / _maxMovementTime) : 1;
        return MathF.Max(ofWay, ofTime);
    }

    private bool IsNextPointBlocked()
    {
        if (_waitTimer >= MAX_WAIT_TIME) return true;
        if (_character.LevelGo is not { PathFinder: { } pathfinder } level) return false;

        var next = _params!.Path!.converted[_currentPathIdx + 1];
        var tile = LevelGo.GridSpaceToPathfinderTile(next.GridSpaceCell);
        if (!pathfinder.IsValidCoordinate(tile) || pathfinder.IsBlocked(tile)) return true;
        // Where the path already expects a booking, a permanent one is no surprise and doesn't end
        // the walk.
        return !next.ExpectBooked && level.PermanentOccupancyBookings is { } bookings
            && bookings.GetHandleAt(next.GridSpaceCell, out var holder) && IsOther(holder);
    }
}
