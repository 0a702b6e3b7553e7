using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Plays a character's end.
public sealed class BrainDead : BrainBase
{
    public BrainDead(CharacterGo character) : base(character, BrainId.Death) => _enableTargetFinder = false;
}
