using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Walks to a cell from which it reaches its target, and attacks.
public sealed class BrainGridBasedFighting(CharacterGo character) : BrainBase(character, BrainId.Fighting)
{
    public void ClearCurrentTarget(string debugReason) => _character.TargetFinder.LoseCurrentTarget(debugReason);
}
