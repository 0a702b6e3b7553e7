/*
 * Asks the condition anew at each tick and ends once it holds; `blockInput` shows the busy spinner
 * under the key "condition" until then.
 */
using Game.Floor;

namespace Game.Ui;

public sealed class GameActionWaitForCondition(Func<bool> condition, bool blockInput) : GameActionBase
{
    public override void OnStart()
    {
        if (blockInput) Shell.Instance!.BusySpinner.Show("condition", false, true, true);
    }

    public override bool OnTick()
    {
        if (!condition()) return true;
        Shell.Instance!.BusySpinner.Hide("condition");
        return false;
    }
}
