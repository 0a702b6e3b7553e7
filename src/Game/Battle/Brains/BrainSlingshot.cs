using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Carries a slingshot flight through.
public sealed class BrainSlingshot : BrainBase
{
    public BrainSlingshot(CharacterGo character) : base(character, BrainId.Slingshot) => _enableTargetFinder = true;

    public void SetParameters(SlingshotFireParams fireParams) => throw new NotImplementedException();
    public void ForceEnd(string debugReason) => throw new NotImplementedException();
}
