/*
 * Adds a reward by moving progress on from its current value over the given duration.
 */
namespace Game.Meta;

public abstract partial class TotalizerBase
{
    public void AddReward(int amount, float duration) => SetProgress(_currentProgressValue + amount, duration);
}
