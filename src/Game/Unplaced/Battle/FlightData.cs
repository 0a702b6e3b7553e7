/*
 * Reports the last delta as a sweep height, raised to at least 80.
 */
namespace Game.Battle;

public sealed partial class FlightData
{
    public const float MinSweepHeight = 80;

    public float GetSweep() => Math.Max(_lastDelta, MinSweepHeight);
}
