/*
 * Lets others read how many regular attacks were counted.
 */
namespace Game.Battle;

public sealed partial class CombatCounterComponent
{
    public int GetRegularAttackCount() => _regularAttackCounter;
}
