/*
 * Measures progress up to 1; a delay of zero counts as finished, which avoids dividing by it.
 */
namespace Game.Battle;

public sealed partial class ArrowMagic
{
    public override float GetProgressNorm() => _arrowMagicDef.Delay > 0 ? MathF.Min(_timer / _arrowMagicDef.Delay, 1) : 1;
}
