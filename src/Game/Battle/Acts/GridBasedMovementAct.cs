/*
 * Holds the state, the network format and the shared steps of a walk along a grid path. Run resets
 * the act, then each Tick renews the booking of the target cell and passes control to TickOnServer
 * or TickOnClient. The server picks the targets and sends them with PackUpdate; clients read them
 * in UnpackUpdate and steer their own copies by them. Both sides move through Walk and stop
 * through StandStill, which also gives the booked cell back. End has to run, so that no booking is
 * held on to.
 */
namespace Game.Battle;

/// Walks along cells of the grid, one after the other, and waits for those who are in the way.
public sealed partial class GridBasedMovementAct(CharacterGo character) : ActBase(character, "GridBasedMovement", null)
{
    public enum Result { StillRunning, PathComplete, PathCutShort, StoppedUnexpectedBlockage, StoppedError }
    public enum State { WaitingToStart, MovingToNextTarget, WaitingAtCurrentTarget, OvershootingCurrentTarget, Stopped }

    private const float MAX_WAIT_TIME = 3, MAX_OVERSHOOT_TIME = 0.5f;                       // seconds
    private const float WAIT_TIME_RESET_SPEED = 1;                                          // seconds a second
    private const float MAX_MOVEMENT_TIME_MULTIPLIER = 3;
    private const float MAX_TARGET_OFFSET = 8, TARGET_RANDOM_VARIATION = 5;                 // world units, as all lengths below
    private const float MAX_ALLOWED_CLIENT_ERROR = 100, MAX_OVERSHOOT_DISTANCE = 22, REQUIRED_DISTANCE_FROM_TARGET = 10;
    private const float OTHER_CHAR_REQUIRED_MOVEMENT_FRACTION_AWAY_FROM_CELL = 0.25f;

    /// <summary>
    /// Arriving and leaving have separate limits, both scaled from the same 10 units. A client
    /// stops by the first and sets out again only from the second.
    /// </summary>
    private static readonly float ArrivalRadius = REQUIRED_DISTANCE_FROM_TARGET * CombatMaths.SLACK_RANGES[CombatMaths.SlackType.Entering];
    private static readonly float LeaveDistance = REQUIRED_DISTANCE_FROM_TARGET * CombatMaths.SLACK_RANGES[CombatMaths.SlackType.Leaving];

    private GridBasedMovementParameters? _params;
    private Result _result;                                 // the server's
    /// <summary>
    /// Indexes into the path's converted points. The walk is over when the first reaches the
    /// second.
    /// </summary>
    private int _currentPathIdx, _pathIdxToFinish;
    private bool _didCutShort;
    private float _waitTimer, _movementTimer, _maxMovementTime;                             // seconds
    private Vector2 _prevTargetOffset;
    private State _currentState;                            // the server's, as a client last heard of it
    private Vector2 _currentTarget, _prevTarget;
    /// <summary>
    /// Rises by one with each new target. Clients compare it instead of the position, so a repeated
    /// update starts nothing.
    /// </summary>
    private int _currentTargetVersion;
    private bool _hasBookedMovementTarget;
    private Vector2Int _gridSpaceMovementTarget;
    private Vector2 _currentMovementVelocity;

    // A client's
    private int _lastTargetVersionReactedTo;
    /// <summary>
    /// Kept apart from _currentState, which each update overwrites; only the client knows of
    /// overshooting.
    /// </summary>
    private State _clientState;
    private Vector2 _overshootStartPos, _overshootDir;
    private float _overshootTimer;                          // seconds

    public Vector2 CurrentMovementVelocity => _currentMovementVelocity;
    public Result CurrentResult => _result;
    public State CurrentState => _currentState;
    public Vector2 CurrentTarget => _currentTarget;
    /// <summary>
    /// Run and the ticks leave _result alone on a client, so there the act doesn't end by itself.
    /// </summary>
    public override bool IsDone() => _result != Result.StillRunning;

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        _params = runParams as GridBasedMovementParameters;
        // Both start at 0, so the server's first target, version 1, is news to a client.
        _currentTargetVersion = _lastTargetVersionReactedTo = 0;
        if (IsClient)
        {
            _currentState = _clientState = State.WaitingToStart;
            _currentTarget = _overshootStartPos = _overshootDir = Vector2.Zero;
            _overshootTimer = 0;
            return;
        }

