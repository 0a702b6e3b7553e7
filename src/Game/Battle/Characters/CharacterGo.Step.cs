/*
 * Advances a character by one fixed step on the server's and the clients' copies. Tick runs the
 * brain before stance, act, facing and position, so these work from the decision of the same step.
 * What TickBody holds stops in any pause, while occupancy stops in a hard pause alone. Detection
 * range, drain, charging and the timed change back are left to the server.
 */
using Proto;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// One simulation step of a character.
public abstract partial class CharacterGo
{
    private const float ChargeFromAttack = 0.2f;

    public bool ShouldTick() => !IsDestroyed && _hasStarted && Object.IsActive;

    public void Tick()
    {
        if (_currentBrain is { } brain)
        {
            if (brain.EnableTargetFinder) _targetFinder.Tick();
            brain.Tick();
        }
        TickStance();
        _currentAct?.Tick();
        TickFacing();
        TickPosition();
        SideEffectComponent.Tick();
        Altitude.Tick();

        var pause = LevelGo!.CurrentPauseMode;
        if (pause == LevelGo.PauseMode.NotPaused) TickBody();
        if (pause != LevelGo.PauseMode.HardPause) TickOccupancy();

        if (!IsServer) return;
        if (_alive == AliveState.Alive) UpdateTargetDetectionRange();
        if (_curVariation is not null && _waitingToTransform) TickVariation();
    }

    /// What stands still while the level is paused.
    private void TickBody()
    {
        Impacts.Tick();
        Pulls.Tick();
        RemoteControl.Tick();
        StagedFight?.Tick();
        SizeComponent.Tick();
        Timers?.Tick();
        CombatPositioning?.Tick();

        // A block holds the remaining time where it is and does not clear it. The last step may
        // end slightly below zero, which IsRecovering counts as done.
        if (_attackRecoveryTime > 0 && !Has(SideEffectId.BlockAttackRecovery)) _attackRecoveryTime -= Dt.Fixed;

        if (!IsServer || _alive != AliveState.Alive) return;
        if (_hitpointsDrainSpeed > 0)
        {
            _health.Sub(_hitpointsDrainSpeed * Dt.Fixed);
            if (_health.Hitpoints <= 0)
            {
                DieOnServer(this, _teamId, "Died from lifetime/hitpoint drain", true);
                // A character that has just died must not gain charge below.
                return;
            }
        }
        if (!Blackboard.BeingPickedUp && CalculateChargeRate() is > 0 and var rate) _specialCharger.AddCharge(rate * Dt.Fixed);
    }

    /// A transformed character waits for a moment in which it may change back.
    private void TickVariation()
    {
        _variationTimeLeft -= Dt.Fixed;
        // If another brain has priority, the flag stays set and the question is asked again next
        // step, with the time running on below zero.
        if (_variationTimeLeft >= 0 || ResolveBrainPriorityHero(BrainId.Transform) != BrainId.Transform) return;
        ActivateBrain(BrainId.Transform, false, "Transform back");
        _waitingToTransform = false;
    }

    /// <summary>
    /// A shorter timer never cuts a longer wait: with 2 s left, a timer of 0.5 sets both fields to
    /// 2.
    /// </summary>
    public void TriggerRecoverFromAttack(float timer) => _attackRecoveryStartTime = _attackRecoveryTime = Math.Max(_attackRecoveryTime, timer);
    public bool IsRecovering() => _attackRecoveryTime > 0;

    public void AddChargeFromAttack()
    {
        AssertIsServer();
        if (HasRulesOfHeroes || _def.Traits.Contains(CharacterTrait.Psions) || _def.Traits.Contains(CharacterTrait.Scaled)) return;
        GetSpecialCharger().AddCharge(ChargeFromAttack);
    }

    /// Fights start near, and reach the whole room after a while.
    public void UpdateTargetDetectionRange()
    {
        AssertIsServer();
        // The reach is cached for each variation, and NaN means not yet worked out.
        if (float.IsNaN(_attackReach) || _reachOf != _curVariation)
            (_reachOf, _attackReach) = (_curVariation, AttackReachTools.CalculateMaxEffectiveAttackReachValue(_def, _curVariation));

        float range = _stayInsideRadius >= 0 ? _stayInsideRadius
            : MathTools.RemapPiecewiseLinearClamped(LevelScene.GameMode!.Timers.GameModeTimer, TARGET_DETECTION_TIMESTAMPS, TARGET_DETECTION_RANGES);
        // The range never falls below the character's own reach: reach 12 and range 8 give 12. A
        // negative reach is ignored.
        _targetDetectionRange = _attackReach >= 0 ? Math.Max(_attackReach, range) : range;
    }

    public float CalculateWalkSpeed() => CalculateWalkSpeedMultiplier() * _walkSpeedAnim.Value;
}
