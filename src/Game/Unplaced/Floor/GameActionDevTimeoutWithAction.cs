/*
 * Counts a timeout down in unscaled time, returns true while it waits, then runs the action and
 * returns false.
 */
namespace Game.Floor;

/// For developers: does something after a while.
public sealed class GameActionDevTimeoutWithAction : GameActionBase
{
    private float _timeout;
    private Action? _action;

    public GameActionDevTimeoutWithAction(float timeout, Action afterTimeoutAction) =>
        (_timeout, _action, PrettyName) = (timeout, afterTimeoutAction, "TimeoutWithAction");

    public override void OnStart() { }

    public override bool OnTick()
    {
        if ((_timeout -= Clock.UnscaledDelta) > 0) return true;
        var action = _action;
        // Cleared before the call, so a further tick can't run the action twice.
        _action = null;
        action?.Invoke();
        return false;
    }
}
