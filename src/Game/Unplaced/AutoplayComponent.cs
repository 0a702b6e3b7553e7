/*
 * Adds autoplay steps as runners for this component's player, one for boost selection and one for
 * continuing after placement.
 */
using Proto;

namespace Game.Battle;

public sealed partial class AutoplayComponent
{
    public void SkipBoostSelection(List<BoostInstance> boosts, int count, bool showVisuals) =>
        AddRunner(new SkipBoostSelection(_player, boosts, count, showVisuals));

    public void SkipPlacementContinue() => AddRunner(new SkipPlacementContinue(_player));
}
