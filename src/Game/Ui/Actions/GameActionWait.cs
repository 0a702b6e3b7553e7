/*
 * Counts the seconds down by `Clock.Delta`, with the busy spinner shown under the key "wait" if
 * input is to be blocked.
 */
using Game.Floor;

namespace Game.Ui;

/// Lets game time pass.
public sealed class GameActionWait(float seconds, bool blockInput, bool showBusySpinnerVisuals) : GameActionBase
{
    private float _left = seconds;

    public override void OnStart()
    {
        if (blockInput) Shell.Instance!.BusySpinner.Show("wait", false, true, showBusySpinnerVisuals);
    }

    public override bool OnTick()
    {
        // Subtracts before it tests, so zero seconds end at the first tick.
        if ((_left -= Clock.Delta) > 0) return true;
        Shell.Instance!.BusySpinner.Hide("wait");
        return false;
    }
}
