/*
 * Sends the character from target to target as a small state machine: to the first target, a
 * pause, then hops with pauses between them, and back to the start. Run prepares it, and
 * ChooseFirstTarget collects and picks on the server. Each Tick past _nextMoveTime calls Move, and
 * Arrive changes the state when _remainingDist is used up. A client waits until UnpackUpdate
 * brings the hop, the state and the time. Collision and targeting are changed in Run and restored
 * in SetDone.
 */
using Game.Client;
using static Game.Battle.Combat;

namespace Game.Battle;

/// Dashes to the nearest target, hops from one to the next, each time to the farthest, and runs back.
public sealed partial class ChargeChainAct : AttackActBase
{
    public enum State { ToFirstTarget, BetweenTargets, Pause, ToStart }

    private readonly ChargeChainAbilityDef _def;
    private Vector2 _startPosition, _prevTargetPoint, _curTargetPoint;                      // the hop goes from one point to the other
    /// <summary>
    /// Counts down during a hop; at 0 or below the character has arrived.
    /// </summary>
    private float _remainingDist;                           // world units
    /// <summary>
    /// On the scale of _timer. Until it has passed, the character stays where it is.
    /// </summary>
    private float _nextMoveTime;                            // seconds
    private CharacterGo? _curTarget;
    /// <summary>
    /// Targets already chosen, including the present one. Their number is therefore also the number
    /// of targets used up.
    /// </summary>
    private readonly HashSet<CharacterGo> _ignoreTargets = [];
    /// <summary>
    /// True until the first move, on the server as well; Move uses it to do its opening steps only
    /// once.
    /// </summary>
    private bool _isVisible = true;
    private State _state;
    private CatchArea _catchArea;
    private AimResult _processedAim;
    private ResolvePowerParcel _powerParcel;
    private VfxHandle _startEffect;                         // a client's, as is where it was last seen
    private Vector2 _seenAt;

    public ChargeChainAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : base(character, "ChargeChain", ability, tagsToPassAlong)
    {
        _def = ability.ChargeChain!;
        CreateBookings();
    }

    public override void DebugDraw() => _catchArea.DebugDraw(_processedAim.Position, _processedAim.Direction);

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        LogAim();
        StartPoses(0);
        _character.EnableCollision(false);
        _character.SetTargetingPriority(CharacterGo.PriorityChanger.Acts, CharacterDef.PriorityType.None);
        _ignoreTargets.Clear();
        (_remainingDist, _nextMoveTime, _isVisible, _curTarget) = (0, 0, true, null);
        _startEffect = default;
        _state = State.ToFirstTarget;
        if (!ProcessAim(out _processedAim))
        {
            Cancel();
            return;
        }

