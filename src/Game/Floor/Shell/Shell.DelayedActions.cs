/*
 * Keeps actions for later and runs them on the thread that calls RunDelayedActions. Both overloads
 * of AddDelayedAction append to one list, either with the frame from which the action is due or
 * with 0 for the next run. RunDelayedActions goes through the list in order, runs what is due and
 * closes the gaps that this leaves.
 */
namespace Game.Floor;

public abstract partial class Shell
{
    /// <summary>
    /// Only the threshold for a warning; actions beyond it are still taken and run.
    /// </summary>
    private const int ManyDelayedActions = 11;

    /// <summary>
    /// AtFrame is an absolute frame number, not a number of frames still to wait, so nothing has to
    /// be counted down.
    /// </summary>
    private record struct DelayedAction(int AtFrame, Action Action);

    /// <summary>
    /// The order of the list is the order of running. Actions may append to it while
    /// RunDelayedActions goes through it.
    /// </summary>
    private readonly List<DelayedAction> _delayedActions = [];

    /// <summary>
    /// The action runs in the first run at or after the given distance: added at frame 100 with 3
    /// frames, it waits until Clock.Frame is at least 103. Frames that are skipped don't lose it.
    /// </summary>
    public void AddDelayedAction(int frames, Action action)
    {
        _delayedActions.Add(new DelayedAction(Clock.Frame + frames, action));
        // The count includes everything waiting, also from the other overload, and the warning
        // comes with each addition from the eleventh on.
        if (_delayedActions.Count >= ManyDelayedActions) Log.Init?.Warning($"Init: too many delayed actions ({_delayedActions.Count})");
    }

    /// <summary>
    /// Frame 0 is already past, so the action is due at the next run, or still in the present one
    /// if a running action adds it.
    /// </summary>
    public void AddDelayedAction(Action action) => _delayedActions.Add(new DelayedAction(0, action));

    /// Those that come due while it runs run too, in the order they were added.
    public void RunDelayedActions()
    {
        // The number of entries that stay, and so also the place for the next of them.
        int kept = 0;
        // The count is read anew in each round, which is what lets actions added meanwhile run in
        // the same pass. An action that adds itself again therefore has to ask for at least one
        // frame, or the loop finds it due over and over.
        for (int i = 0; i < _delayedActions.Count; i++)
        {
            // Copied out before the action runs, because the action may add to the list.
            var delayed = _delayedActions[i];
            if (Clock.Frame < delayed.AtFrame)
            {
                // Moves a waiting entry forward over those already done. The place written is
                // never beyond the one being read, so no unread entry is lost, and the order
                // stays.
                _delayedActions[kept++] = delayed;
                continue;
            }
            // Each action has its own catch: one that fails is logged and dropped, and those after
            // it still run.
            try { delayed.Action(); }
            catch (Exception error) { EngineConsole.Exception(error, "Delayed action"); }
        }
        // Cuts off what is left behind the kept entries. With A due, B waiting and C due, B moves
        // to place 0, one is kept and two are removed from place 1 on.
        _delayedActions.RemoveRange(kept, _delayedActions.Count - kept);
    }
}
