/*
 * Runs the special ability's act once and then asks for the default brain. SetTargets has to come
 * before the brain is entered, because OnEnterState decides by _actParams whether there is
 * anything to start.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Carries a special ability through.
public sealed partial class BrainSpecialAbility : BrainBase
{
    private enum State { WaitForAbility, Cancelling, Stopping }

    private State _state;
    private AttackActParameters? _actParams;

    public BrainSpecialAbility(CharacterGo character) : base(character, BrainId.SpecialAbility) => _enableTargetFinder = false;

    /// <summary>
    /// Cancelling counts as done from the moment it is set, before Tick has asked for another
    /// brain.
    /// </summary>
    public override bool IsDone() => _state is State.Cancelling or State.Stopping;
    public void Cancel() => _state = State.Cancelling;

    /// Without an aim, a charge that was paid comes back.
    public void SetTargets(AimResult aimResult, bool chargePaid)
    {
        // Dropped first, so that the parameters of an earlier aim can't start an act when this aim
        // yields none.
        _actParams = null;
        if (aimResult.IsNone())
        {
            if (chargePaid) _character.GetSpecialCharger().SetCharge(1);
        }
        else if (_character.SpecialAbility is { } ability)
        {
            _actParams = AttackActParameters.CreateFromAbilityAndAimResult(_character, ability, aimResult);
            _actParams.ChargePaid = chargePaid;
        }
    }

    public override void OnEnterState()
    {
        _state = _actParams is null ? State.Cancelling : State.WaitForAbility;
        if (_actParams is not null) _character.StartAct(ActSlotId.SpecialAbility, _actParams, "Starting special ability ");
    }

    public override void Tick()
    {
        // Repeats the request on each tick while cancelling, whereas a finished ability moves to
        // Stopping and asks once.
        if (_state == State.Cancelling) RequestDefault("Special Ability had no valid target");
        else if (_state == State.WaitForAbility && !_character.IsSpecialAbilityRunning())
        {
            _state = State.Stopping;
            RequestDefault("Special Ability is done");
        }
    }
}
