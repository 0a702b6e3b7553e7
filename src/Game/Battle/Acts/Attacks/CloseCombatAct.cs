/*
 * Strikes everyone in an area with one power, worked out on the server and shown on clients. Run
 * settles the aim, and on the server also the catch area and the signpost that goes with it. Tick
 * moves _timer on and, once TimeInPose reaches _powerTime, calls ExecutePower, which leads to
 * Strike on the server and ShowPower on a client. Strike fills _targetList and hands its targets
 * one by one to Hit. End gives back what is still booked.
 */
using static Game.Battle.Combat;

namespace Game.Battle;

/// Strikes everyone in an area at once.
public sealed class CloseCombatAct : AttackActBase
{
    /// <summary>
    /// Compared with a squared distance, so the real limit is about 3.2 units: a point 3 away gives
    /// 9 and is ignored, one 4 away gives 16 and is faced.
    /// </summary>
    private const float LeastTurnDistanceSq = 10;           // nobody turns towards what is this near

    private readonly CloseCombatAbilityDef _def;
    private AimResult _processedAim;
    private CatchArea _catchArea;                           // the server's
    /// <summary>
    /// Both ExecutePower and End call ShowPower; this keeps the effects from playing twice in one
    /// run.
    /// </summary>
    private bool _triggeredPowerTimeEffect;                 // a client's

    public CloseCombatAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : base(character, "Close Combat", ability, tagsToPassAlong)
    {
        _def = ability.CloseCombat!;
        // Stays null on a client, so code that touches it must be reached on the server alone, as
        // Strike and the tail of End are.
        if (IsServer) _targetList = new MultiTargetList(character);
        if (_def.ImpactEffect is { } impact) _autoImpact = new AutoImpactComponent(character, this, impact);
    }

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        LogAim();
        StartPoses(_actParameters.MinTimeBeforePower);
        _triggeredPowerTimeEffect = false;
        if (!_actParameters.IsValid || !ProcessAim(out _processedAim))
        {
            // Invalid parameters skip ProcessAim, which would leave the aim of an earlier run in
            // the field.
            _processedAim = AimResult.NoneResults;
            Cancel();
            return;
        }

