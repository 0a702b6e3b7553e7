using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Changes the character into its other form.
public sealed class BrainTransform : BrainBase
{
    public BrainTransform(CharacterGo character) : base(character, BrainId.Transform) => _enableTargetFinder = false;
}
