/*
 * Runs a beam attack on server and client alike, with damage on the server and effects on the
 * client. Run fixes the aim, the full area and the speeds of growing and shrinking. Tick waits for
 * the power time, lets the server commit the attack once, and then calls Burn, which changes
 * _curSize and has Sweep hit whoever stands within it. Times in Burn count from the power time,
 * not from the start of the act.
 */
using Game.Client;
using static Game.Battle.Combat;

namespace Game.Battle;

/// A beam that grows, holds and shrinks. Again and again it hits whoever stands in its present length.
public sealed partial class BeamAct : AttackActBase
{
    private readonly BeamAbilityDef _def;
    private bool _startEffectPlayed, _hasDealtDamageAtTopPoint;
    private float _curSize;                                 // world units
    private float _moveUpStep, _moveDownStep;               // world units a second
    private float _nextDamageTime;                          // seconds since the power time
    private readonly CharacterDamageTracker? _damagedEnemies;
    private float _effectParameter;
    private RootVfx? _powerEffect;
    private AimResult _processedAim;
    private CatchArea _catchArea;
    /// <summary>
    /// Kept for the whole run: sweeps change only its target, so their hits share one aim and one
    /// cluster ticket.
    /// </summary>
    private ResolvePowerParcel _powerParcel;

    public BeamAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : base(character, "Beam", ability, tagsToPassAlong)
    {
        _def = ability.Beam!;
        if (IsServer) _damagedEnemies = new CharacterDamageTracker();
    }

    /// As the beam lies over the ground, for effects: up to the wall.
    private float EffectDistance
    {
        get
        {
            // The wall factor is capped at 1, so the effect never gets longer than the way itself:
            // for a way of 600, a factor of 0.5 gives 300 and a factor of 2 still gives 600.
            Vector2 from = _character.Position, way = MathTools.ScaledDirectionAlongXYPlane(_processedAim.Direction3D, _catchArea.GetMaxSize());
            return way.Length * MathF.Min(1, _character.LevelGo.GameMode.CountWaysToWall(from, way));
        }
    }

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        LogAim();
        // Checked before poses and signpost, so that a bad aim starts neither. Tick then stops at
        // IsDone.
        if (!_actParameters.IsValid || !ProcessAim(out _processedAim))
        {
            Cancel();
            return;
        }

        _catchArea = CatchAreaFor(_processedAim);
        StartPoses(_actParameters.MinTimeBeforePower);
        _startEffectPlayed = _hasDealtDamageAtTopPoint = false;
        _powerEffect = null;
        (_curSize, _nextDamageTime) = (0, 0);
        // Full length over time: 600 units in 0.5 seconds make 1200 a second, which Burn
        // multiplies by the tick's length. The check avoids dividing by a time of 0.
        _moveUpStep = _def.SizeUpTime > 0 ? _catchArea.GetMaxSize() / _def.SizeUpTime : 0;
        _moveDownStep = _def.SizeDownTime > 0 ? _catchArea.GetMaxSize() / _def.SizeDownTime : 0;

