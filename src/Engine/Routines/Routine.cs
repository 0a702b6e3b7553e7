using System.Collections;

namespace Engine;

/// A running enumerator. Yield it from another routine to wait for its end.
public sealed class Routine : IWait
{
    private readonly Stack<IEnumerator> _steps = new();
    private IWait? _wait;
    private bool _isStepping;

    internal Routine(Component? owner, IEnumerator steps)
    {
        Owner = owner;
        _steps.Push(steps);
    }

    public Component? Owner { get; }
    public bool IsDone { get; private set; }
    public bool KeepWaiting => !IsDone;

    internal bool WaitsForEndOfFrame { get; private set; }

    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        if (!_isStepping) CleanUp();      // an enumerator can't be ended while it runs
    }

    private void CleanUp()
    {
        while (_steps.TryPop(out var steps))
            try { (steps as IDisposable)?.Dispose(); }
            catch (Exception error) { EngineConsole.Exception(error, $"Routine of {Owner}"); }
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
                if (!_steps.TryPeek(out var steps)) { IsDone = true; return; }
                _isStepping = true;
                bool goesOn = steps.MoveNext();
                _isStepping = false;
                if (IsDone)
                {
                    CleanUp();
                    return;
                }
                if (!goesOn)
                {
                    // Whoever waited for this goes on in the same frame.
                    _steps.Pop();
                    continue;
                }
                switch (steps.Current)
                {
                    case IWait wait:
                        if (wait is Routine { IsDone: true }) continue;
                        _wait = wait;
                        return;
                    case IEnumerator inner:
                        _steps.Push(inner);
                        continue;
                    case var end when end == Wait.EndOfFrame:
                        WaitsForEndOfFrame = true;
                        return;
                    default:
                        return;
                }
            }
        }
        catch (Exception error)
        {
            _isStepping = false;
            EngineConsole.Exception(error, $"Routine of {Owner}");
            IsDone = true;
            CleanUp();
        }
    }
}
