using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Carries an ability through that a passive grants.
public sealed class BrainPassiveAbility : BrainBase
{
    public BrainPassiveAbility(CharacterGo character) : base(character, BrainId.PassiveAbility) => _enableTargetFinder = false;

    public void SetTargets(AimResult aimResult) => throw new NotImplementedException();
    public void SetGenericActionId(string? genericActionId) => throw new NotImplementedException();
    public void Cancel() => throw new NotImplementedException();
    public void StartAttack() => throw new NotImplementedException();
    public AttackActParameters? CreateActParams() => throw new NotImplementedException();
}
