/*
 * Moves a client's copy of the character after the targets that arrive through UnpackUpdate. Tick
 * hands _clientState to TickOnClient and keeps the state that comes back, while _currentState
 * remains what the server last reported. Within ArrivalRadius of a target the copy overshoots,
 * which hides the delay until a higher _currentTargetVersion comes in. If none comes in time, it
 * stands and waits for one.
 */
namespace Game.Battle;

/// A client follows the server's points. It walks on for a moment past each while it waits to hear of the next.
public sealed partial class GridBasedMovementAct
{
    private State TickOnClient(State state)
    {
        switch (state)
        {
            case State.WaitingToStart:
                // The first report from the server that names another state starts the copy off,
                // in that same state.
                if (_currentState != State.WaitingToStart) return _currentState;
                TakePose(CharacterGo.LogicalPose.Idle);
                return state;
            case State.MovingToNextTarget: return MoveOnClient();
            case State.WaitingAtCurrentTarget:
                if (ReactsToNewTarget()) return State.MovingToNextTarget;
                StandStill();
                return state;
            case State.OvershootingCurrentTarget: return Overshoot();
            default:
                StandStill();
                return state;
        }
    }

    private State MoveOnClient()
    {
        var way = _currentTarget - _character.Position;
        if (way.Length <= ArrivalRadius)
        {
            (_overshootStartPos, _overshootDir, _overshootTimer) = (_character.Position, way.Normalized, 0);
            return State.OvershootingCurrentTarget;
        }

        // Beyond 100 units of error walking can't catch up smoothly, so the copy jumps. Squares
        // are compared to spare a root.
        if (_character is CharacterClientGo { DisableTeleporting: false } copy
            && copy.ClientPositionError.SqrLength > MAX_ALLOWED_CLIENT_ERROR * MAX_ALLOWED_CLIENT_ERROR)
        {
            Log.Characters?.Warning($"Teleported {_character} on client, because they were too far from the server pos.");
            _character.Position = _character.AuthPosition;
        }
        FaceDirection(way);
        Walk(way.Normalized);
        _character.Blackboard.HasMovedFromInitialPosition = true;
        return State.MovingToNextTarget;
    }

    private State Overshoot()
    {
        _overshootTimer += Dt.Fixed;
        if (MathTools.Distance(_character.Position, _overshootStartPos) >= MAX_OVERSHOOT_DISTANCE || _overshootTimer >= MAX_OVERSHOOT_TIME)
        {
            (_overshootStartPos, _overshootDir, _overshootTimer) = (Vector2.Zero, Vector2.Zero, 0);
            return State.WaitingAtCurrentTarget;
        }
        // The server is waiting as well, so walking on would only add to the error.
        if (_currentState == State.WaitingAtCurrentTarget) return _currentState;
        if (ReactsToNewTarget()) return State.MovingToNextTarget;
        Walk(_overshootDir);
        return State.OvershootingCurrentTarget;
    }

    private bool ReactsToNewTarget()
    {
        if (_currentTargetVersion <= _lastTargetVersionReactedTo) return false;
        // The version is used up even if the target is too near to walk to, so each version is
        // judged once.
        _lastTargetVersionReactedTo = _currentTargetVersion;
        if (MathTools.Distance(_character.Position, _currentTarget) < LeaveDistance) return false;
        BookCurrentTarget();
        return true;
    }
}
