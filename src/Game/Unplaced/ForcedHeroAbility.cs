/*
 * Reports a target only when the target radius is above zero.
 */
namespace Game.Battle;

public sealed partial class ForcedHeroAbility
{
    public bool HasTarget => TargetRadius > 0;
}
