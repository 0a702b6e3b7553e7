/// How much memory code leaves behind.
public static class Garbage
{
    private const int Rounds = 5;

    /// In bytes, of the round that leaves least: now and then the runtime leaves some of its own, but not in every round. What `prepare` leaves doesn't count.
    public static long Of(Action act, int times, Action? prepare = null)
    {
        Round();
        long least = long.MaxValue;
        for (int i = 0; i < Rounds && least > 0; i++) least = Math.Min(least, Round());
        return least;

        long Round()
        {
            long bytes = 0;
            for (int i = 0; i < times; i++)
            {
                prepare?.Invoke();
                long before = GC.GetAllocatedBytesForCurrentThread();
                act();
                bytes += GC.GetAllocatedBytesForCurrentThread() - before;
            }
            return bytes;
        }
    }
}
