namespace Core;

public sealed partial class TimedInterpolator
{
    public void SetAngleFix(bool af2) => AngleFix = af2;
    public void SetPositionToDestination() => SetPosition(D);
    public float GetDestination() => Corrected(D);
    /// <summary>
    /// Also true once the time has passed: arrival at 2 with 3 elapsed holds even for a `dt` of 0.
    /// </summary>
    public bool WillArrive(float dt) => ArriveTime <= ElapsedTime + dt;
}
