using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Hangs in the player's hand.
public sealed class BrainPickUp : BrainBase
{
    public BrainPickUp(CharacterGo character) : base(character, BrainId.PickUp) => _enableTargetFinder = false;
}
