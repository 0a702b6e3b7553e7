using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Reacts to what the character can't help: stuns, fright, pushes.
public sealed class BrainExternalInfluence : BrainBase
{
    public BrainExternalInfluence(CharacterGo character) : base(character, BrainId.ExternalInfluence) => _enableTargetFinder = false;

    public bool HasExternalInfluence() => throw new NotImplementedException();
}
