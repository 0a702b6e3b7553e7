/*
 * Drives the character's StagedFightActor, which holds the queue, by its charge state. An action
 * is queued, charged by Ping, executed when ready, and followed by the next once the character is
 * no longer busy. The brain supplies the time and starts the acts; which action comes next is up
 * to the actor. Without an actor it stays idle.
 */
using static Game.Battle.CharacterGo;
using static Game.Battle.StagedFightActor;

namespace Game.Battle;

/// Follows the script of a staged fight.
public sealed class BrainStagedFight : BrainBase
{
    public BrainStagedFight(CharacterGo character) : base(character, BrainId.StagedFight) => _enableTargetFinder = false;

    private bool IsBusy => _character.IsPerformingGenericAction() || _character.IsRegularAttacking() || _character.IsSpecialAbilityRunning();

    public override void OnEnterState() => Idle("Entering staged fight brain");

    public override void Tick()
    {
        if (_character.StagedFight is not { } actor) return;
        switch (actor.GetChargeState())
        {
            case QueueState.NothingQueued:
                if (!IsBusy) QueueNext(actor);
                break;
            case QueueState.Charging: actor.Ping(Dt.Fixed); break;
            case QueueState.Ready:
                if (!IsBusy) ExecuteNext(actor);
                break;
            case QueueState.Executing:
                // Executing also covers actions that started no act, such as pauses. Nothing is
                // busy then, so the next tick already queues the following action.
                if (IsBusy) break;
                QueueNext(actor);
                if (actor.GetNextTarget() is { } target && target.Exists()) IdleTowards(target.Position, "Charging next attack");
                else Idle("Charging next attack");
                break;
        }
    }

    private void QueueNext(StagedFightActor actor)
    {
        if (actor.QueueNextAction(out var action)) Log.StagedFight?.Log($"Queueing action '{action!.ActionId}' on SID {(uint)_character.SyncedObjectId}");
    }

    /// An action without anybody to aim at is left out.
    private void ExecuteNext(StagedFightActor actor)
    {
        // Consuming sets the state to Executing before anything else is checked. Each early return
        // below therefore skips the action instead of trying it again on the next tick.
        if (!actor.ConsumeQueuedAction(out var action) || action!.ActionId == PAUSE) return;
        var aim = actor.GetAimResultForQueuedAction();
        // The aim dates from queueing, and its target may have died during the charge; in that
        // case a new one is picked now.
        if (!aim.IsValid() || aim.Character?.IsDead() == true) actor.PickTargetForAction(action, out aim);
        if (!aim.IsValid()) return;

        bool isRegular = action.ActionId == RegularAttack, isSpecial = action.ActionId == SpecialAbility;
        var ability = isRegular ? _character.RegularAttack : isSpecial ? _character.SpecialAbility : _character.GetGenericActionDef(action.ActionId);
        if (ability is null) return;
        var parameters = AttackActParameters.CreateFromAbilityAndAimResult(_character, ability, aim);
        if (isRegular || isSpecial) _character.StartAct(isRegular ? ActSlotId.RegularAttack : ActSlotId.SpecialAbility, parameters, "Starting attack");
        else _character.StartGenericAct(action.ActionId, parameters, "Starting attack");
    }
}
