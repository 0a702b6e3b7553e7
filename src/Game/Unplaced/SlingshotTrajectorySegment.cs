/*
 * Evaluates speed change, position and height along one trajectory segment from a progress value.
 */
namespace Game.Battle;

public sealed partial class SlingshotTrajectorySegment
{
    /// <summary>
    /// Outside a loop _speedFunction must be set.
    /// </summary>
    public float GetSpeedDerivative(float progress) =>
        IsLoop ? GetLoopSpeedDerivative(progress) : _speedFunction!.DerivativeAt(DistanceAt(progress)) * _speedMultiplier;

    public Node CreatePositionalNodeAt(float progress) => new(GetPosition(progress), GetAltitude(progress));

    public float EndDistance => _endDistance;

    private float GetLoopSpeedDerivative(float progress)
    {
        var place = PlaceInLoop(progress);
        // The speed swings with the sine of the angle: half the top-bottom difference is its
        // amplitude, and AngleRate comes from the chain rule.
        return place.AngleRate * (_speedAtLoopTop - _speedAtLoopBottom) * 0.5f * MathF.Cos(place.Angle) * _speedMultiplier;
    }
}
