/*
 * Hands out pooled clock timers in a known state, so nothing from an earlier use shows.
 */
using Game.Floor;

namespace Game.Meta;

public sealed partial class ClockTimer
{
    private const string PooledTemplate = "a331f38f8045d0043a1314d7d86e5e79";

    public static ClockTimer? GetPooledInstance()
    {
        // Null when the pool yields no timer, so callers must check.
        if (PoolManager.GetByGuid<ClockTimer>(PooledTemplate) is not { } timer) return null;
        (timer.Transform.LocalScale, timer.Transform.LocalPosition) = (Vector3.One, Vector3.Zero);
        // Cleared and hidden before the object is activated.
        timer.Setup(null);
        timer.Show(false, null);
        timer.Object.ActiveSelf = true;
        (timer.AutoHideAfterFinnish, timer.AutoReturnToPool) = (true, true);
        return timer;
    }
}
