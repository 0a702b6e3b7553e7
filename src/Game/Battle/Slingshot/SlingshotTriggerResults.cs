namespace Game.Battle;

/// What follows from an event. Each controller that reacts to it adds its part.
public struct SlingshotTriggerResults
{
    public static readonly SlingshotTriggerResults None = default;

    public SlingshotTrajectorySegment? NewTrajectorySegment;
    public List<SlingshotSyncTrigger>? NewSyncTriggers;
    public bool TriggeredBounce, TriggeredNonBounceImpact;
    public float CalculatedDistanceToTravel;        // 0: as before

    public void AddSyncTrigger(SlingshotSyncTrigger trigger) => (NewSyncTriggers ??= new List<SlingshotSyncTrigger>(4)).Add(trigger);
}
