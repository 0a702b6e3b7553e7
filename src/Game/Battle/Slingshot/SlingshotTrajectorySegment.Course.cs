/*
 * Answers where a hero is on a segment, which way it heads and how fast it goes. Callers turn a
 * distance travelled into progress with GetProgressForDistanceTravelled and then ask the other
 * methods. Each of those either hands over to its loop counterpart or uses the straight line
 * between start and end with the functions over distance. LevelledOut bends the angle back to
 * level near the end for both kinds.
 */
namespace Game.Battle;

/// Where a hero is on a segment, and how fast it flies. Progress goes from 0 to 1; angles in degrees.
public sealed partial class SlingshotTrajectorySegment
{
    private static readonly Vector3 Upwards = new(0, 0, -1);

    /// <summary>
    /// The result is not clamped: on a segment from 6 to 10, 7 gives 0.25 and 12 gives 1.5. A
    /// segment without length counts as finished.
    /// </summary>
    public float GetProgressForDistanceTravelled(float distance) =>
        _startDistance >= _endDistance ? 1 : (distance - _startDistance) / (_endDistance - _startDistance);

    private float DistanceAt(float progress) => _startDistance + Maths.Clamp01(progress) * (_endDistance - _startDistance);

    public Vector2 GetPosition(float progress)
    {
        var start = _start.BestPosition;
        return IsLoop ? GetLoopPosition(progress) : Vector2.Lerp(start, _end.BestPosition, progress);
    }

    public float GetAltitude(float progress) => IsLoop ? GetLoopAltitude(progress) : _altitudeFunction!.SampleAt(DistanceAt(progress));
    public Vector2 GetPosition3D(float progress) => GetPosition(progress);

    public Vector2 GetDirection(float progress) => IsLoop ? _loopDistance.Normalized : (_end.BestPosition - _start.BestPosition).Normalized;

    /// Up is where z sinks.
    public Vector3 GetDirection3D(float progress)
    {
        if (IsLoop) return GetLoopDirection3D(progress);
        var direction = GetDirection(progress);
        // The slope is altitude per unit of ground distance, and an altitude of 1 is 100 world
        // units. A slope of 0.01 gives a z of -1 beside a ground part of length 1, which is a
        // climb of 45 degrees.
        return new Vector3(direction.X, direction.Y, -100 * _altitudeFunction!.DerivativeAt(DistanceAt(progress))).Normalized;
    }

    /// Positive while climbing; level again at the end.
    public float GetElevationAngle(float progress)
    {
        if (!_showElevationAngle) return 0;
        float angle = IsLoop ? GetLoopElevationAngle(progress) : 90 - Vector3.Angle(GetDirection3D(progress), Upwards);
        return LevelledOut(angle, progress);
    }

    /// <summary>
    /// The turn takes the shorter way to level: a loop's 270 goes on to 360 rather than back to 0.
    /// </summary>
    private static float LevelledOut(float angle, float progress) =>
        progress <= PROGRESS_TO_START_GOING_BACK_TO_HORIZONTAL ? angle : angle + Maths.DeltaAngle(angle, 0) * HorizontalShare(progress);

    private static float HorizontalShare(float progress) =>
        Maths.Clamp01((progress - PROGRESS_TO_START_GOING_BACK_TO_HORIZONTAL) / (1 - PROGRESS_TO_START_GOING_BACK_TO_HORIZONTAL));

    public float GetSpeed(float progress) => IsLoop ? GetLoopSpeed(progress) : _speedFunction!.SampleAt(DistanceAt(progress)) * _speedMultiplier;

    /// The speed changes on the way: this errs on the early side.
    public float EstimateDistanceForTimeFromEnd(float time) =>
        Math.Clamp(_endDistance - GetSpeed(1) * time * 1.5f, _startDistance, Math.Max(_startDistance, _endDistance));

    /// <summary>
    /// A new trajectory type must be sorted in here, or each method that asks will throw.
    /// </summary>
    private bool IsLoop => _trajectoryType switch
    {
        TrajectoryType.SpeedAltitudeFunctions => false,
        TrajectoryType.LoopTheLoop => true,
        _ => throw new ArgumentOutOfRangeException(nameof(_trajectoryType), _trajectoryType, null),
    };
}
