/*
 * Runs an enumerator piece by piece, one Step at a time, with nested enumerators on a stack whose
 * top one is running. Step returns when something yielded asks to wait, and looks at that wait
 * again on the next call. A routine that runs to its end steps those waiting for it at once;
 * IsDone is final, however it came about.
 */
using System.Collections;

namespace Engine;

/// A running enumerator. Yield it from another routine to wait for its end.
public sealed class Routine : IWait
{
    private readonly Stack<IEnumerator> _steps = new();
    private IWait? _wait;
    private bool _isStepping;
    private List<Routine>? _waiters;

    internal Routine(Component? owner, IEnumerator steps)
    {
        Owner = owner;
        _steps.Push(steps);
    }

    public Component? Owner { get; }
    public bool IsDone { get; private set; }
    public bool KeepWaiting => !IsDone;

    internal bool WaitsForEndOfFrame { get; private set; }

    /// Started or continued in this frame already.
    internal int LastFrame = -1;

    /// <summary>
    /// Doesn't step the waiters: they go on at their own next Step, as KeepWaiting is false from
    /// now on.
    /// </summary>
    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        if (!_isStepping) CleanUp();      // an enumerator can't be ended while it runs
    }

    private void CleanUp()
    {
        // Innermost first, so finally blocks run in the usual order. One that throws is reported
        // and the rest still get their turn.
        while (_steps.TryPop(out var steps))
            try { (steps as IDisposable)?.Dispose(); }
            catch (Exception error) { EngineConsole.Exception(error, $"Routine of {Owner}"); }
    }

    /// Whoever waits for this goes on in the same frame, wherever it stands in the list.
    private void ContinueWaiters()
    {
        foreach (var waiter in _waiters ?? [])
        {
            // A waiter may have gone on to something else since it signed up.
            if (waiter._wait != this) continue;
            waiter.LastFrame = Host.Current.Clock.Frame;
            waiter.Step();
        }
    }

    internal void Step()
    {
        if (Owner is { IsDestroyed: true }) Stop();
        if (IsDone) return;
        try
        {
            if (_wait is { KeepWaiting: true }) return;
            _wait = null;
            WaitsForEndOfFrame = false;
            while (!IsDone)
            {
                if (!_steps.TryPeek(out var steps))
                {
                    // Set before the waiters are stepped, or they would find KeepWaiting still
                    // true and return.
                    IsDone = true;
                    ContinueWaiters();
                    return;
                }
                _isStepping = true;
                bool goesOn = steps.MoveNext();
                _isStepping = false;
                // The enumerator stopped its own routine while running, and Stop left the cleaning
                // up to this place.
                if (IsDone)
                {
                    CleanUp();
                    return;
                }
                if (!goesOn)
                {
                    // Whoever waited for this goes on in the same frame.
                    _steps.Pop();
                    // The enumerator below goes on in the same call, so the end of a nested one
                    // costs no frame.
                    continue;
                }
                switch (steps.Current)
                {
                    case IWait wait:
                        if (wait is Routine inner)
                        {
                            // Already over, so there is nothing to wait for and nobody left to
                            // wake this one.
                            if (inner.IsDone) continue;
                            (inner._waiters ??= []).Add(this);
                        }
                        _wait = wait;
                        return;
                    case IEnumerator nested:
                        _steps.Push(nested);
                        continue;
                    case var end when end == Wait.EndOfFrame:
                        WaitsForEndOfFrame = true;
                        return;
                    default:
                        // Null or any other value just waits for the next Step.
                        return;
                }
            }
        }
        catch (Exception error)
        {
            // The exception skipped the reset after MoveNext. An error in a nested enumerator ends
            // the whole routine; the outer ones can't catch it.
            _isStepping = false;
            EngineConsole.Exception(error, $"Routine of {Owner}");
            IsDone = true;
            CleanUp();
        }
    }
}