        if (_params?.Path is not { } path)
        {
            // Without a path the act is done at once.
            _result = Result.StoppedError;
            return;
        }
        _result = Result.StillRunning;
        _currentPathIdx = 0;
        _pathIdxToFinish = path.converted.Length - 1;
        _waitTimer = _movementTimer = 0;
        _didCutShort = false;
        // Starting as if it waited sends the first step through the same check for free cells as
        // the later ones.
        _currentState = State.WaitingAtCurrentTarget;
        LimitMovementTime();
    }

    /// The walk ends at the point that the character is going to.
    public void CutShort(string debugReason)
    {
        _character.AssertIsServer();
        _didCutShort = true;
        // At point 2 of a path that ends at 5, the end becomes 2. Before the first step it becomes
        // 0, and the next tick ends the walk where it stands.
        _pathIdxToFinish = _currentPathIdx;
    }

    public override void Tick()
    {
        // Only Walk sets it again, so it reads zero in a tick without walking.
        _currentMovementVelocity = Vector2.Zero;
        // Renewed before the state's own step, which may still release the cell or book another.
        if (_hasBookedMovementTarget) BookMovementTarget(_gridSpaceMovementTarget);
        if (IsClient) _clientState = TickOnClient(_clientState);
        else TickOnServer();
    }

    public override void End()
    {
        base.End();
        _params = null;
        if (_hasBookedMovementTarget) ReleaseMovementTarget();
    }

    /// <summary>
    /// UnpackUpdate must read the same fields in the same order. The result, the path and the
    /// timers aren't sent.
    /// </summary>
    public override void PackUpdate(TypedBinaryWriter w)
    {
        w.WriteInt((int)_currentState);
        w.WriteVector2AbsPos(_currentTarget);
        w.WriteVector2AbsPos(_prevTarget);
        w.WriteInt(_currentTargetVersion);
    }

    public override void UnpackUpdate(TypedBinaryReader r)
    {
        _currentState = (State)r.ReadInt();
        _currentTarget = r.ReadVector2AbsPos();
        _prevTarget = r.ReadVector2AbsPos();
        _currentTargetVersion = r.ReadInt();
    }

    /// <summary>
    /// The direction must have length 1, or speed and distance come out wrong. The correction below
    /// changes the distance but not the reported velocity.
    /// </summary>
    private void Walk(Vector2 direction)
    {
        float speed = _character.CalculateWalkSpeed(), distance = speed * Dt.Fixed;
        _character.RemoteControl.CompensateClientPositionError(direction, ref distance);      // a copy that is ahead lets the server's catch up
        _character.Position += direction * distance;
        _currentMovementVelocity = direction * speed;
        TakePose(CharacterGo.LogicalPose.Move);
    }

    /// <summary>
    /// Runs each tick while standing; the flag lets only the first one release the cell.
    /// </summary>
    private void StandStill()
    {
        TakePose(CharacterGo.LogicalPose.Idle);
        if (_hasBookedMovementTarget) ReleaseMovementTarget();
    }

    private void TakePose(CharacterGo.LogicalPose pose)
    {
        if (_character.CurrentLogicalPose != pose) _character.SelectPose(pose, 1, false);
    }

    private void FaceWhereThePathLeads()
    {
        if (_params is not null) FacePoint(LevelGo.FromGridSpaceTile(_params.Target));
    }

    // Others keep clear of a cell that somebody walks to. A booking lapses soon after nobody renews it.
    private void BookMovementTarget(Vector2Int cell)
    {
        _gridSpaceMovementTarget = cell;
        // The answer of BookAt becomes the flag. After a refusal Tick renews nothing, and the next
        // try comes with the next target.
        _hasBookedMovementTarget = _character.LevelGo?.MovementTargetBookings is { } bookings
            && bookings.BookAt(_character.LocatedGridSpaceShape.AtPosition(cell), _character.SyncedObjectId, 3 * Dt.Fixed);
    }

    private void ReleaseMovementTarget()
    {
        // A duration of 0 ends the booking now, where it would otherwise run on for up to three
        // ticks.
        _character.LevelGo?.MovementTargetBookings?.BookAt(_character.LocatedGridSpaceShape.AtPosition(_gridSpaceMovementTarget), _character.SyncedObjectId, 0);
        _hasBookedMovementTarget = false;
    }

    /// <summary>
    /// Goes from the world position back to a cell, as a client receives only the position.
    /// </summary>
    private void BookCurrentTarget() => BookMovementTarget(_character.GetGridSpacePositionForWorldPosition(_currentTarget));
}
