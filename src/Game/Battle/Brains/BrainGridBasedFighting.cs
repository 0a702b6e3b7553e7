/*
 * Drives a fight on the grid as a small state machine stepped by Tick. From Idling, Decide tries
 * in turn a special ability, an attack from the present cell, a walk into reach, a walk closer, a
 * walk to safety, and last an idle pause or a change to LookForFight. Approaching lasts until the
 * walk ends or its plan grows stale; a stale walk is cut short, and Idling then plans afresh. The
 * current target, its last cell and the target finder are kept in step through
 * UpdateCurrentTarget, and the cell booking comes from BrainOnGrid.
 */
using Game.Floor;
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Walks to a cell from which its character reaches a target, and attacks from there.
public sealed partial class BrainGridBasedFighting(CharacterGo character) : BrainOnGrid(character, BrainId.Fighting)
{
    public enum State { Idling, Approaching, CuttingApproachShort, Attacking }

    private const float MAX_TIME_BEFORE_RESTART_APPROACHING = 1;        // seconds

    private State _state;
    private CharacterGo? _currentTarget;
    private Vector2Int _lastTargetGridSpacePosition;
    private float _timeSinceLastStartedApproaching;                     // seconds

    public override void OnEnterState()
    {
        _currentTarget = null;
        _lastTargetGridSpacePosition = _bookedAttackGridSpacePosition = Vector2Int.Zero;
        _hasBookedAttackPosition = false;
        _idleCooldown = 0;
        _state = State.Idling;
    }

    protected override void OnWayLost()
    {
        // In other states there is no approach left to cut.
        if (_state == State.Approaching) SetState(State.CuttingApproachShort);
    }

    /// <summary>
    /// Leaves the state as it is: the next Approach or Attack step finds no valid target and winds
    /// down by itself.
    /// </summary>
    public void ClearCurrentTarget(string debugReason) => UpdateCurrentTarget(null);

    public override void Tick()
    {
        _timeSinceLastStartedApproaching += Dt.Fixed;
        // A booking covers three steps, so it is renewed here each step; if the renewal is
        // refused, the flag drops.
        if (_hasBookedAttackPosition) BookAttackPosition(_bookedAttackGridSpacePosition);
        switch (_state)
        {
            case State.Idling:
                if (!IsCoolingDown()) Decide();
                break;
            case State.Approaching:
                Approach();
                break;
            case State.CuttingApproachShort:
                if (!IsWalking) _state = State.Idling;
                break;
            case State.Attacking:
                Attack();
                break;
        }
    }

    private void Decide()
    {
        // Attacks start only from a safe cell, but walks are tried from an unsafe one too.
        bool isSafe = IsInSafePositionNow();
        if (isSafe)
        {
            if (CheckForSpecialAbility(out var aim) && TryTriggerSpecialAbility(aim)) return;
            if (TryAnyTarget(attack: true)) return;
        }
        if (TryAnyTarget(attack: false)) return;
        if ((_currentTarget ?? (TargetFinder.NumTargets > 0 ? TargetFinder.GetTarget(0) : null)) is { } wanted && TryToMoveCloserToTarget(wanted)) return;

        // No target gave a cell to go to, so the old booking must not keep friends out.
        ReleaseBookedAttackPosition();
        if (!isSafe && TryToWalkToSafety("Grid-based fighting brain get to safe position"))
        {
            StartApproaching();
            return;
        }
        IdleLookingAt(_currentTarget?.Position ?? _character.GetLevelTarget(), "Grid-based fighting brain idling");
        // The pause of 0.1 to 0.2 s spares a full search on each step while nothing can be done.
        if (TargetFinder.HasAnyTargetsInHierarchy()) _idleCooldown = Dice.Range(0.1f, 0.2f);
        else _character.ActivateBrain(BrainId.LookForFight, true, "Fighting brain has no one to fight");
    }

    /// The current target first, then all others by their rank.
    private bool TryAnyTarget(bool attack)
    {
        if (_currentTarget is { } current)
        {
            if (!TargetIsStillValid()) UpdateCurrentTarget(null);
            else if (Try(current)) return true;
        }
        // Comes after the update above, which empties the finder when the target is lost; the
        // sweep fills it again for the loop.
        TargetFinder.InstantTargetSweep();
        for (int i = 0; i < TargetFinder.NumTargets; i++)
            if (Try(TargetFinder.GetTarget(i))) return true;
        return false;

        bool Try(CharacterGo target) => attack ? TryToAttackTarget(target) : TryToMoveToTarget(target);
    }

    private void Approach()
    {
        // A ready special ability also ends the walk: the cut leads to Idling, where Decide can
        // trigger it.
        if (!CheckForSpecialAbility(out _))
        {
            // If the target steps from (4,2) to (5,2), the new cell is stored and the walk is cut,
            // so one move causes one new plan.
            if (!TargetIsStillValid()) UpdateCurrentTarget(null);
            else if (_currentTarget!.GridSpacePosition != _lastTargetGridSpacePosition) UpdateCurrentTarget(_currentTarget);
            else if (!IsWalking)
            {
                _state = State.Idling;
                return;
            }
            else if (_hasBookedAttackPosition && !PositionIsSafeToBeIn(_bookedAttackGridSpacePosition)) ReleaseBookedAttackPosition();
            else if (_timeSinceLastStartedApproaching <= MAX_TIME_BEFORE_RESTART_APPROACHING) return;
        }
        SetState(State.CuttingApproachShort);
    }

