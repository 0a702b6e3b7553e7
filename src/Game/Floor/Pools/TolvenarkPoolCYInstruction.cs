namespace Game.Floor;

/// What routines wait for at the pools.
public static class TolvenarkPoolCYInstruction
{
    /// Holds a routine until the pools are filled, and for one frame at least. It can be waited for again.
    public sealed class WaitForPreloadCompletion(PoolManager manager) : IWait
    {
        private int _frame = Clock.Frame;

        public bool KeepWaiting
        {
            get
            {
                if (Clock.Frame == _frame || manager.Exists() && !manager.IsPreloadingDone()) return true;
                _frame = Clock.Frame;
                return false;
            }
        }
    }
}
