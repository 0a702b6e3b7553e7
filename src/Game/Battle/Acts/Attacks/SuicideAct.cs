/*
 * Plays an attack pose, turns the power on the character itself and then kills it; Tick picks the
 * moment and ExecutePower does the rest, of which a client runs just the trigger.
 */
using static Game.Battle.Combat;

namespace Game.Battle;

/// Works a last power, and dies of it.
public sealed partial class SuicideAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong)
    : AttackActBase(character, "Suicide", ability, tagsToPassAlong)
{
    private readonly SuicideAbilityDef _def = ability.Suicide!;

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        StartPoses(0);
        _triggers?.Trigger(TriggerType.ActStart);
        StartAbilityEffect(Vector3.Zero, Vector3.Zero);
    }

    public override void Tick()
    {
        base.Tick();
        if (IsDone()) return;
        // A power time past the animation is pulled in: 2.0 s with an animation of 1.5 s strikes
        // at 1.5 s, ahead of Complete.
        if (_timer >= MathF.Min(_powerTime, _animTime) && !_powerHasBeenExecuted) ExecutePower();
        if (_timer >= _animTime) Complete();
        _timer += Dt.Fixed;
    }

    private void ExecutePower()
    {
        _powerHasBeenExecuted = true;
        _triggers?.Trigger(TriggerType.ExecuteSuicide);
        if (IsClient) return;

        MarkStartOfAttack(_timer);
        if (_def.Power is { } power)
        {
            var parcel = NewParcel(power);
            parcel.Target = _character;
            parcel.Aim = AimAtSelf();
            Combat.ResolvePower(parcel);
        }
        AddCharge();
        // Comes last, so that power and charge are dealt with before the death.
        _character.DieOnServer(_character, _character.Team, "Suicide", true);
    }
}
