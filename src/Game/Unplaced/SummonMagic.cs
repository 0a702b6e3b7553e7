/*
 * Reports summoning progress as timer over delay, capped at 1; without a delay it's 1.
 */
namespace Game.Battle;

public sealed partial class SummonMagic
{
    public override float GetProgressNorm() => _summonMagicDef.Delay > 0 ? MathF.Min(_timer / _summonMagicDef.Delay, 1) : 1;
}
