/*
 * Carries the character through a leap to its aim and resolves powers around the landing. Run
 * switches collision off, fixes the landing and catch area, and on the server books the targets
 * and a signpost. Tick steps through Anticipation, Movement and Cooldown, while the power goes by
 * its own time and isn't tied to a state. End closes whatever part of the leap was cut short, so
 * collision, visibility and offsets are restored from there too.
 */
using Game.Client;
using static Game.Battle.Combat;
using static Game.Client.CharacterRenderOffsets;

namespace Game.Battle;

/// Leaps to where it aims, and hits everyone around the landing.
public sealed class JumpAttackAct : AttackActBase
{
    public enum State { Anticipation, Movement, Cooldown }

    private readonly JumpAttackAbilityDef _def;
    /// <summary>
    /// Tells End whether the landing effect has already been started.
    /// </summary>
    private bool _pathDone;
    private AimResult _lastProcessedAimResult;              // the landing
    private CatchArea _catchArea;
    private State _state;
    private Vector2 _startPosition;
    private VfxHandle _startEffect, _movingEffect, _endEffect;                              // a client's

    public JumpAttackAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : base(character, "JumpAttack", ability, tagsToPassAlong)
    {
        _def = ability.JumpAttack!;
        CreateBookings();
    }

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        LogAim();
        StartPoses(_actParameters.MinTimeBeforePower);
        _pathDone = false;
        _state = State.Anticipation;
        (_startEffect, _movingEffect, _endEffect) = (default, default, default);
        // Off from the wind-up on, even if the aim then fails. Fly switches it on again at the
        // landing, and SetDone does so for a leap that gets no further.
        _character.EnableCollision(false);
        if (!ProcessAim(out _lastProcessedAimResult))
        {
            Cancel();
            return;
        }

