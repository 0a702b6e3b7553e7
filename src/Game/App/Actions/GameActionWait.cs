/*
 * Holds the queue until the ticks add up to the given seconds: 0.5 with ticks of 0.2 ends on the
 * third. Zero ends on the first.
 */
namespace Game.App;

/// Lets game time pass.
public sealed class GameActionWait(float seconds, bool blockInput, bool showBusySpinnerVisuals) : GameActionBase
{
    private float _left = seconds;

    public override void OnStart()
    {
        if (blockInput) Init.Instance!.BusySpinner.Show("wait", false, true, showBusySpinnerVisuals);
    }

    public override bool OnTick()
    {
        if ((_left -= Clock.Delta) > 0) return true;
        Init.Instance!.BusySpinner.Hide("wait");
        return false;
    }
}
