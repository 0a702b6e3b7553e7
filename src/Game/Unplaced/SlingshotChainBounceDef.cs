/*
 * Holds the choice of how a slingshot's bounce chain ends.
 */
namespace Game.Battle;

public sealed partial class SlingshotChainBounceDef
{
    public EndBehaviorType EndBehavior;

    public enum EndBehaviorType { BounceToRandomValidPosition }
}
