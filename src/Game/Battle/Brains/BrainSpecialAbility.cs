using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Carries a special ability through.
public sealed class BrainSpecialAbility : BrainBase
{
    public BrainSpecialAbility(CharacterGo character) : base(character, BrainId.SpecialAbility) => _enableTargetFinder = false;

    public void SetTargets(AimResult aimResult, bool chargePaid) => throw new NotImplementedException();
    public void Cancel() => throw new NotImplementedException();
}
