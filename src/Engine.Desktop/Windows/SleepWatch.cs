using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// Notices that the whole system slept: the wall clock went on while the processor's stood still.
internal sealed partial class SleepWatch
{
    private static readonly TimeSpan Least = TimeSpan.FromSeconds(5);

    private TimeSpan _asleep = Asleep();

    public bool HasSlept()
    {
        var asleep = Asleep();
        bool slept = asleep - _asleep > Least;
        _asleep = asleep;
        return slept;
    }

    private static TimeSpan Asleep() => DateTime.UtcNow - DateTime.UnixEpoch - Awake();

    private static TimeSpan Awake()
    {
        if (!OperatingSystem.IsWindows()) return Stopwatch.GetElapsedTime(0);
        QueryUnbiasedInterruptTime(out long awake);      // there the stopwatch also counts sleep
        return TimeSpan.FromTicks(awake);
    }

    [LibraryImport("kernel32.dll")]
    private static partial int QueryUnbiasedInterruptTime(out long time);
}
