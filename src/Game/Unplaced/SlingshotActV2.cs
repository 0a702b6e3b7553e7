/*
 * Describes the slingshot act for debugging.
 */
namespace Game.Battle;

public sealed partial class SlingshotActV2
{
    /// <summary>
    /// Without a controller there is no total distance, so the next queued trigger is shown
    /// instead.
    /// </summary>
    public override string GetDebugString() => _controller is not null
        ? $"{Name} ({_state})-({_distanceTravelled:0}/{_controller.DistanceToTravel:0})"
        : $"{Name} ({_distanceTravelled:0}) next trigger: {(_syncTriggerQueue.Count > 0 ? _syncTriggerQueue[0] : "none")}";
}
