/*
 * Throws a line at a target or place, then draws it back with whoever it caught. Run picks the
 * target and asks for a pull on the server; StateUpdate then goes from WaitingForThrow through
 * Out, an optional WaitingToMoveBack, and Back to WaitingForAnimationEnd. The server applies the
 * power and starts the pull in Back, while clients draw the line. A target lost during Out sets
 * _aborted, and the empty line's return ends in Cancel.
 */
using Game.Client;
using static Game.Battle.Combat;

namespace Game.Battle;

/// Throws out a line, and pulls in whom it catches. A target that gets away in time makes the line come back empty.
public sealed partial class LineAttackAct : AttackActBase
{
    public enum AttackState { WaitingForThrow, Out, Back, WaitingForAnimationEnd, WaitingToMoveBack }

    /// <summary>
    /// Measured from where the target stood when it was caught, not from the thrower.
    /// </summary>
    private const float MaxMoveBeforeAbort = 300;           // world units

    private readonly LineAttackAbilityDef _abilityDef;
    private AttackState _state;
    /// <summary>
    /// _stateTimer restarts with each state and _actTimer runs through the whole act. _actDuration
    /// is the point on _actTimer that is being waited for: first the end of the throwing animation,
    /// later that of the closing pose.
    /// </summary>
    private float _stateTimer, _actTimer, _actDuration;     // seconds
    private Vector2 _customPosition, _startPullPosition;
    /// <summary>
    /// Null stands for a line without a catch, and _customPosition is then its far end.
    /// </summary>
    private CharacterGo? _target;
    private PullComponent.PullRequest? _pullRequest;        // the server's
    private bool _aborted;
    private AimResult _processedAim;

    // A client's
    private VfxHandle _wrapVfx, _lineSegmentRootVfx;
    private LineVfx? _lineSegment;

    public LineAttackAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : base(character, "LineAttackAct", ability, tagsToPassAlong)
    {
        _abilityDef = ability.LineAttack!;
        CreateBookings();
    }

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        (_aborted, _actTimer, _pullRequest, _target) = (false, 0, null, null);
        SetState(AttackState.WaitingForThrow);
        LogAim();
        if (!ProcessAim(out _processedAim))
        {
            Cancel();
            return;
        }

