using Engine;

/// For what happens beside the frames: files, calls, other processes.
public static class RealTime
{
    private const int MostFrames = 30_000;      // each with a rest, so that a busy machine gets the time that it needs
    private const int Patience = 120_000;       // milliseconds

    /// Waits until it is so, without a frame; false when it doesn't come.
    public static bool Until(Func<bool> done) => SpinWait.SpinUntil(done, Patience);

    /// Steps the host until it is so; false when it doesn't come.
    public static bool RunUntil(this Host host, Func<bool> done, float step = 1 / 60f)
    {
        for (int frame = 0; !done(); frame++)
        {
            if (frame == MostFrames) return false;
            host.Step(step);
            Thread.Sleep(1);
        }
        return true;
    }
}