        _triggers?.Trigger(TriggerType.ActStart);
        if (IsServer)
        {
            // Must come before CustomCatchArea is wiped below, or CatchAreaFor would be handed an
            // aim without its custom area.
            _catchArea = CatchAreaFor(_processedAim);
            BookSignpost(_processedAim, _catchArea);
        }
        _processedAim.CustomCatchArea = CatchArea.None;
        if (IsClient) ShowStart();
    }

    private void ShowStart()
    {
        // The offset is written for a character at angle 90, where the rotation is zero. A missing
        // array, or one without exactly two numbers, gives no offset.
        var offset = _def.TempEffectOffset is [float x, float y]
            ? MathTools.Rotate2D(new Vector2(x, y), (_character.ServerAngle - 90) * Maths.Deg2Rad) : Vector2.Zero;
        var effect = StartAbilityEffect(offset, _def.EffectIgnoreDir ? Vector3.Zero : _processedAim.Direction);
        if (effect is not null && _def.MirrorEffectWithCharacter && _character.Renderer?.IsXMirrored == true) effect.Transform.MirrorX();
        TriggerAndTrackVfx(_def.StartEffect, _processedAim.Direction);
        PostSound(ref _def.AttackSound, "_ability.CloseCombat.AttackSound");
    }

    public override void Tick()
    {
        base.Tick();
        if (IsDone()) return;
        UpdateAttackProgressBar();
        StartMainPoseWhenDue();
        // Completion is tested inside the power check, so a short animation can't swallow the
        // blow: with a power time of 0.5 and an animation of 0.4, both happen at 0.5.
        if (TimeInPose >= _powerTime)
        {
            if (!_powerHasBeenExecuted) ExecutePower();
            if (TimeInPose >= _animTime) Complete();
        }
        TurnToTarget();
        _timer += Dt.Fixed;
    }

    private void ExecutePower()
    {
        if (IsServer) Strike();
        else if (!Cancelled) ShowPower();
        // Strike may have cancelled the act for want of targets, and then the trigger is held
        // back.
        if (!Cancelled) _triggers?.Trigger(TriggerType.ExecuteCloseCombat);
        _powerHasBeenExecuted = true;
    }

    private void Strike()
    {
        ClearSignpost();
        CollectTargets(_processedAim, _catchArea);
        _targetList!.Populate(_targetsListCache, _def.Power, _tagsToPassAlong);
        // An ability that restricts its targets cancels on an empty catch, before the attack is
        // marked as started or a charge is added. An unrestricted one strikes the bare aim once,
        // without a target.
        if (_targetList.Count == 0 && TargetRestrictions != AimFilterDef.AimTargetRestrictions.None)
        {
            Cancel();
            return;
        }

        if (!HasStartedAttack) MarkStartOfAttack(_timer);
        var parcel = NewParcel(_def.Power);
        if (_targetList.Count == 0)
        {
            parcel.Aim = _processedAim;
            Combat.ResolvePower(parcel);
        }
        // The loop ends through Consume shrinking the list, also when it returns false; false
        // skips the hit, not the loop.
        while (_targetList.Count > 0)
            if (_targetList.Consume(out var target, out uint ticket)) Hit(target, ticket, ref parcel);
        AddCharge();
    }

    private void Hit(CharacterGo target, uint ticket, ref ResolvePowerParcel parcel)
    {
        // One parcel serves all targets, so what the kill branch below overwrites (target, power
        // and ticket) has to be set again for the next one.
        parcel.Target = target;
        parcel.Power = _def.Power;
        parcel.DamageBookingTicket = ticket;
        parcel.Aim = AimAt(target.Position, _processedAim.Direction, _processedAim.Altitude);
        Combat.ResolvePower(parcel);
        _autoImpact?.Add(target);

        // Hitpoints are read straight after ResolvePower, so a kill counts if the damage has been
        // applied by then. The kill power goes off at the victim's position, with no target of its
        // own.
        if (_def.OnKillPower is null || target.Hitpoints > 0) return;
        parcel.Target = null;
        parcel.Power = _def.OnKillPower;
        parcel.DamageBookingTicket = INVALID_TICKET;
        Combat.ResolvePower(parcel);
    }

    private void ShowPower()
    {
        if (_triggeredPowerTimeEffect) return;
        _triggeredPowerTimeEffect = true;
        TriggerAndTrackVfx(_def.PowerTimeEffect, _processedAim.Direction);
        TriggerAndTrackVfx((Vector3)_processedAim.Position, _def.PowerTimeAimEffect, _processedAim.Direction);
    }

    private void TurnToTarget()
    {
        if (!_processedAim.IsValid() || _processedAim.Character == _character) return;
        if (_ability.AimFilters is { AimUsage: AimFilterDef.AimUsageModifier.AsAimDirection })      // the aim stands at its own feet
        {
            FaceDirection(_processedAim.Direction);
            return;
        }
        // A character is followed as it moves when the aim is in Character mode and it still
        // exists; otherwise the fixed aim position is faced.
        var point = _processedAim.Character.Exists() && _processedAim.Mode == AimResult.ModeType.Character
            ? _processedAim.Character.Position : _processedAim.Position;
        if (MathTools.DistanceSq(point, _character.Position) >= LeastTurnDistanceSq) FacePoint(point);
    }

    public override void End()
    {
        // Catches up on the effects when the act ends before a client's tick has reached the power
        // time.
        if (IsClient && !Cancelled) ShowPower();
        base.End();
        if (IsClient) return;
        _targetList!.ReleaseBookings();
        _targetList.Reset();
        ClearSignpost();
    }
}
