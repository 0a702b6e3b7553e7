using System.Diagnostics;
using Engine;

/// For what happens beside the frames: files, calls, other processes.
public static class RealTime
{
    private const int LongestWait = 30;      // seconds

    /// Steps the host until it is so; false when it doesn't come.
    public static bool RunUntil(this Host host, Func<bool> done, float step = 1 / 60f)
    {
        for (var watch = Stopwatch.StartNew(); !done(); Thread.Sleep(1))
        {
            if (watch.Elapsed.TotalSeconds > LongestWait) return false;
            host.Step(step);
        }
        return true;
    }
}
