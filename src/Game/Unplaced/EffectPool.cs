namespace Game.Client;

public sealed partial class EffectPool
{
    public int StopAllEffectsRunningToEnd() => StopTrackedEffects(TrackingCategory.RunningToEnd);
}
