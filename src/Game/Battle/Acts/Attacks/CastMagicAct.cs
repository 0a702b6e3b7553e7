/*
 * Plays the casting pose and resolves one power at the aim. Run starts the pose and checks the
 * aim, Tick calls ExecutePower once when the power is due, and the act completes when the pose is
 * over. On the server Cast must succeed before anything else of the power happens; a client only
 * shows its effects.
 */
using static Game.Battle.Combat;

namespace Game.Battle;

/// Casts the spell of its power at the aim.
public sealed partial class CastMagicAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong)
    : AttackActBase(character, "Cast Magic", ability, tagsToPassAlong)
{
    private readonly CastMagicAbilityDef _def = ability.CastMagic!;
    private AimResult _processedAim;

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        LogAim();
        StartPoses(0);
        if (!_actParameters.IsValid || !ProcessAim(out _processedAim))
        {
            // If IsValid is false, ProcessAim is not called and the field would still hold the aim
            // of the last run.
            _processedAim = AimResult.NoneResults;
            Cancel();
            return;
        }

        _triggers?.Trigger(TriggerType.ActStart);
        if (IsServer) return;
        TriggerAndTrackVfx(_def.StartEffects, _processedAim.Direction, NoParameter);
        StartAbilityEffect(Vector3.Zero, _processedAim.Direction);
        PostSound(ref _def.AttackSound, "ability.CastMagic.AttackSound");
    }

    public override void Tick()
    {
        base.Tick();
        if (IsDone()) return;
        // A pose shorter than the power time must not swallow the spell: with a power time of 0.8
        // and a pose of 0.6 it is cast at 0.6, just before Complete.
        if (_timer >= MathF.Min(_powerTime, _animTime) && !_powerHasBeenExecuted) ExecutePower();
        if (_timer >= _animTime) Complete();
        FaceDirection(_processedAim.Direction);
        _timer += Dt.Fixed;
    }

    private void ExecutePower()
    {
        // On failure StartAttack has already cancelled the act, so no effect or trigger may
        // follow.
        if (IsServer && !Cast()) return;
        TriggerAndTrackVfx(_def.PowerTimeEffects, _processedAim.Direction, NoParameter);
        _triggers?.Trigger(TriggerType.CastMagic);
        _powerHasBeenExecuted = true;
    }

    private bool Cast()
    {
        if (!HasStartedAttack && !StartAttack(_processedAim, CatchAreaFor(_processedAim))) return false;
        var parcel = NewParcel(_def.Power);
        parcel.Target = _processedAim.Character;
        parcel.Aim = _processedAim;
        Combat.ResolvePower(parcel);
        AddCharge();
        return true;
    }
}
