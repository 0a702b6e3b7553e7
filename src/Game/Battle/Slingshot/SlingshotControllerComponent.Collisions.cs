/*
 * Works out the segment that follows a collision. GetNextSegmentOnCollision tries a bounce off the
 * wall first, then a flight onwards, and gives null when neither is due. Both ways end in
 * TriggerTrajectoryChange, which rescales the distance left, stores the new total in
 * DistanceToTravel and builds the segment from the current one. OnTriggerEvent sets that same
 * total, and has to do so before it asks for a segment here.
 */
using static Game.Battle.SlingshotDef;

namespace Game.Battle;

/// Where a hero flies on after it hit something: back, or on with another course.
public sealed partial class SlingshotControllerComponent
{
    private const float Clearance = 0.1f, SlowestBounce = 1, LeastDistanceLeft = 1;

    public SlingshotTrajectorySegment? GetNextSegmentOnCollision(in SlingshotTriggerParams hit, out bool triggeredBounce, out bool triggeredNonBounceImpact)
    {
        triggeredBounce = triggeredNonBounceImpact = false;
        // Without a segment, a behavior or distance left there is nothing to carry on from, and
        // both flags stay false.
        if (hit.CurrentTrajectory is null || hit.Behavior is not { } behavior || hit.DistanceTravelled >= DistanceToTravel) return null;

        if (hit.AllowBounces && MayBounce(behavior, hit.CharacterHit))
        {
            triggeredBounce = true;
            return Bounce(hit, behavior);
        }
        if (!hit.AllowNonBounceImpacts) return null;

        triggeredNonBounceImpact = true;
        // The flight goes on from where the hero is, not from the collision point. At rest the
        // velocity gives no direction, so Up stands in: a zero direction would put the end on the
        // start.
        var direction = Turned(hit.Velocity.Normalized, behavior.NonBounceRandomAngleVariance).Normalized;
        return TriggerTrajectoryChange(hit.CurrentTrajectory, hit.DistanceTravelled, _character.Position, direction == Vector2.Zero ? Vector2.Up : direction,
            behavior.NonBounceSpeedMultiplier, behavior.NonBounceDistanceMultiplier, 0, TrajectoryTags.NonBounceImpact);
    }

    /// <summary>
    /// A wall has no character, so IfStillAlive bounces off it. A refused bounce may still become a
    /// non-bounce impact.
    /// </summary>
    private static bool MayBounce(HitBehavior behavior, CharacterGo? characterHit) => behavior.BounceWhen switch
    {
        HitBehavior.BounceConditions.Always => true,
        HitBehavior.BounceConditions.IfStillAlive => characterHit is null || characterHit.IsActiveAndNotDead(),
        _ => false,
    };

    private SlingshotTrajectorySegment Bounce(in SlingshotTriggerParams hit, HitBehavior behavior)
    {
        // The part along the wall stays and the part into it is reversed: with the wall along x,
        // (3, 4) becomes (3, -4) before scaling. This needs a WallDir of length 1.
        var intoWall = MathTools.PerpCw(hit.WallDir);
        var mirrored = (hit.WallDir * Vector2.Dot(hit.Velocity, hit.WallDir) - intoWall * Vector2.Dot(hit.Velocity, intoWall)) * behavior.BounceSpeedMultiplier;
        float speed = mirrored.Length;
        // A slow bounce is raised to length 1, and one with next to no speed goes straight off the
        // wall instead of being divided by almost 0. A speed of 8 with a multiplier of 0.1 gives
        // 0.8, then 1, and so a speed scale of 0.125.
        if (speed < SlowestBounce)
        {
            mirrored = speed < 0.01f ? -intoWall : mirrored / speed;
            speed = mirrored.Length;
        }
        float oldSpeed = hit.Velocity.Length;
        return TriggerTrajectoryChange(hit.CurrentTrajectory!, hit.DistanceTravelled,
            hit.CollisionPoint - intoWall * (_character.CollisionObject.Radius + Clearance),
            Turned(mirrored, behavior.BounceRandomAngleVariance).Normalized, speed == 0 || oldSpeed == 0 ? 1 : speed / oldSpeed,
            behavior.BounceDistanceMultiplier, behavior.PauseBeforeBounceTime, TrajectoryTags.Bounce);
    }

    /// Most often by little.
    private static Vector2 Turned(Vector2 direction, float variance)
    {
        if (variance == 0) return direction;
        // The mean of two rolls stays within the variance but crowds around 0: rolls of 8 and -4
        // turn by 2 degrees.
        float angle = (Dice.Range(-variance, variance) + Dice.Range(-variance, variance)) / 2;
        return MathTools.Rotate2D(direction, angle * Maths.Deg2Rad);
    }

    public SlingshotTrajectorySegment TriggerTrajectoryChange(SlingshotTrajectorySegment current, float distanceTravelled, Vector2 newPosition,
        Vector2 newDirection, float speedScale, float distanceMultiplier, float pauseTime, TrajectoryTags tags)
    {
        // With 10 to travel, 6 done and a multiplier of 0.5, 2 are left and the total becomes 8.
        // With 9.5 done, the 0.25 is raised to 1 and the total grows to 10.5.
        float left = Math.Max((DistanceToTravel - distanceTravelled) * distanceMultiplier, LeastDistanceLeft);
        DistanceToTravel = distanceTravelled + left;
        // Reading the altitude off the old segment at the hit keeps the height from jumping where
        // the two segments meet.
        var start = new SlingshotTrajectorySegment.Node(newPosition, current.GetAltitude(current.GetProgressForDistanceTravelled(distanceTravelled)));
        var end = new SlingshotTrajectorySegment.Node(newPosition + newDirection * left, 0);
        return current.Clone()
            .SetNewStartAndEnd(start, end, distanceTravelled, DistanceToTravel)
            .SetInitialTimeDelay(pauseTime)
            .ScaleSpeed(speedScale)
            .SetSpeedMultiplier(CalculateSpeedMultiplier(newDirection, _def.Trajectory?.DirectionalSpeedCompensation ?? default))
            .SetTags(tags);
    }

    public float CalculateSpeedMultiplier(Vector2 direction, TrajectoryDef.DirectionalSpeedCompensationType compensation) =>
        SlingshotSubControllerBase.CalculateSpeedMultiplier(_character, direction, compensation);
}
