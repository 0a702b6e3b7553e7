/*
 * Offers short ways into the pool: stopping the effects that run to their end, and announcing
 * usage by character and effect, joined into one id first.
 */
using Game.Battle;

namespace Game.Client;

public sealed partial class EffectPool
{
    public int StopAllEffectsRunningToEnd() => StopTrackedEffects(TrackingCategory.RunningToEnd);

    public Transform? DefaultEffectPool { get; } = defaultEffectPool;

    public void AddPredictedUsage(string charId, string effectId, int count) => AddPredictedUsage(NewCharacterAssets.GenerateEffectId(charId, effectId), count);
}
