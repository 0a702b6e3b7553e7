/*
 * Idles at its post and asks for the fighting brain when a timed sweep finds a target within
 * reach; damage goes to WakeByDamage. The special ability is served on each step, not just on
 * sweeps, and relies on the target that the last sweep left in the finder.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Keeps its post, and uses its special ability from there.
public sealed class BrainGuard : BrainBase
{
    private const float SweepInterval = 0.15f;      // seconds

    private float _timer;

    public BrainGuard(CharacterGo character) : base(character, BrainId.Guard) => _enableTargetFinder = false;

    public override void OnEnterState() => Idle("Enter guard state");
    public override void OnDamageTaken(Combat.DamageParcel damage) => WakeByDamage("Guard brain took damage");

    public override void Tick()
    {
        if ((_timer += Dt.Fixed) > SweepInterval)
        {
            _timer = 0;
            if (LookForTarget() && AttackReachTools.IsWithinAttackReach(_character, TargetFinder.BestFoundTarget!, true))
                Request(BrainId.Fighting, "Encountered target");
        }
        UseSpecialAbility();
    }

    private void UseSpecialAbility()
    {
        if (!_character.IsServerControlled || !_character.HasSpecialAbility() || _character.SpecialAbility is not { } ability) return;
        // Without a found target charging stops too, unless the ability can aim at the character
        // itself.
        if (TargetFinder.BestFoundTarget is null && ability.AimFilters is not { CanAimAtSelf: true }) return;

        var charger = _character.GetSpecialCharger();
        // A fill time of 10 s adds a tenth of the step time, so 10 s of steps add up to 1.
        if (ability.TimeToFillUpCharge > 0) charger.AddCharge(Dt.Fixed / ability.TimeToFillUpCharge);
        if (!_character.CanTriggerSpecialAbilityNow() || ability.AimAssist is not { Length: > 0 }) return;

        var aim = AimResult.NoneResults;
        Targeting.DoAimAssist(_character, ability, 0, ref aim, true);
        if (!aim.IsValid() || _character.GetSquad() is { } squad && !squad.IsSpecialAbilityCooldownReady(aim.Character)) return;
        ((CharacterServerGo)_character).TriggerSpecialAbility(aim, false, false);
        charger.ExpendCharge();
    }
}
