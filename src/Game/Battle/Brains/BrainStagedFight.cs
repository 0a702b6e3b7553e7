using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Follows the director of a staged fight.
public sealed class BrainStagedFight : BrainBase
{
    public BrainStagedFight(CharacterGo character) : base(character, BrainId.StagedFight) => _enableTargetFinder = false;
}
