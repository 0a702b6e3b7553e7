/*
 * Moves the character to the aimed place and works a power on those it finds in the catch area.
 * Tick goes through Anticipation, Teleporting and CoolingDown, with Leave and Arrive as the steps
 * between. The server jumps by its own timer; a client hides the character and waits in
 * Teleporting until HandleCharacterSetPosition is called. The power keeps its own time, apart from
 * the states, and End carries out on the server what a started attack still owes.
 */
using static Game.Battle.Combat;

namespace Game.Battle;

/// Vanishes, comes back where it aims, and hits everyone there. Once begun it is always finished.
public sealed partial class TeleportAct : AttackActBase
{
    public enum State { Anticipation, Teleporting, CoolingDown }

    private readonly TeleportAttackAbilityDef _def;
    private AimResult _lastProcessedAimResult;
    private CatchArea _catchArea;
    private Vector2 _startPosition, _endPosition, _direction;
    private State _state;
    private bool _isDisappeared, _teleportHasBeenExecuted;
    private bool _serverHasTeleported;                      // on a client: it has been told so

    public TeleportAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : base(character, "Teleport", ability, tagsToPassAlong)
    {
        _def = ability.TeleportAttack!;
        CreateBookings();
    }

    /// <summary>
    /// Equal times, such as 0.5 and 0.5, leave no span to be away in, so the server goes from
    /// Anticipation straight to CoolingDown.
    /// </summary>
    public bool ShouldTeleportInstantly => _def.TeleportStartTime >= _def.TeleportEndTime;

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        LogAim();
        StartPoses(0);
        _isDisappeared = _teleportHasBeenExecuted = _serverHasTeleported = false;
        _shown = EffectGroups.None;
        _state = State.Anticipation;
        if (!ProcessAim(out _lastProcessedAimResult))
        {
            Cancel();
            return;
        }

