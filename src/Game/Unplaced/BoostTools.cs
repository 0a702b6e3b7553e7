/*
 * Treats two boosts as equal when their BoostCase and BoostIds match.
 */
using Proto;

namespace Game.Floor;

public sealed partial class BoostTools
{
    public bool BoostInstancesAreMemberwiseEqual(BoostInstance a, BoostInstance b) => a.BoostCase == b.BoostCase && BoostIds(a) == BoostIds(b);
}
