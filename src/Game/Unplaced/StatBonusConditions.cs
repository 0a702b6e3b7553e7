/*
 * Treats two sets of conditions as equivalent when their required power tags compare equal.
 */
namespace Game.Battle;

public sealed partial class StatBonusConditions
{
    public bool IsEquivalentTo(StatBonusConditions other) => RequiredPowerTags == other.RequiredPowerTags;
}