        _triggers?.Trigger(TriggerType.ActStart);
        BookSignpost(_processedAim, _catchArea);
        if (IsClient)
        {
            _effectParameter = _character.GetEffectParameter(_ability, IsSpecialAbility);
            StartAbilityEffect(Vector3.Zero, _processedAim.Direction3D)?.SetParameter(EffectDistance);
            TriggerAndTrackVfx(_def.StartEffects, _processedAim.Direction3D, EffectDistance);
            PostSound(ref _def.AttackSound, "_ability.Beam.AttackSound");
            return;
        }
        // Only the server gets here. The tracker has to forget the last run, or OnlyDamageOnce
        // would spare those hit in it.
        _damagedEnemies!.Reset();
        _powerParcel = NewParcel(_def.Power);
        _powerParcel.Aim = _processedAim;
    }

    public override void Tick()
    {
        base.Tick();
        UpdateAttackProgressBar();
        if (IsDone()) return;
        StartMainPoseWhenDue();

        float sincePower = TimeInPose - _powerTime;
        if (sincePower >= 0)
        {
            if (IsServer && !HasStartedAttack)
            {
                // The warning has served its purpose once the power is due, whether or not
                // StartAttack still finds somebody to hit.
                ClearSignpost();
                if (!StartAttack(_processedAim, _catchArea)) return;
            }
            Burn(sincePower);
        }
        FaceDirection(_processedAim.Direction);
        _timer += Dt.Fixed;
    }

    private void Burn(float sincePower)
    {
        _triggers?.TriggerOnce(TriggerType.StartOfBeam, this);
        if (IsClient) ShowBeam();
        // Tested before the sweeps, so none happens at the end itself: with an end delay of 2 and
        // a period of 0.5, the periodic ones come at 0, 0.5, 1 and 1.5.
        if (sincePower >= _def.EndDelay)
        {
            Complete();
            _triggers?.Trigger(TriggerType.EndOfBeam);
            return;
        }

        // Between growing and shrinking the length holds. With a growing time of 0.5, a shrinking
        // time of 0.3 and an end delay of 2, it holds from 0.5 to 1.7.
        if (sincePower <= _def.SizeUpTime) _curSize += _moveUpStep * Dt.Fixed;
        else if (sincePower >= _def.EndDelay - _def.SizeDownTime) _curSize -= _moveDownStep * Dt.Fixed;
        if (IsClient) return;

        // One extra sweep as soon as the growing time is over, whatever the period. It leaves
        // _nextDamageTime as it is.
        if (!_hasDealtDamageAtTopPoint && sincePower >= _def.SizeUpTime)
        {
            _hasDealtDamageAtTopPoint = true;
            Sweep();
        }
        if (sincePower < _nextDamageTime) return;
        Sweep();
        // Counted from the last due time and not from the present one, so that late ticks do not
        // add up: a period of 0.25 stays at 0, 0.25, 0.5.
        _nextDamageTime += _def.DamagePeriodTime;
    }

    private void Sweep()
    {
        var area = new CatchArea
        {
            AreaShape = CatchArea.Shape.Line, LineWidth = _catchArea.LineWidth, LineLength = _curSize,
            MinRelativeAltitude = _catchArea.MinRelativeAltitude, MaxRelativeAltitude = _catchArea.MaxRelativeAltitude,
        };
        CollectTargets(_processedAim, area);
        for (int i = 0; i < _targetsListCache.Count; i++)
        {
            var target = _targetsListCache[i];
            // An earlier hit of this same sweep may have removed the target.
            if (!target.Exists()) continue;
            if (_def.OnlyDamageOnce)
            {
                // The tracker is filled only under OnlyDamageOnce; otherwise each sweep may hit
                // the same target again.
                if (_damagedEnemies!.HasDamagedCharacterOrTheirScaffoldStack(target, false)) continue;
                _damagedEnemies.OnDamageCharacter(target);
            }
            _powerParcel.Target = target;
            Combat.ResolvePower(_powerParcel);
        }
    }

    private void ShowBeam()
    {
        if (!_startEffectPlayed)
        {
            _startEffectPlayed = true;
            TriggerAndTrackVfx(_def.PowerTimeEffects, _processedAim.Direction3D, EffectDistance);
        }
        // Started once and then kept. If StartVfx gave nothing, the next tick tries again.
        if (_powerEffect is not null) return;
        _powerEffect = StartVfx(_def.AbilityPowerEffect, null, _character.SceneNode.Position + new Vector3(0, 0, -50), _processedAim.Direction3D,
            _effectParameter, true);
        _powerEffect?.SetParameter(EffectDistance);
    }

    public override void End()
    {
        base.End();
        // For an act that ends before its power time, when Tick has not yet removed the marker.
        ClearSignpost();
    }
}
