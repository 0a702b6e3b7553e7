/*
 * Computes the flight through an upright loop from the distance travelled. CreateLoopTheLoop
 * stores the measures, and its end distance has to be the start distance plus
 * CalculateLoopTheLoopDistanceTravelled for the same loop. PlaceInLoop cuts that length into six
 * parts and finds the one the hero is in; position, altitude, speed and angle are all derived from
 * that place, so they agree with one another. Ground distances and the loop height are in world
 * units, altitudes in hundreds of them.
 */
namespace Game.Battle;

/// A loop in the plane that stands upright on the way: forward, once around, back over the start, and down to the ground.
public sealed partial class SlingshotTrajectorySegment
{
    private enum LoopTheLoopSegmentType { StartToMidpointAlongBase, BaseMidpointToMiddleEdge, MiddleEdgeToTopMidpoint, TopMidpointToMiddleEdge,
        MiddleEdgeToStart, StartToEnd }

    /// <summary>
    /// Progress runs from 0 to 1 within the part. Angle is the place on the ellipse in radians:
    /// -π/2 at the bottom, 0 at the far edge, π/2 at the top and π over the start.
    /// </summary>
    private readonly record struct LoopPlace(LoopTheLoopSegmentType Part, float Progress, float Angle, float AngleRate);

    public static SlingshotTrajectorySegment CreateLoopTheLoop(Node start, float endAltitude, float startDistance, float endDistance,
        Vector2 loopDistanceAlongGround, float loopHeight, float speedAtLoopBottom, float speedAtLoopTop, bool expectedFinalSegment, AnimationId pose,
        bool showCharacter, VfxSetupDef? effect, bool showElevationAngle, TrajectoryTags additionalTags) => new()
    {
        _start = start,
        _end = new Node(start.BestPosition, endAltitude),
        _startDistance = startDistance,
        _endDistance = endDistance,
        _expectedFinalSegment = expectedFinalSegment,
        _pose = PoseOf(pose),
        _showCharacter = showCharacter,
        _effect = effect,
        _showElevationAngle = showElevationAngle,
        _trajectoryType = TrajectoryType.LoopTheLoop,
        _loopDistance = loopDistanceAlongGround,
        _loopHeight = loopHeight,
        _speedAtLoopBottom = speedAtLoopBottom,
        _speedAtLoopTop = speedAtLoopTop,
        _tags = additionalTags | TrajectoryTags.LoopTheLoop,
    };

    public static float CalculateLoopTheLoopDistanceTravelled(float startAltitude, float endAltitude, float loopDistanceAlongGround, float loopHeight)
    {
        // The way is half the base, three quarters of the ellipse, half the height straight down,
        // and the drop to the end. A loop 4 long and 4 high that starts at altitude 0.03 takes 2 +
        // 9.42 + 2 + 3 = 16.42.
        float a = loopDistanceAlongGround / 2, b = loopHeight / 2;
        float around = a + b > 0 ? MathTools.EstimateEllipsePerimeter(a, b) : 0;
        return a + 0.75f * around + b + Math.Max(startAltitude - endAltitude, 0) * 100;
    }

    private LoopPlace PlaceInLoop(float progress)
    {
        // With that same loop from distance 0, the base ends at 2, the quarters at about 5.14,
        // 8.28 and 11.42, the way down to the start at 13.42, and the drop at 16.42.
        float at = DistanceAt(progress);
        float arcStart = _startDistance + _loopDistance.Length / 2;
        if (at <= arcStart) return new(LoopTheLoopSegmentType.StartToMidpointAlongBase, MathTools.GetLerp(at, _startDistance, arcStart), -MathF.PI / 2, 0);

        // The last two parts are measured back from the end, and the arc gets what lies between.
        // Since they are checked first, an arc without length never reaches Quarter, which would
        // divide by 0.
        float descent = _endDistance - (_start.BestAltitude - _end.BestAltitude) * 100;
        if (at >= descent) return new(LoopTheLoopSegmentType.StartToEnd, MathTools.GetLerp(at, descent, _endDistance), MathF.PI, 0);
        float arcEnd = descent - _loopHeight / 2;
        if (at >= arcEnd) return new(LoopTheLoopSegmentType.MiddleEdgeToStart, MathTools.GetLerp(at, arcEnd, descent), MathF.PI, 0);

        float first = arcStart + 0.333f * (arcEnd - arcStart), second = arcStart + 0.667f * (arcEnd - arcStart);
        if (at < first) return Quarter(LoopTheLoopSegmentType.BaseMidpointToMiddleEdge, arcStart, first, -MathF.PI / 2);
        if (at < second) return Quarter(LoopTheLoopSegmentType.MiddleEdgeToTopMidpoint, first, second, 0);
        return Quarter(LoopTheLoopSegmentType.TopMidpointToMiddleEdge, second, arcEnd, MathF.PI / 2);

        LoopPlace Quarter(LoopTheLoopSegmentType part, float from, float to, float angle)
        {
            float t = MathTools.GetLerp(at, from, to);
            return new(part, t, angle + Maths.Clamp01(t) * MathF.PI / 2, MathF.PI / 2 / (to - from));
        }
    }

