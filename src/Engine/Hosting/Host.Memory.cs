namespace Engine;

public sealed partial class Host
{
    private int _collections = GC.CollectionCount(GC.MaxGeneration);

    /// The machine is running out of memory: whoever keeps what could be read again lets go of it.
    public event Action? MemoryLow;

    /// The collector knows how full the machine is; it tells anew with each full collection.
    private void WatchMemory()
    {
        int collections = GC.CollectionCount(GC.MaxGeneration);
        if (collections == _collections) return;
        _collections = collections;
        var memory = GC.GetGCMemoryInfo(GCKind.Any);
        if (memory.MemoryLoadBytes >= memory.HighMemoryLoadThresholdBytes) TellMemoryLow();
    }

    public void TellMemoryLow() => MemoryLow.Tell();
}
