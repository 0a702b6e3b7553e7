/*
 * Moves a point along the segments of an authored path, one step for each Update. The constructor
 * turns the authored offsets into world points. Update then flies while Progress is below 1 and
 * otherwise waits at the segment's end; when the wait is over, AdvancePoint goes on and Setup
 * measures the new segment. _nextPointIndex is the point being flown to, so
 * _points[_nextPointIndex - 1] describes the current segment. Each segment reports its start and
 * its end, and PathDone follows the last.
 */
using Game.Client;
using SegmentTypes = Game.Battle.PathPointDef.SegmentTypes;

namespace Game.Battle;

/// Moves a point along an authored path. The first step only starts it.
public sealed partial class FlightData
{
    public delegate void PathEventCallback();

    private readonly PathDef _def;
    private readonly PathPointDef[] _points;
    private readonly List<Vector2> _flightPoints = [];      // the start, then one for each point
    private int _nextPointIndex;
    private float _curveAmplitude, _circleStartAngle, _waitTime;
    private Vector2 _curveCenter;
    private float _flightDistance, _remainingFlightDistance, _lastDelta;
    private VfxHandle _runningVfx;
    private bool _shouldTriggerPowerDef, _hasInvokedPathPointEnded = true;

    public PathEventCallback? PathPointStarted, PathPointEnded, PathDone;

    public FlightData(PathDef def, Vector2 startPosition, float length, Vector2 heroDirection, RootVfx? runningVfx)
    {
        (_def, _points, _runningVfx) = (def, def.PathPoints ?? [], runningVfx);
        // An AngleTowardsX of π/2 makes the heading 0, which leaves the authored offsets unturned.
        float heading = MathTools.AngleTowardsX(heroDirection) - MathF.PI / 2;
        if (runningVfx.Exists())
        {
            runningVfx.Play(startPosition);
            if (def.ShouldVfxRotateWithParent) runningVfx.Transform.Rotation = Quaternion.AngleAxis(heading * Maths.Rad2Deg, Vector3.Forward);
        }

        _flightPoints.Add(startPosition);
        var sum = Vector2.Zero;
        foreach (var point in _points)
        {
            // Each axis scales by itself: a coordinate of 0.5 gives 150 at a length of 300, or 50
            // where it can't scale and MinSegmentLength is 100. Both arrays need two entries.
            var offset = new Vector2(
                point.Coordinate![0] * (point.CanScale![0] ? length : def.MinSegmentLength),
                point.Coordinate[1] * (point.CanScale[1] ? length : def.MinSegmentLength));
            sum += offset;
            PathWaitTime += point.WaitTime;
            // The straight distance between the points, for curves and half circles too.
            PathLength += offset.Length;
            _flightPoints.Add(_flightPoints[^1] + MathTools.Rotate2D(offset, heading));
        }
        // Summed before the offsets are turned, so rounding in the rotation can't hide a return to
        // the start. A path without points counts as returning.
        LastPointIsStart = sum == Vector2.Zero;
    }

    public Vector2 Position { get; set; }
    public Vector2 MoveDirection { get; set; }              // the whole segment
    /// <summary>
    /// Starts at 1 so that the first Update goes to Wait, which puts the point on the start and
    /// sets up the first segment.
    /// </summary>
    public float Progress { get; set; } = 1;                // of the segment, 0 to 1
    public bool LastPointIsStart { get; set; }
    public float PathLength { get; set; }
    public float PathWaitTime { get; set; }

    public bool ShouldTriggerPowerDef => _shouldTriggerPowerDef;
    public PowerDef? PathPowerDef => _def.Power;
    public CatchArea CatchArea => _def.PowerCatchArea is { } area ? area.Convert() : CatchArea.None;
    /// <summary>
    /// Can be read only between the first Update and the end of the path: before, the index is -1,
    /// and afterwards it is one past the last point, and both throw.
    /// </summary>
    public SegmentTypes SegmentType => _points[_nextPointIndex - 1].SegmentType;
    public float AmplitudeMultiplier => _points[_nextPointIndex - 1].AmplitudeMultiplier;
    public Vector2 PrevPoint => _flightPoints[_nextPointIndex - 1];
    public Vector2 NextPoint => _flightPoints[_nextPointIndex];
    public Vector2 InitialMoveDirection => _flightPoints.Count > 1 ? _flightPoints[1] - _flightPoints[0] : Vector2.Zero;

    public bool IsDone() => _nextPointIndex >= _flightPoints.Count;
    public int GetNumFlightPoints() => _flightPoints.Count;
    /// <summary>
    /// Index 0 is the start. PathLength and the measures of the segment being flown stay as they
    /// were; a new end for that segment counts once Wait sets Position.
    /// </summary>
    public void ReplaceFlightPoint(int index, Vector2 point) => _flightPoints[index] = point;

    public void End()
    {
        _runningVfx.RunToEnd();
        _runningVfx = default;
    }

    public void Update(float dt) => Update(Vector2.Zero, dt);

