/// How much memory code leaves behind.
public static class Garbage
{
    private const int Rounds = 5;

    /// In bytes, of the round that leaves least: now and then the runtime leaves some of its own, but not in every round.
    public static long Of(Action act, int times)
    {
        Act();
        long least = long.MaxValue;
        for (int i = 0; i < Rounds && least > 0; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Act();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;

        void Act()
        {
            for (int i = 0; i < times; i++) act();
        }
    }
}