        _catchArea = CatchAreaFor(_lastProcessedAimResult);
        (_startPosition, _endPosition) = (_character.Position, _lastProcessedAimResult.Position);
        _direction = (_endPosition - _startPosition).Normalized;
        _triggers?.Trigger(TriggerType.ActStart);
        SetLookAt();
        if (IsClient)
        {
            TriggerStartEffect();
            PostSound(ref _def.AttackSound, "_ability.TeleportAttack.AttackSound");
            return;
        }
        _character.TargetFinder.LoseCurrentTarget("TeleportAttack");
        if (_def.Power is null) return;
        // These are for the bookings; ExecutePower collects again, as targets may have come or
        // gone by then.
        CollectTargets(_lastProcessedAimResult, _catchArea);
        BookOnTargets(_def.Power);
    }

    public override void Tick()
    {
        base.Tick();
        UpdateAttackProgressBar();
        if (IsDone()) return;
        // The attack starts with whichever comes first: teleport at 0.4 s and power at 0.9 s start
        // it at 0.4 s. If StartAttack refuses, neither jump nor power follows in this tick.
        if (IsServer && !HasStartedAttack && _timer >= MathF.Min(_def.TeleportStartTime, _powerTime)
            && !StartAttack(_lastProcessedAimResult, _catchArea))
            return;

        switch (_state)
        {
            case State.Anticipation:
                if (_timer >= _def.TeleportStartTime) Leave();
                break;
            case State.Teleporting:
                // A client has no timer for the arrival; HandleCharacterSetPosition ends this
                // state.
                if (IsServer && _timer >= _def.TeleportEndTime) Arrive();
                break;
            case State.CoolingDown:
                KeepAimUpdated();
                SetLookAt();
                break;
        }
        // Stands after the states, so that a power due in the same tick as the arrival works after
        // the jump.
        if (_timer >= _powerTime)
        {
            if (IsClient) TriggerPowerTimeEffect();
            else if (!_powerHasBeenExecuted) ExecutePower();
            _triggers?.TriggerOnce(TriggerType.ExecuteTeleportPower, this);
        }
        // The latest of the four times decides: 1.0, 0.8, 1.2 and 1.5 s complete at 1.5 s.
        if (_timer >= _animTime && _timer >= _powerTime && _timer >= _def.TeleportEndTime && _timer >= _def.MinAbilityLength) Complete();
        _timer += Dt.Fixed;
    }

    private void Leave()
    {
        KeepAimUpdated();
        if (IsClient)
        {
            if (_serverHasTeleported) return;
            TriggerTeleportStartEffect();
        }
        else if (ShouldTeleportInstantly)
        {
            if (!_teleportHasBeenExecuted) ExecuteTeleport();
            _triggers?.Trigger(TriggerType.StartOfTeleport);
            _triggers?.Trigger(TriggerType.EndOfTeleport);
            _state = State.CoolingDown;
            return;
        }
        Disappear();
        _triggers?.Trigger(TriggerType.StartOfTeleport);
        _state = State.Teleporting;
    }

    private void Arrive()
    {
        KeepAimUpdated();
        if (!_teleportHasBeenExecuted) ExecuteTeleport();
        if (_isDisappeared) Reappear();
        _triggers?.Trigger(TriggerType.EndOfTeleport);
        _state = State.CoolingDown;
    }

    /// The server has moved the character. May come before this copy has let it vanish.
    public void HandleCharacterSetPosition()
    {
        _serverHasTeleported = true;
        if (_isDisappeared) Reappear();
        // A further move is no second teleport: visibility is put right above, but triggers and
        // effects are not repeated.
        if (_state == State.CoolingDown) return;
        // The move overtook this copy's own departure, so the start effect and trigger are made up
        // for, which keeps start before end.
        if (_state == State.Anticipation)
        {
            TriggerTeleportStartEffect();
            _triggers?.Trigger(TriggerType.StartOfTeleport);
        }
        TriggerTeleportEndEffect();
        _triggers?.Trigger(TriggerType.EndOfTeleport);
        _state = State.CoolingDown;
    }

    private void ExecuteTeleport()
    {
        // The place is the one fixed in Run. A renewed aim changes the facing alone, which is
        // turned from radians to degrees.
        _character.JumpToPosition(_endPosition, false, MathTools.AngleTowardsX(_lastProcessedAimResult.Direction) * Maths.Rad2Deg);
        _teleportHasBeenExecuted = _serverHasTeleported = true;
    }

    private void ExecutePower()
    {
        _powerHasBeenExecuted = true;
        if (_def.Power is not { } power) return;
        CollectTargets(_lastProcessedAimResult, _catchArea);
        var parcel = NewParcel(power);
        ResolveOnTargets(ref parcel, power);
    }

    /// An aimed character that is gone leaves the last aim standing.
    private void KeepAimUpdated()
    {
        if (_def.KeepAimTargetUpdated && ProcessAim(out var aim)) _lastProcessedAimResult = aim;
    }

    private void SetLookAt()
    {
        var aim = _lastProcessedAimResult;
        // With ForceLookAtTarget and no living character in the aim, the facing stays as it was.
        if (!_def.ForceLookAtTarget) FaceDirection(aim.Direction);
        else if (aim.Character.Exists() && aim.Character.IsActiveAndNotDead()) FaceDirection(aim.Character.Position - aim.Position);
    }

    /// <summary>
    /// Reappear must follow, as it undoes both sides: the targeting priority on the server, the
    /// visibility on a client.
    /// </summary>
    private void Disappear()
    {
        _isDisappeared = true;
        if (IsServer) _character.SetTargetingPriority(CharacterGo.PriorityChanger.Acts, CharacterDef.PriorityType.None);
        else ShowCharacter(false);
    }

    private void Reappear()
    {
        _isDisappeared = false;
        if (IsServer) _character.ClearTargetingPriority(CharacterGo.PriorityChanger.Acts);
        else ShowCharacter(true);
    }

    public override void End()
    {
        if (_isDisappeared) Reappear();
        // A started attack that is cut short without a cancel still jumps and hits, in that order,
        // so that the power comes after the move.
        if (IsServer && HasStartedAttack && !Cancelled)
        {
            if (!_teleportHasBeenExecuted) ExecuteTeleport();
            if (!_powerHasBeenExecuted) ExecutePower();
        }
        _bookingHelper?.Release();
        base.End();
    }
}
