/*
 * Reports progress toward the timeout, capped at 1; without a timeout it's 1.
 */
namespace Game.Battle;

public sealed partial class TriggerMagic
{
    public override float GetProgressNorm() => _triggerMagicDef.Timeout > 0 ? MathF.Min(_timer / _triggerMagicDef.Timeout, 1) : 1;
}
