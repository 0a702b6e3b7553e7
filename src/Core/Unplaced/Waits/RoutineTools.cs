using System.Collections;
using Engine;

namespace Core;

public static class RoutineTools
{
    /// A wait that ends when somebody clears its flag.
    public sealed class Promise<T> : WaitStep
    {
        public bool IsWaiting { get; set; } = true;
        public override bool KeepWaiting => IsWaiting;
    }

    /// A mark that a routine can yield instead of null: it goes on in the next frame.
    public sealed class Yield;

    /// Runs a routine to its end on this thread, without frames. What needs frames to pass can't be waited for here.
    public static void RunRoutine(IEnumerator it)
    {
        for (int steps = 1; it.MoveNext(); steps++)
        {
            if (it.Current is IEnumerator inner) RunRoutine(inner);
            else if (it.Current is { } unknown) EngineConsole.Warning($"{nameof(RunRoutine)}: got unknown value: {unknown}");

            if (steps % 1000 == 0) EngineConsole.Info($"{nameof(RunRoutine)}: waiting...");
            Thread.Sleep(1);
        }
    }

    public static IEnumerator DelayOneFrame(Action f)
    {
        yield return null;
        f();
    }
}
