/*
 * Holds the queue until the condition is true. It runs on each tick until then, so it should be
 * cheap.
 */
namespace Game.App;

public sealed class GameActionWaitForCondition(Func<bool> condition, bool blockInput) : GameActionBase
{
    public override void OnStart()
    {
        if (blockInput) Init.Instance!.BusySpinner.Show("condition", false, true, true);
    }

    public override bool OnTick()
    {
        if (!condition()) return true;
        Init.Instance!.BusySpinner.Hide("condition");
        return false;
    }
}
