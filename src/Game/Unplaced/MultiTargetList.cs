/*
 * Lists the synced ids of the targets lazily, one for each slot.
 */
namespace Game.Battle;

public sealed partial class MultiTargetList
{
    public IEnumerable<SyncedObjectId> GetTargetSids()
    {
        // A target that is gone yields Invalid instead of being skipped, so positions still match
        // _targets.
        foreach (var target in _targets) yield return target.Exists() ? target.SyncedObjectId : SyncedObjectId.Invalid;
    }
}
