/*
 * Gives the last delta as the sweep, but at least `MinSweepHeight`, also when the delta is 0 or
 * negative.
 */
namespace Game.Battle;

public sealed partial class FlightData
{
    public float GetSweep() => Math.Max(_lastDelta, MinSweepHeight);
}
