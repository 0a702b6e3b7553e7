using System.Diagnostics;

namespace Engine.Desktop;

/// Keeps the loop at so many frames a second at most. Time that a stall has cost is never caught up.
internal sealed class FramePace
{
    private long _last = Stopwatch.GetTimestamp();
    private long _due;

    /// Waits for the next frame, and gives the seconds since the last one.
    public float Next(int framesASecond)
    {
        long now = Stopwatch.GetTimestamp(), step = Stopwatch.Frequency / framesASecond;
        _due = Math.Max(_due + step, now - step / 2);

        // The system wakes sleepers late by up to a millisecond or so.
        while (_due - now > Stopwatch.Frequency / 500)
        {
            Thread.Sleep(1);
            now = Stopwatch.GetTimestamp();
        }
        while (now < _due)
        {
            Thread.SpinWait(20);
            now = Stopwatch.GetTimestamp();
        }

        float seconds = (float)Stopwatch.GetElapsedTime(_last, now).TotalSeconds;
        _last = now;
        return seconds;
    }
}
