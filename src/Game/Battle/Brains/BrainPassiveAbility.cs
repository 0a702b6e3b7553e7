/*
 * Runs one ability to its end and then asks for the default brain. SetTargets and, for one of the
 * character's actions, SetGenericActionId must be called before entry, because OnEnterState builds
 * the act parameters from them. Tick watches until the act no longer runs.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Carries an ability through that a passive grants: its own, or one of the character's actions.
public sealed partial class BrainPassiveAbility : BrainBase
{
    private enum State { WaitForAbility, Cancelling, Stopping }

    private State _state;
    private AimResult _targetResult = AimResult.NoneResults;
    private string? _genericActionId;

    public BrainPassiveAbility(CharacterGo character) : base(character, BrainId.PassiveAbility) => _enableTargetFinder = false;

    private bool IsGeneric => !string.IsNullOrEmpty(_genericActionId);

    public override bool IsDone() => _state is State.Cancelling or State.Stopping;
    public void SetTargets(AimResult aimResult) => _targetResult = aimResult;
    /// <summary>
    /// Kept until set again; null or empty selects the character's own passive ability.
    /// </summary>
    public void SetGenericActionId(string? genericActionId) => _genericActionId = genericActionId;
    public override void OnEnterState() => StartAttack();

    public void StartAttack()
    {
        var parameters = CreateActParams();
        // Without a target no act starts, and the next Tick asks for the default brain.
        _state = parameters is null ? State.Cancelling : State.WaitForAbility;
        if (parameters is null) return;
        if (IsGeneric) _character.StartGenericAct(_genericActionId!, parameters, "Starting generic act passive ability");
        else _character.StartAct(ActSlotId.PassiveAbility, parameters, "Starting passive ability ");
    }

    public AttackActParameters? CreateActParams()
    {
        if (_targetResult.IsNone()) return null;
        var ability = IsGeneric ? _character.GetGenericActionDef(_genericActionId!) : _character.GetPassiveAbility()?.Def;
        // Without a definition the act is built from the aim alone.
        return ability is null ? AttackActParameters.CreateFromAimResult(_character, _targetResult)
            : AttackActParameters.CreateFromAbilityAndAimResult(_character, ability, _targetResult);
    }

    public override void Tick()
    {
        if (_state == State.Cancelling) RequestDefault("Passive Ability had no valid target");
        else if (_state == State.WaitForAbility && !(IsGeneric ? _character.IsPerformingGenericAction() : _character.IsPassiveAbilityRunning()))
        {
            // Set first, so IsDone already holds during the request, and later steps don't ask
            // again.
            _state = State.Stopping;
            RequestDefault(IsGeneric ? "Generic action passive ability is done" : "Passive Ability is done");
        }
    }
}
