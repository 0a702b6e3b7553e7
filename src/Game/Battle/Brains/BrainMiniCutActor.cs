using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Leaves the character to a mini cut-scene.
public sealed class BrainMiniCutActor : BrainBase
{
    public BrainMiniCutActor(CharacterGo character) : base(character, BrainId.MiniCutActor) => _enableTargetFinder = false;

    public void SetDone() => throw new NotImplementedException();
}
