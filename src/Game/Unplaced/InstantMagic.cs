/*
 * Reports progress as elapsed time over the delay, capped at 1: a timer of 0.5 with a delay of 2
 * gives 0.25. Without a delay it is 1 at once, which also avoids dividing by zero.
 */
namespace Game.Battle;

public sealed partial class InstantMagic
{
    public override float GetProgressNorm() => _instantMagicDef.Delay > 0 ? MathF.Min(_timer / _instantMagicDef.Delay, 1) : 1;
}
