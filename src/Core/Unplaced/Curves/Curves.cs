/*
 * Answers questions about moving values: whether a range still moves, a lerp's maximum, and where
 * and when a timed interpolator arrives.
 */
namespace Core;

public sealed partial class AnimatedRange
{
    public bool Animating => _dir != 0;
}

public sealed partial class LerpedRange
{
    public float MaxValue => _maxValue;
}

public sealed partial class TimedInterpolator
{
    public void SetAngleFix(bool af2) => AngleFix = af2;
    public void SetPositionToDestination() => SetPosition(D);
    public float GetDestination() => Corrected(D);
    /// <summary>
    /// Arriving exactly at the end of the step counts.
    /// </summary>
    public bool WillArrive(float dt) => ArriveTime <= ElapsedTime + dt;
}
