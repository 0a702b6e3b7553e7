using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Walks on until a target shows.
public sealed class BrainTravelling : BrainBase
{
    public BrainTravelling(CharacterGo character) : base(character, BrainId.Travelling) => _enableTargetFinder = true;
}
