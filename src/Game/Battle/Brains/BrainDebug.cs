/*
 * Plays one requested action, then idles. CheckTriggerAttack takes the pending id, looks up its
 * ability, aims with aim assist and starts the matching act; it runs on entry and can be called
 * again while the brain is active. Tick puts the character back to idle once an act is done.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Does what a developer asks for.
public sealed partial class BrainDebug : BrainBase
{
    private string _nextActionId = "";

    public BrainDebug(CharacterGo character) : base(character, BrainId.BrainDebug) => _enableTargetFinder = false;

    public override void OnEnterState() => CheckTriggerAttack();
    public override void OnLeaveState() => _nextActionId = "";

    public override void Tick()
    {
        if (_character.CurrentAct is { } act && act.IsDone()) _character.StartAct(ActSlotId.Idle, new IdleActParameters(), "Fallback idle act");
    }

    /// Tells what went wrong.
    public string CheckTriggerAttack()
    {
        // An empty string means success, or that nothing was pending.
        if (_nextActionId.Length == 0) return "";

        var actionId = _nextActionId;
        // Cleared before anything can fail, so a request that finds no action or target is
        // dropped, not retried.
        _nextActionId = "";
        bool isSpecial = actionId == SPECIAL_ABILITY_ID, isRegular = actionId == REGULAR_ATTACK_ID;
        if ((isSpecial ? _character.SpecialAbility : isRegular ? _character.RegularAttack : _character.GetGenericActionDef(actionId)) is not { } ability)
            return "Action not found";

        var aim = AimResult.NoneResults;
        Targeting.DoAimAssist(_character, ability, 0, ref aim, isSpecial);
        if (!aim.IsValid()) return "Aim Assist found no target for action";

        var parameters = AttackActParameters.CreateFromAbilityAndAimResult(_character, ability, aim);
        if (isSpecial || isRegular) _character.StartAct(isSpecial ? ActSlotId.SpecialAbility : ActSlotId.RegularAttack, parameters, "Brain Debug");
        else _character.StartGenericAct(actionId, parameters, "Brain Debug");
        return "";
    }
}
