/*
 * Carries a character to its target and strikes it there, in three states that Tick steps through:
 * Anticipation plays the start pose, Loop moves the character, End plays the closing pose and
 * deals the blow. Run resets the fields and, on the server, Prepare builds the parcel and the
 * booking that ExecutePower uses later. Server and client both step the movement, while damage,
 * bookings and targeting priority are the server's. Target and aim point come from _trackTarget,
 * which Run configures before the first Tick.
 */
using Game.Client;
using static Game.Battle.Combat;

namespace Game.Battle;

/// Runs after its target, through whoever is in the way, and strikes when it is there.
public sealed class MoveAttackAct : AttackActBase
{
    public enum State { Anticipation, Loop, End }

    private const float Leash = 300, CloseEnough = 10;      // world units
    private const float LongestRun = 30;                    // seconds

    private readonly MoveAttackAbilityDef _def;
    private readonly TrackTargetComponent _trackTarget;
    /// <summary>
    /// Null on a client and where the sweep width is zero, hence the conditional calls.
    /// </summary>
    private readonly ContinuousDamageComponent? _moveDamage;
    private ResolvePowerParcel _powerParcel;
    private float _anticipationStateDuration, _endStateDuration, _stateTimer;               // seconds
    private float _stopAnimDistance;                        // world units that the stopping takes
    private bool _startedLoopStopAnim;
    private State _state;
    private VfxHandle _anticipationEffect, _loopEffect, _endEffect;                         // a client's

    public MoveAttackAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : base(character, "MoveAttack", ability, tagsToPassAlong)
    {
        _def = ability.MoveAttack!;
        _trackTarget = new TrackTargetComponent(character, this);
        if (IsServer && _def.MoveDamageSweepWidth > 0) _moveDamage = new ContinuousDamageComponent(character, this);
        CreateBookings();
    }

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        LogAim();
        (_anticipationEffect, _loopEffect, _endEffect) = (default, default, default);
        // End reads _state to decide on collision, so a Loop left from an earlier run must be gone
        // before the aim can fail.
        SetState(State.Anticipation);
        if (!ProcessAim(out var aim))
        {
            Cancel();
            return;
        }

        _triggers?.Trigger(TriggerType.ActStart);
        _trackTarget.Configure(_actParameters.AimResult, _ability.TargetProcessing, Leash);
        if (IsServer) Prepare(aim.Character);