        _customPosition = _processedAim.Position;
        _target = _processedAim.Character.Exists() ? _processedAim.Character : null;
        StartPoses(0);
        _actDuration = _animTime;
        // A target whose pull is refused cancels the act. Having no target at all doesn't: the
        // line is thrown at the place.
        if (_target is not null && !Catch(_target))
        {
            Cancel();
            return;
        }
        _triggers?.Trigger(TriggerType.ActStart);
        StartAbilityEffect(Vector3.Zero, Vector3.Zero);
    }

    private bool Catch(CharacterGo target)
    {
        // Noted on clients too, before they leave, since HasEscaped measures from it on both
        // sides.
        _startPullPosition = target.Position;
        if (IsClient) return true;
        var parameters = _abilityDef.HighPriorityPull ? PullComponent.PrioritySingleTargetCollisionParams : PullComponent.SingleTargetCollisionParams;
        // A point on the way to the target, short of the thrower by both radii and the offset: 30,
        // 40 and 10 stop the target 80 from the thrower's centre. GetTotalPullToOffset reads
        // _target, so that must be set before Catch is called.
        var towards = _character.Position + (_startPullPosition - _character.Position).Normalized * GetTotalPullToOffset();
        _pullRequest = target.Pulls.TriggerTopPriorityPull(towards, _abilityDef.Time, false, "", parameters, true);
        if (_pullRequest is null) return false;
        // Booked after the pull is granted, so a refusal leaves no booking behind.
        if (_abilityDef.Power is { } power) _bookingHelper!.Book(target, power, _tagsToPassAlong);
        return true;
    }

    public override void Tick()
    {
        base.Tick();
        UpdateAttackProgressBar();
        if (IsDone()) return;
        _timer = _actTimer += Dt.Fixed;
        StateUpdate();
        FacePoint(GetEndPoint());
    }

    /// <summary>
    /// States must be changed through here, or the new one would start with the old one's time.
    /// </summary>
    private void SetState(AttackState state) => (_state, _stateTimer) = (state, 0);
    private Vector2 GetEndPoint() => _target.Exists() ? _target.Position : _customPosition;
    private float GetTotalPullToOffset() =>
        _target.Exists() ? _target.CollisionObject.Radius + _character.CollisionObject.Radius + _abilityDef.Offset : _abilityDef.Offset;

    private void StateUpdate()
    {
        _stateTimer += Dt.Fixed;
        switch (_state)
        {
            case AttackState.WaitingForThrow:
                if (_actTimer <= _actDuration) break;
                SetState(AttackState.Out);
                if (IsClient) ShowLine();
                _triggers?.Trigger(TriggerType.StartLine);
                break;
            case AttackState.Out: FlyOut(); break;
            case AttackState.WaitingToMoveBack:
                if (IsClient) DrawLine(1);
                else if (_pullRequest is not null) _pullRequest.Constrained = true;
                if (_stateTimer > _abilityDef.DelayBeforeMoveBack) MoveBack();
                break;
            case AttackState.Back: ComeBack(); break;
            case AttackState.WaitingForAnimationEnd:
                if (_actTimer > _actDuration) Complete();
                break;
        }
    }

    private void MoveBack()
    {
        SetState(AttackState.Back);
        Play(_abilityDef.PoseLoopBack);
    }

    private void FlyOut()
    {
        // A throw time of zero counts as fully out, which avoids dividing by zero.
        float flown = _abilityDef.ThrowTime > 0 ? Maths.Clamp01(_stateTimer / _abilityDef.ThrowTime) : 1;
        // Checked before the arrival test, so a target can still get away in the very tick the
        // line would reach it.
        if (_target is not null && HasEscaped(_target))
        {
            _target = null;
            // With _target gone, GetEndPoint falls back to this position, so it is moved to where
            // the line has got to.
            _customPosition = LineEnd(flown);
            _aborted = true;
            MoveBack();
            return;
        }
        if (_stateTimer <= _abilityDef.ThrowTime)
        {
            if (IsClient) DrawLine(flown);
            return;
        }

        if (IsClient && _target is not null) ShowPull(_target);
        Play(_abilityDef.PoseLoopOut);
        _triggers?.Trigger(TriggerType.LineHitTarget);
        if (_abilityDef.DelayBeforeMoveBack > 0) SetState(AttackState.WaitingToMoveBack);
        else MoveBack();
    }

    private bool HasEscaped(CharacterGo target)
    {
        // Comes first, so that nothing further is read from a destroyed target and no release is
        // asked of it.
        if (target.IsDestroyed) return true;
        bool isFar = MathTools.DistanceSq(target.Position, _startPullPosition) > MaxMoveBeforeAbort * MaxMoveBeforeAbort;
        if (!isFar && !target.IsInactiveOrDead()) return false;
        if (IsServer) target.Pulls.ReleaseTopPriorityPull(true);
        return true;
    }

    private void ComeBack()
    {
        if (IsServer && !_aborted)
        {
            if (!HasStartedAttack) MarkStartOfAttack(_actTimer);
            // Goes off in the first tick of Back, ahead of the pull's start, and the flag keeps
            // later ticks from repeating it.
            if (!_powerHasBeenExecuted) ExecutePower();
            if (_target.Exists() && _pullRequest is not null)
            {
                // The pull has its own time, apart from PullTime: with Time at 0.4 it is let go
                // once _stateTimer gets there, even if the line is still coming back.
                if (_abilityDef.Time - _stateTimer > 0) _pullRequest.Start();
                else ReleasePull(false);
            }
        }
        if (_stateTimer <= _abilityDef.PullTime)
        {
            // A caught target keeps the line at full length, as its end moves with the target. An
            // empty one shrinks: 0.2 into a pull time of 0.5 leaves 0.6.
            if (IsClient) DrawLine(_target is not null ? 1 : 1 - _stateTimer / _abilityDef.PullTime);
            return;
        }
        // An empty return leaves before the EndLine trigger and the closing pose.
        if (_aborted)
        {
            Cancel();
            return;
        }
        _triggers?.Trigger(TriggerType.EndLine);
        SetState(AttackState.WaitingForAnimationEnd);
        // Moves the awaited point on: at 2.0, with Play returning 0.5, the act completes past 2.5.
        _actDuration = _actTimer + Play(_abilityDef.PoseSpecialEnd);
        RunToEnd(ref _lineSegmentRootVfx);
    }

    private void ReleasePull(bool syncToClient)
    {
        if (_pullRequest is null) return;
        // Cleared first, so the call from End does nothing when ComeBack has already let go.
        _pullRequest = null;
        if (_target.Exists()) _target.Pulls.ReleaseTopPriorityPull(syncToClient);
    }

    private void ExecutePower()
    {
        _powerHasBeenExecuted = true;
        var parcel = NewParcel(_abilityDef.Power);
        // A line without a living catch still spends its power, at the far end and without a
        // ticket.
        if (_target.Exists())
        {
            parcel.Target = _target;
            parcel.Aim = AimAt(_target.Position, _character.Forward, _target.Altitude.FundamentalAltitude);
            if (_abilityDef.Power is { } power) parcel.DamageBookingTicket = _bookingHelper!.RetrieveBooking(_target, power, _tagsToPassAlong);
        }
        else parcel.Aim = AimAt(_customPosition, _character.Forward, _character.LevelScene.LevelGo.ResolveWorldPosToAltitude(_customPosition));
        Combat.ResolvePower(parcel);
        AddCharge();
    }

    public override void End()
    {
        base.End();
        if (IsServer) ReleasePull(true);
        // Covers a booking that ExecutePower didn't get to retrieve, as after an escape.
        _bookingHelper?.Release();
        RunToEnd(ref _wrapVfx);
        RunToEnd(ref _lineSegmentRootVfx);
    }
}
