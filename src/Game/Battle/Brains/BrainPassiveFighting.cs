using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Attacks what comes within reach, without ever moving.
public sealed class BrainPassiveFighting : BrainBase
{
    public BrainPassiveFighting(CharacterGo character) : base(character, BrainId.PassiveFighting) => _enableTargetFinder = true;
}
