/*
 * Clears the target finder flag and leaves the rest to BrainBase.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Falls to the ground.
public sealed class BrainFalling : BrainBase
{
    public BrainFalling(CharacterGo character) : base(character, BrainId.Falling) => _enableTargetFinder = false;
}
