/*
 * Accepts a request for debug statistics and writes nothing.
 */
namespace Game.Battle;

public sealed partial class SyncedObjectPool
{
    public void DumpDebugStats(string prefix) { }
}
