/*
 * Lets the beam act be interrupted only once it's done, and describes it for debugging.
 */
namespace Game.Battle;

public sealed partial class TargetedBeamAct
{
    public override bool CanBeInterrupted() => IsDone();

    /// <summary>
    /// The existence check comes before the id is read.
    /// </summary>
    public override string GetDebugString() =>
        $"{Name} time {_timer}s/{_animTime}s, target SIDs {string.Join(", ", _targetsListCache.Select(target => target.Exists() ? target.SyncedObjectId.ToString() : "<Null>"))}";
}
