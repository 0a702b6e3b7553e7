/*
 * Changes a character's shape in two stages, an out animation for the old form and an in animation
 * for the new one, with the swap between them. Run takes the aim, but only the server picks the
 * two variations; PackUpdate sends them, and the client's Tick waits until UnpackUpdate has stored
 * them. Tick drives both stages with one timer, and _transformed tells which of them is running.
 * Only the server sets the variation and resolves the power.
 */
using static Game.Battle.Combat;

namespace Game.Battle;

/// Turns the character into another variation of itself, or back.
public sealed partial class TransformAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong)
    : AttackActBase(character, "Transform", ability, tagsToPassAlong)
{
    private const string DefaultVariation = "default";

    private readonly TransformAbilityDef _def = ability.Transform!;
    private bool _transformed, _syncedVariations, _startedAnimations;
    private CharacterVariationsDef? _fromVariation, _toVariation;
    private Vector2 _destination;

    /// <summary>
    /// Depends on _toVariation, so on a client it means nothing until the variations have arrived;
    /// Tick returns before using it until then.
    /// </summary>
    private bool TurnsBack => _toVariation is null or { IsDefault: true };

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        _transformed = _syncedVariations = _startedAnimations = false;
        (_fromVariation, _toVariation, _destination) = (null, null, Vector2.Zero);
        if (!ProcessAim(out var aim))
        {
            Cancel();
            return;
        }

        _destination = aim.Position;
        _triggers?.Trigger(TriggerType.ActStart);
        if (IsClient) return;
        _fromVariation = _character.GetCurVariation();
        // From the default form, or none, this goes to the ability's variation; from any other
        // form it goes back to "default". Without a TransformedVariationId both ways lead to
        // "default", which counts as turning back.
        _toVariation = _character.GetVariationForId(_fromVariation is null or { IsDefault: true }
            ? _def.TransformedVariationId ?? DefaultVariation : DefaultVariation);
    }

    public override void Tick()
    {
        base.Tick();
        if (IsDone()) return;
        if (IsClient && !_syncedVariations)
        {
            Log.Characters?.Warning(
                $"Character SID {_character.SyncedObjectId} '{_character.TypeId}' started ticking TransformAct before the variations had been synced");
            return;
        }

        if (!_startedAnimations)
        {
            _startedAnimations = true;
            _animTime = Play(_fromVariation?.TransformOut);
            StartVfx(TurnsBack ? _def.AbilityTransformBackEffect : _def.AbilityTransformStartEffect, _character.SceneNode, Vector3.Zero, _character.Forward3D,
                NoParameter, false);
        }
        // Passed twice a run: first when the out animation is over, to change shape, then when the
        // in animation is over, to complete.
        if (_timer > _animTime)
        {
            if (_transformed)
            {
                Complete();
                return;
            }
            ChangeShape();
        }
        _timer += Dt.Fixed;
    }

    private void ChangeShape()
    {
        _transformed = true;
        // Turning back passes a time of 0, since TimeInState only belongs to the transformed
        // state.
        if (IsServer) _character.SetVariation(_toVariation, TurnsBack ? 0 : _def.TimeInState);
        if (!TurnsBack)
        {
            _character.Position = _destination;
            StartVfx(_def.AbilityTransformEndEffect, _character.SceneNode, Vector3.Zero, _character.Forward3D, NoParameter, false);
        }
        if (IsServer)
        {
            MarkStartOfAttack(_timer);
            var parcel = NewParcel(_def.Power, NO_POWER_CLUSTER);
            parcel.Target = _character;
            parcel.Aim = AimAtSelf();
            Combat.ResolvePower(parcel);
        }
        _powerHasBeenExecuted = true;
        // The timer isn't restarted, so the new end is counted from now: a change at 0.5 with an
        // in animation of 0.7 completes once the timer is past 1.2.
        _animTime = _timer + Play(_toVariation?.TransformIn);
        _triggers?.Trigger(TurnsBack ? TriggerType.TransformBack : TriggerType.Transform);
    }

    /// Whom a blow keeps from turning back tries again.
    public override void End()
    {
        base.End();
        if (IsServer && !_transformed && _fromVariation is { IsDefault: false }) _character._waitingToTransform = true;
    }

    public override void PackUpdate(TypedBinaryWriter w)
    {
        base.PackUpdate(w);
        // The flag tells the reader whether two ids follow, so both sides must keep this order.
        // The ids go out once a run, as Run clears _syncedVariations.
        w.WriteBool(!_syncedVariations);
        if (_syncedVariations) return;
        w.WriteString(_fromVariation?.Id ?? DefaultVariation);
        w.WriteString(_toVariation?.Id ?? DefaultVariation);
        _syncedVariations = true;
    }

    public override void UnpackUpdate(TypedBinaryReader r)
    {
        base.UnpackUpdate(r);
        if (!r.ReadBool()) return;
        _fromVariation = _character.GetVariationForId(r.ReadString());
        _toVariation = _character.GetVariationForId(r.ReadString());
        _syncedVariations = true;
    }
}
