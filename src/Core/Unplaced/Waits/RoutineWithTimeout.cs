/*
 * Puts a limit of real time on a routine. The constructor starts `Wrapper` on the owner, which
 * runs the routine and then sets `_done`. Whoever yields this object asks `KeepWaiting`, which
 * ends the wait at that flag or at the deadline.
 */
using System.Collections;
using Engine;

namespace Core;

/// Runs a routine on its owner and waits for it, but not longer than so many seconds of real time.
public sealed class RoutineWithTimeout : WaitStep
{
    private readonly Component _owner;
    private readonly double _timeoutAt;
    private Routine? _routine;
    private bool _done;

    public RoutineWithTimeout(Component owner, IEnumerator e, float timeoutInSecs)
    {
        _owner = owner;
        _timeoutAt = Now + timeoutInSecs;
        _routine = owner.StartRoutine(Wrapper(e));
    }

    public bool Timeout => Now >= _timeoutAt;

    private static double Now => Host.Current.Clock.RealTime;

    public override bool KeepWaiting
    {
        get
        {
            // Comes before the clock: a routine that has finished is not stopped, even if the
            // deadline has passed by now.
            if (_done) return false;
            if (!Timeout) return true;
            // The routine is stopped only when somebody asks here, not by the clock itself.
            if (_owner.Exists()) _routine?.Stop();
            _routine = null;
            return false;
        }
    }

    private IEnumerator Wrapper(IEnumerator e)
    {
        EngineConsole.Info("step1");
        yield return e;
        EngineConsole.Info("step2");
        _done = true;
        EngineConsole.Info("step3");
    }
}

public static class Extensions
{
    public static RoutineWithTimeout StartRoutineWithTimeout(this Component owner, IEnumerator e, float timeoutInSecs) => new(owner, e, timeoutInSecs);
}
