/*
 * Carries segments and triggers from the server to clients. PackUpdate writes each queue as a
 * count and its entries and then empties it, so an entry goes out once; UnpackUpdate has to read
 * in the same order.
 */
namespace Game.Battle;

public sealed partial class SlingshotActV2
{
    private static readonly Comparison<SlingshotSyncTrigger> ByDistance = static (a, b) => a.TriggerAtDistance.CompareTo(b.TriggerAtDistance);

    public override void PackUpdate(TypedBinaryWriter w)
    {
        w.WriteInt(_syncTriggerQueue.Count);
        foreach (var trigger in _syncTriggerQueue) trigger.Serialize(w, _vfxSyncing);
        _syncTriggerQueue.Clear();

        w.WriteInt(_trajectorySegmentQueue.Count);
        foreach (var segment in _trajectorySegmentQueue) segment.Serialize(w, _vfxSyncing);
        _trajectorySegmentQueue.Clear();
    }

    public override void UnpackUpdate(TypedBinaryReader r)
    {
        int triggers = r.ReadCount();
        for (int i = 0; i < triggers; i++) _syncTriggerQueue.Add(SlingshotSyncTrigger.Deserialize(r, _character, _vfxSyncing));
        // A new trigger may belong before some that still wait, so the whole list is sorted again.
        if (triggers > 0) _syncTriggerQueue.Sort(ByDistance);

        for (int left = r.ReadCount(); left > 0; left--) _trajectorySegmentQueue.Enqueue(SlingshotTrajectorySegment.Deserialize(r, _character, _vfxSyncing));
    }
}