    /// The path ends at the overridden position, if there is one.
    public void Update(Vector2 overriddenLastPosition, float dt)
    {
        // Cleared ahead of the IsDone check, so that a trigger at the last point also lasts for
        // one step only.
        _shouldTriggerPowerDef = false;
        if (IsDone()) return;

        bool isLast = _nextPointIndex == _points.Length && overriddenLastPosition != Vector2.Zero;
        if (Progress < 1) Fly(isLast ? overriddenLastPosition : null, dt);
        else Wait(isLast ? overriddenLastPosition : null, dt);

        if (_runningVfx.Playing is not { Transform: var transform }) return;
        transform.Position = Position;
        // When the path is done, _nextPointIndex is _points.Length + 1, and Min keeps to the last
        // segment. Without points this gives -1 and nothing is turned.
        int segment = Math.Min(_nextPointIndex, _points.Length) - 1;
        if (segment >= 0) transform.Rotation = Quaternion.AngleAxis(_points[segment].RotationSpeed, Vector3.Forward) * transform.Rotation;
    }

    private void Fly(Vector2? end, float dt)
    {
        if (end is { } moved)
        {
            MoveDirection = moved - PrevPoint;
            _flightDistance = MoveDirection.Length;
            _remainingFlightDistance = (moved - Position).Length;
        }
        _lastDelta = _points[_nextPointIndex - 1].Speed * dt;
        _remainingFlightDistance = Math.Max(0, _remainingFlightDistance - _lastDelta);
        // With 100 to fly, a speed of 100 and a dt of 0.25, 75 remain and Progress is 0.25. A
        // segment without length counts as flown, which avoids 0 / 0. Min keeps Progress from
        // going below 0 when the end has moved away.
        Progress = _flightDistance <= 0 ? 1 : 1 - Math.Min(1, _remainingFlightDistance / _flightDistance);

        var straight = PrevPoint + MoveDirection * Progress;
        switch (SegmentType)
        {
            case SegmentTypes.Linear:
                Position = straight;
                break;
            case SegmentTypes.Curve:
                // The sine is 0 at both ends and 1 halfway, so an amplitude of 50 bends the way 50
                // units aside in its middle.
                Position = straight + MathTools.PerpCcw(MoveDirection.Normalized) * (_curveAmplitude * MathF.Sin(Progress * MathF.PI));
                break;
            case SegmentTypes.HalfCircle:
                Position = OnHalfCircle(_curveCenter, _curveAmplitude, _circleStartAngle, Progress);
                break;
        }
    }

    private static Vector2 OnHalfCircle(Vector2 center, float amplitude, float startAngle, float progress)
    {
        // The amplitude is the radius, and its sign picks the side. 100 begins at startAngle + π,
        // behind the center, and counts down; -100 begins at startAngle, which the minus also puts
        // behind the center. Both end in front of it.
        float angle = startAngle + (amplitude > 1 ? 1 - progress : progress) * MathF.PI;
        return center + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * amplitude;
    }

    private void Wait(Vector2? end, float dt)
    {
        // Raised on the first waiting step of a segment. The flag starts as true, so the start
        // point reports no end.
        if (!_hasInvokedPathPointEnded)
        {
            _hasInvokedPathPointEnded = true;
            PathPointEnded?.Invoke();
        }
        // A wait of 0.5 at a dt of 0.2 takes three steps: 0.3, 0.1, -0.1. A segment without a wait
        // still spends one step here.
        _waitTime -= dt;
        if (_waitTime > 0) return;

        Position = end ?? NextPoint;
        // Compared before AdvancePoint raises the index, so 0 means the start and 1 the end of the
        // first segment.
        _shouldTriggerPowerDef = _def.Power is not null && _def.PowerDefTriggerAtPoint == _nextPointIndex;
        AdvancePoint();
        if (IsDone()) End();
    }

    private void AdvancePoint()
    {
        Progress = 0;
        _hasInvokedPathPointEnded = false;
        _nextPointIndex++;
        if (IsDone())
        {
            // Wait calls End only after this. SegmentType and NextPoint throw in a handler, as no
            // segment is left.
            PathDone?.Invoke();
            return;
        }
        Setup();
        // Comes after Setup, so that a handler already sees the new segment's values.
        PathPointStarted?.Invoke();
    }

    private void Setup()
    {
        MoveDirection = NextPoint - PrevPoint;
        _curveCenter = PrevPoint + MoveDirection / 2;
        _waitTime = _points[_nextPointIndex - 1].WaitTime;
        _flightDistance = _remainingFlightDistance = MoveDirection.Length;
        if (SegmentType is not (SegmentTypes.Linear or SegmentTypes.Curve or SegmentTypes.HalfCircle))
            throw new ArgumentOutOfRangeException(nameof(SegmentType), SegmentType, null);
        _curveAmplitude = AmplitudeMultiplier * _flightDistance / 2;
        _circleStartAngle = MathF.Atan2(MoveDirection.Y, MoveDirection.X);
    }
}
