using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Keeps its post, and uses its special ability from there.
public sealed class BrainGuard : BrainBase
{
    public BrainGuard(CharacterGo character) : base(character, BrainId.Guard) => _enableTargetFinder = false;
}