        // Fixed for the whole act: if KeepAimUpdated shifts the landing, the same area is used at
        // the new place.
        _catchArea = CatchAreaFor(_lastProcessedAimResult);
        _startPosition = _character.Position;
        _triggers?.Trigger(TriggerType.ActStart);
        if (IsServer)
        {
            _character.TargetFinder.LoseCurrentTarget("JumpAttack");
            CollectTargets(_lastProcessedAimResult, _catchArea);
            BookOnTargets(_def.Power);
            BookSignpost(_lastProcessedAimResult, _catchArea);
            return;
        }
        PostSound(ref _def.AttackSound, "_ability.JumpAttack.AttackSound");
        _startEffect = TriggerAndTrackVfx(_def.AbilityStartEffect, (_lastProcessedAimResult.Position - _startPosition).Normalized);
    }

    public override void Tick()
    {
        base.Tick();
        UpdateAttackProgressBar();
        if (IsDone()) return;
        StartMainPoseWhenDue();
        // Comes before the switch, so the server has started the attack before the character
        // leaves the ground. A refusal ends the tick with no movement and no time passing.
        if (IsServer && !HasStartedAttack && TimeInPose >= _def.MoveStartTime && !StartAttack(_lastProcessedAimResult, _catchArea)) return;

        switch (_state)
        {
            case State.Anticipation:
                if (TimeInPose > _def.MoveStartTime) TakeOff();
                break;
            case State.Movement: Fly(); break;
            case State.Cooldown:
                KeepAimUpdated();
                SetLookAt();
                break;
        }
        // Ahead of the completion test, so a power time equal to the animation time still gets its
        // blow.
        if (IsServer && !_powerHasBeenExecuted && TimeInPose >= _powerTime) ExecutePower();
        if (TimeInPose >= _animTime) SetDone();
        _timer += Dt.Fixed;
    }

    private void TakeOff()
    {
        _state = State.Movement;
        if (IsClient)
        {
            _movingEffect = TriggerAndTrackVfx(_def.AbilityMovingEffect, _character.Forward);
            if (_def.HideWhenMoving) ShowCharacter(false);
            if (_def.ForceLookAtTarget) _character.EnableFacingAngleInterpolation(false);
        }
        _triggers?.Trigger(TriggerType.StartOfJump);
    }

    private void Fly()
    {
        KeepAimUpdated();
        float duration = _def.MoveEndTime - _def.MoveStartTime;
        // With a start of 0.2 and an end of 0.6, a time of 0.4 gives 0.5. A move without duration
        // counts as finished, which avoids dividing by zero.
        float flown = duration > 0 ? Maths.Clamp01((TimeInPose - _def.MoveStartTime) / duration) : 1;
        // Measured from the fixed start rather than added up by steps, so the path bends to an
        // updated landing and still ends right on it.
        _character.Position = Vector2.Lerp(_startPosition, _lastProcessedAimResult.Position, flown);
        SetLookAt();
        // The sine is 0 at both ends and 1 midway: a height of 80 lifts the character by about 57
        // after a quarter of the way and by 80 at half.
        if (_def.AnimMoveCurveHeight != 0)
            _character.Offsets?.SetOffset(new Vector3(0, MathF.Sin(flown * MathF.PI) * _def.AnimMoveCurveHeight, 0),
                OffsetSource.Acts, CombinationMode.Additive, OffsetSpace.CharacterSpace, ScalingMode.None, true);
        // Tested after the move, so the tick that passes the end time first puts the character on
        // the landing, with flown held at 1.
        if (TimeInPose <= _def.MoveEndTime) return;

        PathPointEnded();
        PathDone();
        _character.EnableCollision(true);
        _triggers?.Trigger(TriggerType.EndOfJump);
        _state = State.Cooldown;
    }

    /// An aimed character that is gone leaves the last aim standing. Whom players are warned of lands where the warning lies.
    private void KeepAimUpdated()
    {
        // A local takes the new aim, so that a failed ProcessAim can't overwrite the last good
        // landing.
        if (_def.KeepAimTargetUpdated && _ability.Signposting is null && ProcessAim(out var aim)) _lastProcessedAimResult = aim;
    }

    private void SetLookAt()
    {
        var aim = _lastProcessedAimResult;
        // With ForceLookAtTarget the look goes from the landing towards the aimed character. If
        // that one is gone, the facing is left as it was.
        if (!_def.ForceLookAtTarget) FaceDirection(aim.Direction);
        else if (IsThere(aim.Character)) FaceDirection(aim.Character!.Position - aim.Position);
    }

    private void PathPointEnded()
    {
        if (IsServer) return;
        RunToEnd(ref _movingEffect);
        // Undoes the hiding in TakeOff. End comes through here as well, in case the flight was
        // broken off.
        if (_def.HideWhenMoving) ShowCharacter(true);
    }

    private void PathDone()
    {
        _pathDone = true;
        _endEffect = TriggerAndTrackVfx(_def.AbilityEndEffect, _character.Forward);
    }

    private void ExecutePower()
    {
        _powerHasBeenExecuted = true;
        ClearSignpost();
        CollectTargets(_lastProcessedAimResult, _catchArea);
        // Made even when Power is null, because the aimed powers below share its cluster.
        var parcel = NewParcel(_def.Power);
        if (_def.Power is { } power) ResolveOnTargets(ref parcel, power);
        if (_def.AimedPowers is { } aimed)
            Combat.ResolveAimedPowers(_character, _actParameters.AimResult.Character, aimed, _tagsToPassAlong, parcel.PowerCluster);
    }

    private void SetDone()
    {
        _character.EnableCollision(true);
        RunToEnd(ref _startEffect);
        RunToEnd(ref _movingEffect);
        RunToEnd(ref _endEffect);
        Complete();
    }

    public override void Cancel()
    {
        // The height offset goes at once on cancelling, without waiting for End.
        base.Cancel();
        ComeDown();
    }

    private void ComeDown()
    {
        if (_def.AnimMoveCurveHeight != 0) _character.Offsets?.RemoveOffset(OffsetSource.Acts);
    }

    public override void End()
    {
        base.End();
        ComeDown();
        // The order matters: PathDone may start the landing effect, and SetDone after it runs that
        // effect to its end along with the others.
        PathPointEnded();
        if (!_pathDone) PathDone();
        SetDone();
        ClearSignpost();
        _bookingHelper?.Release();
        if (_def.ForceLookAtTarget) _character.EnableFacingAngleInterpolation(true);
    }
}