        _triggers?.Trigger(TriggerType.ActStart);
        // With all points at the character there is no hop until a target has been chosen.
        _startPosition = _prevTargetPoint = _curTargetPoint = _seenAt = _character.Position;
        _catchArea = CatchAreaFor(_processedAim);
        if (IsServer) ChooseFirstTarget();
        else
        {
            _nextMoveTime = float.MaxValue;                 // until the server says where to
            PostSound(ref _def.AttackSound, "_ability.ChargeChain.AttackSound");
            _startEffect = TriggerAndTrackVfx(_def.AbilityStartEffect, _character.Forward);
        }
    }

    private void ChooseFirstTarget()
    {
        CollectTargets(_processedAim, _catchArea);
        if (_targetsListCache.Count == 0)
        {
            // Completes instead of cancelling. The powers have not started, so End still gives a
            // paid charge back.
            SetDone();
            return;
        }
        // Booked only when there are enough hops for all: with 5 targets and a TargetCount of 3,
        // two would be booked but not visited.
        if (_targetsListCache.Count <= _def.TargetCount) BookOnTargets(_def.Power);

        // Cannot be null: the list is not empty, and Run has cleared _ignoreTargets.
        HopTo(FindTarget(nearest: true)!);
        _character.TargetFinder.LoseCurrentTarget("ChargeChain");
        // With a power time of 0.8, 600 units at a speed of 2000 take 0.3 seconds, so the dash
        // starts at 0.5. A target too far away gives a negative time; the dash then starts in the
        // first tick and arrives late.
        _nextMoveTime = _ability.PowerTime - _remainingDist / _def.InitialSpeed;            // arrives with the power time
        _powerParcel = NewParcel(_def.Power);
    }

    private CharacterGo? FindTarget(bool nearest)
    {
        CharacterGo? best = null;
        float bestDistance = 0;
        foreach (var target in _targetsListCache)
        {
            if (_ignoreTargets.Contains(target)) continue;
            // Squares are enough for comparing and save the root. On equal distances the one found
            // first stays. The result is null if all are ignored.
            float distance = MathTools.DistanceSq(target.Position, _character.Position);
            if (best is null || (nearest ? distance < bestDistance : distance > bestDistance)) (best, bestDistance) = (target, distance);
        }
        return best;
    }

    private void HopTo(CharacterGo target)
    {
        _curTarget = target;
        // Noted when chosen and not when hit, so a target that vanishes on the way still uses up
        // one of TargetCount.
        _ignoreTargets.Add(target);
        SetHop(_character.Position, target.Position);
    }

    private void SetHop(Vector2 from, Vector2 to) => (_prevTargetPoint, _curTargetPoint, _remainingDist) = (from, to, MathTools.Distance(from, to));

    public override void Tick()
    {
        base.Tick();
        UpdateAttackProgressBar();
        if (IsDone()) return;
        // This test includes the moment itself while Move needs a later one, so the attack is
        // committed no later than the first move.
        if (IsServer && !HasStartedAttack && _timer >= _nextMoveTime)
        {
            // One valid target among all those collected is enough, even if it is not the one
            // chosen first.
            if (_targetsListCache.Exists(ValidateSingleTarget)) MarkStartOfAttack(_timer);
            else Cancel();
        }
        if (_timer > _nextMoveTime) Move();
        _timer += Dt.Fixed;
    }

    private void Move()
    {
        if (_isVisible && _state == State.ToFirstTarget)
        {
            _isVisible = false;
            if (IsClient) _character.SetVisible(false);
            ShowHopTo(_curTargetPoint);
        }
        if (_state == State.ToFirstTarget) _triggers?.TriggerOnce(TriggerType.StartOfChargeChain, this);

        var hop = _curTargetPoint - _prevTargetPoint;
        // Hops between targets take the same time whatever their length: in 0.2 seconds, 300 units
        // go at 1500 a second and 600 at 3000. A time of 0 covers the whole hop in one tick. The
        // ways out and back use InitialSpeed instead.
        var step = _state switch
        {
            State.Pause => Vector2.Zero,
            State.BetweenTargets when _def.TimeBetweenTargets > 0 => hop / _def.TimeBetweenTargets * Dt.Fixed,
            State.BetweenTargets => hop,
            _ => hop.Normalized * (_def.InitialSpeed * Dt.Fixed),
        };
        // A pause adds no step, and the distance was used up on arrival, so the first Move after
        // the pause goes straight on to Arrive.
        _remainingDist -= step.Length;
        if (_remainingDist > 0)
        {
            _character.Position += step;
            return;
        }
        // Set exactly, because the last step may reach beyond the point.
        _character.Position = _curTargetPoint;
        Arrive(hop.Normalized);
    }

    private void Arrive(Vector2 direction)
    {
        switch (_state)
        {
            case State.ToStart:
                SetDone();
                _triggers?.Trigger(TriggerType.EndOfChargeChain);
                break;
            case State.Pause:
                // Collected anew after each pause, so those who have come into or left the area
                // since then are taken into account.
                CollectTargets(_processedAim, _catchArea);
                // The first target counts as well: a TargetCount of 3 means the first one and at
                // most two hops more.
                if (_ignoreTargets.Count < _def.TargetCount && FindTarget(nearest: false) is { } next)
                {
                    _state = State.BetweenTargets;
                    HopTo(next);
                }
                else
                {
                    _state = State.ToStart;
                    // _nextMoveTime has already passed, so the way back begins in the next tick.
                    SetHop(_curTargetPoint, _startPosition);
                }
                break;
            default:
                _state = State.Pause;
                // The pause is measured from the arrival, on the act's own timer.
                _nextMoveTime = _timer + _def.DelayAtTargets;
                if (IsServer) Hit(direction);
                else ShowHit();
                _triggers?.Trigger(TriggerType.ChargeChainHitTarget);
                break;
        }
    }

    private void Hit(Vector2 direction)
    {
        // The target may be gone by now. The hop then ends without a power, and the chain goes on.
        if (!_curTarget.Exists()) return;
        _powerParcel.Target = _curTarget;
        // Aims at where the target is now, while the character stands where it was when chosen.
        // The direction is that of the hop.
        _powerParcel.Aim = AimAt(_curTarget.Position, direction, _curTarget.Altitude.FundamentalAltitude);
        if (_def.Power is { } power) _powerParcel.DamageBookingTicket = _bookingHelper!.RetrieveBooking(_curTarget, power, _tagsToPassAlong);
        Combat.ResolvePower(_powerParcel);
    }

    private void SetDone()
    {
        // Called on an empty start, after the way back and again from End, so repeating it must do
        // no harm.
        _character.EnableCollision(true);
        _character.ClearTargetingPriority(CharacterGo.PriorityChanger.Acts);
        if (IsClient) Appear();
        Complete();
    }

    public override void End()
    {
        // The base has to see first whether the act was done, so that one broken off counts as
        // cancelled. The bookings are released afterwards, whatever the chain has left of them.
        base.End();
        _bookingHelper?.Release();
        SetDone();
    }

    public override void PackUpdate(TypedBinaryWriter w)
    {
        base.PackUpdate(w);
        // The order must match UnpackUpdate. The target itself is not sent, only the points of the
        // hop.
        w.WriteVector2(_curTargetPoint);
        w.WriteVector2(_prevTargetPoint);
        w.WriteFloat(_remainingDist);
        w.WriteFloat(_nextMoveTime);
        w.WriteInt((int)_state);
    }

    public override void UnpackUpdate(TypedBinaryReader r)
    {
        base.UnpackUpdate(r);
        _curTargetPoint = r.ReadVector2AbsPos();
        _prevTargetPoint = r.ReadVector2AbsPos();
        _remainingDist = r.ReadFloat();
        // Replaces the endless wait set in Run. The client compares it with its own _timer, which
        // is not sent here.
        _nextMoveTime = r.ReadFloat();
        _state = (State)r.ReadInt();
        ShowHopTo(_curTargetPoint);
    }
}
