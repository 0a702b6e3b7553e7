/*
 * Moves through the sequence in a circle: QueueNextAction starts a charge, Ping completes it,
 * ConsumeQueuedAction marks the action as executing, and then the next one is queued.
 * _currentActionIndex points at the queued action and _nextActionIndex at its successor. A pause
 * shares one charge with the action after it, so its successor is queued without a new charge.
 * Changes of aim set _syncTargets, which makes the next packed update carry them.
 */
namespace Game.Battle;

/// What the character does next. The server decides it.
public sealed partial class StagedFightActor
{
    /// <summary>
    /// Yields null outside the sequence, which covers the index -1 that stands before the first
    /// queueing.
    /// </summary>
    private ActionRef? ActionAt(int index) => index >= 0 && index < _actionsForStage.Count ? _actionsForStage[index] : null;

    public bool PeekNextAction(out ActionRef? action) => (action = ActionAt(_nextActionIndex)) is not null;
    public bool GetQueuedAction(out ActionRef? action) => (action = ActionAt(_currentActionIndex)) is not null;
    public string GetQueuedActionId() => ActionAt(_currentActionIndex)?.ActionId ?? "";
    /// <summary>
    /// An aim at something other than a character gives null here.
    /// </summary>
    public CharacterGo? GetNextTarget() => _targetsForNextAction.Mode == AimResult.ModeType.Character ? _targetsForNextAction.Character : null;

    public bool QueueNextAction(out ActionRef? action)
    {
        // Fails on an empty sequence, so the modulo below can't divide by zero.
        if (!PeekNextAction(out action))
        {
            (_state, _targetsForNextAction, _syncTargets) = (QueueState.NothingQueued, AimResult.NoneResults, true);
            return false;
        }
        // Has to be read before _currentActionIndex moves on.
        bool wasPause = GetQueuedActionId() == PAUSE;
        (_currentActionIndex, _state) = (_nextActionIndex, QueueState.Charging);
        // Wraps around: with three actions, 0 follows 2.
        _nextActionIndex = (_nextActionIndex + 1) % _actionsForStage.Count;
        if (wasPause) return true;       // its charge was for this one as well

        _charge = 0;
        var shown = DeduceCharge();
        PickTargetForAction(shown, out _targetsForNextAction);
        _syncTargets = true;
        return true;
    }

    /// Pauses charge together with the action that follows them.
    private ActionRef DeduceCharge()
    {
        _requiredChargeTime = 0;
        var action = _actionsForStage[_currentActionIndex];
        // Sums up to and including the first action that is no pause: a pause of 2 seconds before
        // an attack of 1.5 gives 3.5. The bound ends the loop after one round if the script holds
        // nothing but pauses.
        for (int i = 0; i < _actionsForStage.Count; i++)
        {
            action = _actionsForStage[(_currentActionIndex + i) % _actionsForStage.Count];
            _requiredChargeTime += action.Duration;
            if (action.ActionId != PAUSE) break;
        }
        _currentActionId = action.ActionId;
        return _actionsForStage[_currentActionIndex];
    }

    public void Ping(float dt)
    {
        if (_state != QueueState.Charging) throw new ArgumentOutOfRangeException(nameof(dt), _state, "Only an action that was queued can be charged.");
        _charge += dt;
        // A required time of 0 is reached with the first Ping, so even such an action spends a
        // moment in Charging.
        if (_requiredChargeTime <= _charge) _state = QueueState.Ready;
    }

    public bool ConsumeQueuedAction(out ActionRef? action)
    {
        // Set even when nothing is queued and the method returns false.
        _state = QueueState.Executing;
        return GetQueuedAction(out action);
    }

    public bool PickTargetForAction(ActionRef action, out AimResult result)
    {
        result = AimResult.NoneResults;
        if (action.ActionId == PAUSE || FindAbility(action.ActionId) is not { } ability) return false;
        bool isSpecial = action.ActionId == SpecialAbility;
        if (action.AimAssistOverride is { Length: > 0 } rules)
            Targeting.DoAimAssist(_character, rules, ability.AimFilters ?? Game.Battle.AimFilterDef.Default,
                _character.GetModifiedAbilityCatchAreaForAiming(ability, isSpecial), 0, ref result);
        // The ability's own rules are the fallback, used when the override is missing or finds
        // nobody.
        if (result.IsNone() && ability.AimAssist is { Length: > 0 }) Targeting.DoAimAssist(_character, ability, 0, ref result, isSpecial);
        return !result.IsNone();
    }
}