        _startedLoopStopAnim = false;
        // Seconds of the stop animation times the running speed: 0.5 s at 200 units per second
        // gives 100 units. Without such an animation it is 0.
        _stopAnimDistance = HasLoopStop ? _character.GetAnimationDuration(_def.AnimLoopStop, 0) * _def.MoveSpeed : 0;
        PostSound(ref _def.AbilityStartSound, "_ability.MoveAttack.AbilityStartSound");
        _anticipationEffect = TriggerAndTrackVfx(_def.StartEffect, _trackTarget.DirectionToAimPos);
        _anticipationStateDuration = Play(_def.AnimStart);
    }

    private void Prepare(CharacterGo? target)
    {
        _character.SetTargetingPriority(CharacterGo.PriorityChanger.Acts, CharacterDef.PriorityType.None);
        ClearAiStateBeforeBigMovement(false);
        _powerParcel = NewParcel(_def.PowerAtEnd);
        // ExecutePower retrieves this booking by target, power and tags, so the two calls must
        // stay alike.
        if (target.Exists() && _def.PowerAtEnd is { } power) _bookingHelper!.Book(target, power, _tagsToPassAlong);
        _moveDamage?.Configure(_powerParcel.PowerCluster, _tagsToPassAlong, _def.PowerWhileMoving, _ability.TargetFilters);
        _moveDamage?.DisableTargets(target);
    }

    private bool HasLoopStop => !string.IsNullOrEmpty(_def.AnimLoopStop);
    private void SetState(State state) => (_state, _stateTimer) = (state, 0);

    public override void Tick()
    {
        base.Tick();
        if (IsDone()) return;
        switch (_state)
        {
            case State.Anticipation:
                if (_stateTimer > _anticipationStateDuration) StartRunning();
                break;
            case State.Loop:
                RunOn();
                break;
            case State.End:
                if (_def.TrackTarget) _trackTarget.TrackUpdate();
                // A power time beyond the closing pose is pulled in: 0.8 s with a pose of 0.5 s
                // strikes at 0.5 s. It is tested ahead of SetDone, so the blow comes first.
                if (_stateTimer >= MathF.Min(_def.AnimEndPowerTime, _endStateDuration)) ExecutePower();
                if (_stateTimer > _endStateDuration) SetDone();
                break;
        }
        if (Cancelled) return;
        _timer += Dt.Fixed;
        _stateTimer += Dt.Fixed;
    }

    private void StartRunning()
    {
        if (IsServer)
        {
            // A client goes on without a target here, and cancels in RunOn if there is still none.
            if (_trackTarget.Target is null)
            {
                Cancel();
                return;
            }
            MarkStartOfAttack(_timer);
        }
        RunToEnd(ref _anticipationEffect);
        _loopEffect = TriggerAndTrackVfx(_def.MoveEffect, _trackTarget.DirectionToAimPos);
        _triggers?.Trigger(TriggerType.StartOfMoveAttack);
        Play(_def.AnimLoop);
        // Off for the run. StopRunning turns it on again, or End if the act is cut short in Loop.
        _character.EnableCollision(false);
        SetState(State.Loop);
    }

    private void RunOn()
    {
        if (_def.TrackTarget) _trackTarget.TrackUpdate();
        if (_trackTarget.Target is not { } target)
        {
            Cancel();
            return;
        }
        // With an attack distance of 50 and 100 units of stopping, the stop animation begins at
        // 150, to be over about where the run ends.
        if (HasLoopStop && !_startedLoopStopAnim && IsWithin(target, _def.AttackDistance + _stopAnimDistance, CombatMaths.SlackType.Entering))
        {
            _startedLoopStopAnim = true;
            Play(_def.AnimLoopStop);
        }

        Vector2 from = _character.Position, way = _trackTarget.AimPosition - from;
        float left = way.Length;
        // Ends the run at the aim point, after LongestRun, or in reach of the target. The first
        // test also keeps the division by left below away from zero.
        if (left < CloseEnough || _stateTimer > LongestRun || IsWithin(target, _def.AttackDistance, CombatMaths.SlackType.Entering))
        {
            StopRunning(target);
            return;
        }
        // The step is capped by what is left, so the aim point is not overrun: 1000 units per
        // second and 0.02 s make a step of 20, but 15 when 15 are left.
        _character.Position = from + way / left * MathF.Min(left, _def.MoveSpeed * Dt.Fixed);
        FaceDirection(way);
        _moveDamage?.DealDamage(from, _character.Position, _def.MoveDamageSweepWidth);
    }

    private bool IsWithin(CharacterGo target, float distance, CombatMaths.SlackType slack) => CombatMaths.IsWithinRange(_character, target, distance, slack);

    private void StopRunning(CharacterGo target)
    {
        RunToEnd(ref _loopEffect);
        _endEffect = TriggerAndTrackVfx(_def.EndEffect, _trackTarget.DirectionToAimPos);
        if (IsServer) _character.TargetFinder.SuggestTarget(target, "MoveAttackAct completed");
        _triggers?.Trigger(TriggerType.EndOfMoveAttack);
        _character.EnableCollision(true);
        _endStateDuration = Play(_def.AnimEnd);
        SetState(State.End);
    }

    /// <summary>
    /// There is one attempt: the flag is set before the tests, so a target out of reach now is not
    /// tried again on the next tick.
    /// </summary>
    private void ExecutePower()
    {
        if (_powerHasBeenExecuted) return;
        _powerHasBeenExecuted = true;
        // The run may have ended on time or at the aim point, so reach is tested again, here with
        // the Leaving slack.
        if (IsClient || _trackTarget.Target is not { } target || !IsWithin(target, _def.AttackDistance, CombatMaths.SlackType.Leaving)) return;

        _powerParcel.Target = target;
        _powerParcel.Aim = AimResult.Create(target, target.Position, _character.DirectionToOther(target), CatchArea.None);
        if (_def.PowerAtEnd is { } power) _powerParcel.DamageBookingTicket = _bookingHelper!.RetrieveBooking(target, power, _tagsToPassAlong);
        Combat.ResolvePower(_powerParcel);
    }

    private void SetDone()
    {
        RunToEnd(ref _anticipationEffect);
        RunToEnd(ref _loopEffect);
        RunToEnd(ref _endEffect);
        Complete();
    }

    public override void End()
    {
        base.End();
        SetDone();
        if (_state == State.Loop) _character.EnableCollision(true);
        if (IsServer) _character.ClearTargetingPriority(CharacterGo.PriorityChanger.Acts);
        _bookingHelper?.Release();
        _trackTarget.Clear();
        _moveDamage?.Clear();
    }
}