    private Vector2 GetLoopPosition(float progress)
    {
        var (start, place) = (_start.BestPosition, PlaceInLoop(progress));
        // The cosine gives half the ground distance at the bottom, all of it at the far edge, half
        // at the top and none at the near edge. That edge is above the start, so the last two
        // parts just stay there.
        return place.Part switch
        {
            LoopTheLoopSegmentType.StartToMidpointAlongBase => start + _loopDistance * (0.5f * Maths.Clamp01(place.Progress)),
            LoopTheLoopSegmentType.MiddleEdgeToStart or LoopTheLoopSegmentType.StartToEnd => start,
            _ => start + _loopDistance * (0.5f + 0.5f * MathF.Cos(place.Angle)),
        };
    }

    private float GetLoopAltitude(float progress)
    {
        // A loop height of 4 gives a radius of 0.02 in altitude, so the top is 0.04 above the
        // start.
        float bottom = _start.BestAltitude, radius = _loopHeight * 0.5f / 100;
        var place = PlaceInLoop(progress);
        return place.Part switch
        {
            LoopTheLoopSegmentType.StartToMidpointAlongBase => bottom,
            LoopTheLoopSegmentType.MiddleEdgeToStart => Maths.Lerp(bottom + radius, bottom, place.Progress),
            LoopTheLoopSegmentType.StartToEnd => Maths.Lerp(bottom, _end.BestAltitude, place.Progress),
            _ => bottom + radius + radius * MathF.Sin(place.Angle),
        };
    }

    private float GetLoopSpeed(float progress)
    {
        var place = PlaceInLoop(progress);
        // Height is a share of the loop, 0 at the bottom and 1 at the top, and its square blends
        // the speeds. With 10 at the bottom and 4 at the top, the middle edge has 0.5, squared
        // 0.25, and so a speed of 8.5.
        float height = place.Part switch
        {
            LoopTheLoopSegmentType.StartToMidpointAlongBase or LoopTheLoopSegmentType.StartToEnd => 0,
            LoopTheLoopSegmentType.MiddleEdgeToStart => 0.5f - place.Progress * 0.5f,
            _ => MathF.Sin(place.Angle) * 0.5f + 0.5f,
        };
        return (_speedAtLoopBottom + (_speedAtLoopTop - _speedAtLoopBottom) * Math.Min(height * height, 1)) * _speedMultiplier;
    }

    /// <summary>
    /// The heading is a quarter turn ahead of the place: 0 at the bottom, 90 at the far edge, 180
    /// at the top and 270 on the way down. It is not wrapped, so it grows without a jump.
    /// </summary>
    private float GetLoopElevationAngle(float progress) => (PlaceInLoop(progress).Angle + MathF.PI / 2) * Maths.Rad2Deg;

    private Vector3 GetLoopDirection3D(float progress)
    {
        // Levelled out just as GetElevationAngle does, so that direction and angle match near the
        // end. At 90 degrees the ground part is gone and only the upward part is left; past that
        // the hero heads backwards.
        float elevation = LevelledOut(GetLoopElevationAngle(progress), progress) * Maths.Deg2Rad;
        return (Vector3)_loopDistance.Normalized * MathF.Cos(elevation) + Upwards * MathF.Sin(elevation);
    }
}
