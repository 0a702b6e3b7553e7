using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Stays near its place in the formation.
public sealed class BrainHoldPosition : BrainBase
{
    public BrainHoldPosition(CharacterGo character) : base(character, BrainId.HoldPosition) => _enableTargetFinder = true;
}
