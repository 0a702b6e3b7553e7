/*
 * Takes in events and orders from outside and turns them into the state that the sweeps read. Best
 * and current target are kept apart: a sweep proposes BestFoundTarget, and SelectBestTarget makes
 * it the current one. Losing the current target sweeps at once, while taunts, suggestions and a
 * lost best target queue a sweep for the next tick. Changes to the current target made here pass
 * through SetCurrentTarget, so that the squad hears of them. Apart from Setup, which checks for
 * itself, the public methods assert that they run on the server.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// What others tell the finder, and ask of it.
public sealed partial class TargetFinder
{
    public void Setup()
    {
        if (_character.IsServer) InstantTargetSweep();
    }

    /// Makes the best found target the one to fight, also when there is none.
    public void SelectBestTarget(string debugReason)
    {
        _character.AssertIsServer();
        // Leaving early when nothing changes spares the squad a repeated notice.
        if (CurrentTarget == BestFoundTarget) return;
        SetCurrentTarget(BestFoundTarget);
        CurrentTargetReason = _bestFoundTargetReason;
    }

    public void ManuallySetCurrentTargetFromHierarchy(CharacterGo? target, string debugReason)
    {
        _character.AssertIsServer();
        // Null is ignored here; dropping a target goes through LoseCurrentTarget.
        if (target is not null) SetCurrentTarget(target);
    }

    public void LoseCurrentTarget(string debugReason)
    {
        _character.AssertIsServer();
        if (CurrentTarget is not null) LoseTarget(CurrentTarget, debugReason);
    }

    /// <summary>
    /// Clears the target from whichever roles it holds. The sweep may propose it again if it still
    /// qualifies, but CurrentTarget stays null until somebody selects.
    /// </summary>
    public void LoseTarget(CharacterGo target, string debugReason)
    {
        _character.AssertIsServer();
        if (target == _committedTarget) _committedTarget = null;
        if (target == BestFoundTarget)
        {
            // A sweep that finds nothing keeps the last result, so the lost target must be removed
            // here.
            BestFoundTarget = null;
            _bestFoundTargetReason = "Lose Target - " + debugReason;
            QueueTargetSweep();
        }
        if (target != CurrentTarget) return;

        _committedTarget = null;
        SetCurrentTarget(null);
        CurrentTargetReason = "";
        // This also resets the timer, so the sweep queued above is not run a second time.
        InstantTargetSweep();
    }

    public void CommitToTarget(CharacterGo? target, string debugReason)
    {
        _character.AssertIsServer();
        _committedTarget = target;
    }

    public void SuggestTarget(CharacterGo target, string debugReason)
    {
        CommitToTarget(target, debugReason);
        QueueTargetSweep();
    }

    /// <summary>
    /// The Taunted side effect must already be on the character, or the call returns false and
    /// changes nothing.
    /// </summary>
    public bool SetTauntTarget(CharacterGo? target)
    {
        _character.AssertIsServer();
        if (!IsFit(target) || !_character.SideEffectComponent.HasSideEffect(SideEffectId.Taunted)) return false;
        if (!IsTeamInMask(target.Team, _character.GetOpponentTeamMask()))
        {
            Log.Combat?.Error($"Character SID {target.SyncedObjectId} attempted to set itself as taunt target on SID {_character.SyncedObjectId}, but they are not on opponent teams");
            return false;
        }
        _tauntTarget = target;
        _committedTarget = null;
        QueueTargetSweep();
        return true;
    }

    /// <summary>
    /// Without a regular attack that has target filters, or when the target fails them, nothing is
    /// added. Repeated calls add separate entries, each with its own timer.
    /// </summary>
    public void PrioritizeTarget(CharacterGo target, float duration, TargetPrioritizationCondition condition, string debugReason)
    {
        _character.AssertIsServer();
        if (_character.RegularAttack is not { TargetFilters: { } targetFilter } attack) return;

        var teams = _character.LevelScene.GameMode.GetTeamMaskFromFilter(_character, targetFilter.TeamFilter);
        if (Targeting.DoesTargetFulfilTargetFilter(_character, _character.Altitude.FundamentalAltitude, teams, target, targetFilter) &&
            Targeting.DoesTargetFulfilBinaryAimFilter(_character, target, attack.AimFilters ?? AimFilterDef.Default))
            _targetPrioritizationEntries.Add(new TargetPrioritizationEntry { Target = target, Condition = condition, Timer = duration });
    }

    public void OnDamageTaken(CharacterGo? attacker)
    {
        _character.AssertIsServer();
        // The memory is emptied before the check, so a hit from nobody or from a non-opponent also
        // forgets the earlier attacker.
        _lastAttacker = null;
        if (!attacker.Exists() || !IsTeamInMask(attacker.Team, _character.GetOpponentTeamMask())) return;
        (_lastAttacker, _lastAttackerAtTime) = (attacker, Now);
    }

    /// Forgets every target; priorities stay.
    public void Clear()
    {
        _character.AssertIsServer();
        _nextTargetSweep = Dice.Value;
        (_lastAttacker, _lastAttackerAtTime, _committedTarget, _tauntTarget, BestFoundTarget) = (null, 0, null, null, null);
        _bestFoundTargetReason = CurrentTargetReason = "";
        SetCurrentTarget(null);
        _targetHierarchy.Clear();
        UpdateDistanceMeasurer();
    }

    private void SetCurrentTarget(CharacterGo? target)
    {
        CurrentTarget = target;
        _character.GetSquad()?.OnMemberSetsCurrentTarget(target, _character);
    }
}
