using System.Runtime;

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

    /// Loading leaves much behind, most of it decoded pictures. It takes a tenth of a second in which nothing moves: for when a screen covers everything.
    public void GiveMemoryBack()
    {
        if (!TryPart<IGraphics>(out _)) return;      // then no pictures were decoded
        GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }
}
