using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Walks towards the level's target as long as there are enemies.
public sealed class BrainStroll : BrainBase
{
    public BrainStroll(CharacterGo character) : base(character, BrainId.Strolling) => _enableTargetFinder = true;
}
