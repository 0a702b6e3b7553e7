namespace Core;

public sealed partial class ReplicatedTimer
{
    /// The server's value as a share of the target.
    public float ActualProgress
    {
        get
        {
            if (float.IsInfinity(_targetValue)) return 0;
            return _targetValue == 0 ? 1 : Math.Clamp(_rabbitValue / _targetValue, 0, 1);
        }
    }
}
