using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Does what a developer asks for.
public sealed class BrainDebug : BrainBase
{
    public BrainDebug(CharacterGo character) : base(character, BrainId.BrainDebug) => _enableTargetFinder = false;

    public string SetData(string actionId) => throw new NotImplementedException();
    public string CheckTriggerAttack() => throw new NotImplementedException();
}
