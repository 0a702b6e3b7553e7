/*
 * Adds debug texts and an interruption rule to two acts, and speed and position lookups to a
 * trajectory segment. The segment finds its speed derivative from the loop's angle or from a speed
 * function.
 */
namespace Game.Battle;

public sealed partial class PickUpAct
{
    public override bool CanBeInterrupted() => IsDone();
    public override string GetDebugString() => $"{Name}: Pick-up:{_isBeingPickedUp}, Timer:{_timer:0.00}s";
}

public sealed partial class SlingshotActV2
{
    public override string GetDebugString() => _controller is not null
        ? $"{Name} ({_state})-({_distanceTravelled:0}/{_controller.DistanceToTravel:0})"
        : $"{Name} ({_distanceTravelled:0}) next trigger: {(_syncTriggerQueue.Count > 0 ? _syncTriggerQueue[0] : "none")}";
}

public sealed partial class SlingshotTrajectorySegment
{
    /// <summary>
    /// Needs _speedFunction just for segments that aren't loops. Progress is first turned into a
    /// distance, which is what the function takes.
    /// </summary>
    public float GetSpeedDerivative(float progress) =>
        IsLoop ? GetLoopSpeedDerivative(progress) : _speedFunction!.DerivativeAt(DistanceAt(progress)) * _speedMultiplier;

    public Node CreatePositionalNodeAt(float progress) => new(GetPosition(progress), GetAltitude(progress));

    public float EndDistance => _endDistance;

    private float GetLoopSpeedDerivative(float progress)
    {
        var place = PlaceInLoop(progress);
        // The derivative of a sine swing between the bottom and top speeds, with half their
        // difference as amplitude. Top 300, bottom 500, rate 0.01, angle 0 and multiplier 1 give
        // 0.01 * -200 * 0.5 = -1.
        return place.AngleRate * (_speedAtLoopTop - _speedAtLoopBottom) * 0.5f * MathF.Cos(place.Angle) * _speedMultiplier;
    }
}