    private void Attack()
    {
        if (_character.AttackComponent.IsAttacking()) return;
        if (!TargetIsStillValid())
        {
            UpdateCurrentTarget(null);
            _state = State.Idling;
            return;
        }

        var target = _currentTarget!;
        // Same target, but this refreshes its stored cell and the finder's choice.
        UpdateCurrentTarget(target);
        if (!AttackReachTools.IsWithinAttackReach(_character, target, true) || !IsInSafePositionNow()) _state = State.Idling;
        else if (_character.IsRecovering())
        {
            // Already idle, so turning is enough; a new idle act each step would restart it.
            if (_character.CurrentActSlotId == ActSlotId.Idle) LookAt(target.Position);
            else IdleTowards(target.Position, "Grid-based fighting brain recovering");
        }
        else if (CheckForSpecialAbility(out var aim) && TryTriggerSpecialAbility(aim)) return;
        else if (!_character.AttackComponent.StartNextAttack("Grid-based fighting brain attacking")) _state = State.Idling;
    }

    private void SetState(State state)
    {
        // Neither effect applies on the way into Idling, so setting _state to Idling directly is
        // equivalent.
        if (_state == State.Idling && state != State.Idling) _idleCooldown = 0;
        // The state test makes sure that a walk is cut once, not again by a second call.
        if (state == State.CuttingApproachShort && _state != state) CutWalkShort("Fighting brain cutting approach short");
        _state = state;
    }

    private void StartApproaching()
    {
        SetState(State.Approaching);
        _timeSinceLastStartedApproaching = 0;
    }

    private void UpdateCurrentTarget(CharacterGo? target)
    {
        _currentTarget = target;
        _lastTargetGridSpacePosition = target?.GridSpacePosition ?? Vector2Int.Zero;
        if (target is null) TargetFinder.Clear();
        else if (TargetFinder.CurrentTarget != target) TargetFinder.ManuallySetCurrentTargetFromHierarchy(target, "Grid-based fighting brain set target");
    }

    /// <summary>
    /// With no server scene the last test yields null, which counts as not booked to die.
    /// </summary>
    private bool TargetIsStillValid() =>
        _currentTarget.Exists() && _currentTarget.IsActiveAndNotDead() && _currentTarget.PriorityType != Game.Battle.CharacterDef.PriorityType.None
        && _character.LevelGo.ServerLevelScene?.Combat.IsBookedToDie(_currentTarget) != true;

    private bool TryToAttackTarget(CharacterGo target)
    {
        if (!AttackReachTools.IsWithinAttackReach(_character, target, true)) return false;
        UpdateCurrentTarget(target);
        // Friends are kept off the character's own cell while it fights there.
        BookAttackPosition(_character.GridSpacePosition);
        SetState(State.Attacking);
        return true;
    }

    private bool TryToMoveToTarget(CharacterGo target)
    {
        // The target changes only after a path is found, so a failed try in the loop leaves the
        // current one in place.
        if (!TryToWalkIntoReach(target, "Grid-based fighting brain move to target")) return false;
        UpdateCurrentTarget(target);
        StartApproaching();
        return true;
    }

    private bool TryToMoveCloserToTarget(CharacterGo target)
    {
        if (!TryToWalkCloser(target, "Grid-based fighting brain get closer to target")) return false;
        UpdateCurrentTarget(target);
        StartApproaching();
        return true;
    }

    /// Enemies use theirs only by rules of aim, and take turns in their squad.
    private bool CheckForSpecialAbility(out AimResult aim)
    {
        aim = AimResult.NoneResults;
        if (!_character.HasSpecialAbility() || _character.SpecialAbility is not { } ability) return false;
        // The && binds first: a server-controlled character needs aim assist rules, and everyone
        // must be able to trigger it now.
        if (_character.IsServerControlled && ability.AimAssist is not { Length: > 0 } || !_character.CanTriggerSpecialAbilityNow()) return false;

        Targeting.DoAimAssist(_character, ability, 0, ref aim, true);
        // Having no squad gives null, which passes; characters not controlled by the server skip
        // the turn-taking.
        if (aim.IsValid() && (!_character.IsServerControlled || _character.GetSquad()?.IsSpecialAbilityCooldownReady(aim.Character) != false)) return true;
        aim = AimResult.NoneResults;
        return false;
    }

    private bool TryTriggerSpecialAbility(AimResult aim)
    {
        // For a character that is no CharacterServerGo this gives false, and the caller goes on to
        // ordinary attacks.
        if (!aim.IsValid() || _character is not CharacterServerGo server) return false;
        server.TriggerSpecialAbility(aim, _character.IsPlayerControlled, false);
        _character.GetSpecialCharger().ExpendCharge();
        if (_character.GetOwningPlayer()?.Tutorial is { ForcedHeroAbility: not null } lesson) lesson.StopCurrentStep();      // nobody else was allowed to
        return true;
    }

    public override void DebugDraw()
    {
        if (!DebugGlobals.ShowGridBasedFightingBrain) return;
        if (_currentTarget.Exists()) DebugTools.DrawArrow(_character.Position, _currentTarget.Position, 10, Color.Red);
        if (!_hasBookedAttackPosition) return;
        var rect = _character.LocatedGridSpaceShape.AtPosition(_bookedAttackGridSpacePosition).GetBoundingRect();
        GridSpaceTools.DebugDrawGridSpaceRect(rect, Color.White, GridSpaceTools.DebugDrawFillType.Diamond);
        DebugTools.DrawArrow(_character.Position, GridSpaceTools.GetGridSpaceRectCenterDrawPos(rect), 10, Color.White);
    }
}
