using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Stands and watches for targets.
public sealed class BrainSeek : BrainBase
{
    public BrainSeek(CharacterGo character) : base(character, BrainId.Seek) => _enableTargetFinder = false;
}
