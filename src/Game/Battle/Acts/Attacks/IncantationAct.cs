/*
 * Applies a list of powers to everyone in an area, with bookings made ahead. Run settles the aim
 * and catch area, and on the server books each power on those inside. Tick starts the attack and
 * calls ExecutePower, which collects the targets afresh and sends each pairing of power and target
 * through Resolve. End releases the bookings that are left.
 */
using static Game.Battle.Combat;

namespace Game.Battle;

/// Works its powers on everyone in an area, without a blow.
public sealed partial class IncantationAct : AttackActBase
{
    private readonly IncantationAbilityDef _def;
    private AimResult _processedAim;
    private CatchArea _catchArea;

    public IncantationAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : base(character, "Incantation", ability, tagsToPassAlong)
    {
        _def = ability.Incantation!;
        CreateBookings();
    }

    public override void DebugDraw() => _catchArea.DebugDraw(_processedAim.Position, _processedAim.Direction);

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        LogAim();
        StartPoses(0);
        StartAbilityEffect(Vector3.Zero, Vector3.Zero);
        if (!ProcessAim(out _processedAim))
        {
            Cancel();
            return;
        }

        _triggers?.Trigger(TriggerType.ActStart);
        // Set before clients leave the method, since DebugDraw reads it on both sides.
        _catchArea = CatchAreaFor(_processedAim);
        TriggerAndTrackVfx(_def.StartEffects, _processedAim.Direction, NoParameter);
        if (IsClient) return;
        CollectTargets(_processedAim, _catchArea);
        foreach (var power in _def.Powers ?? []) BookOnTargets(power);
    }

    public override void Tick()
    {
        base.Tick();
        if (IsDone()) return;
        // When StartAttack says no, the tick stops here: no power goes off and _timer stands
        // still.
        if (IsServer && !HasStartedAttack && _timer >= _powerTime && !StartAttack(_processedAim, _catchArea)) return;
        // An animation shorter than the power time brings the power forward: with 1.2 and 1.0 it
        // goes off at 1.0, in the same tick as Complete and ahead of it.
        if (_timer >= MathF.Min(_powerTime, _animTime) && !_powerHasBeenExecuted) ExecutePower();
        if (_timer >= _animTime) Complete();
        if (_def.Turn) FaceDirection(_processedAim.Direction);
        _timer += Dt.Fixed;
    }

    private void ExecutePower()
    {
        TriggerAndTrackVfx(_def.PowerTimeEffects, _processedAim.Direction, NoParameter);
        if (IsServer && _def.Powers is { } powers)
        {
            // The list from Run may be out of date, so those who have since left or entered are
            // sorted out here.
            CollectTargets(_processedAim, _catchArea);
            // One ticket ties together all powers and targets of this cast.
            uint cluster = Combat.GetPowerClusterTicket();
            // Taken once before the loop, as a power may destroy its targets. They are then
            // skipped by the Exists test, and later powers aren't resolved as if nobody had been
            // caught.
            bool hasTargets = _targetsListCache.Count > 0;
            foreach (var power in powers)
            {
                if (!hasTargets) Resolve(power, null, cluster);
                for (int i = 0; i < _targetsListCache.Count; i++)
                    if (_targetsListCache[i].Exists()) Resolve(power, _targetsListCache[i], cluster);
            }
            // Once a cast, however many targets or powers there were.
            AddCharge();
        }
        _triggers?.Trigger(TriggerType.ExecuteIncantation);
        _powerHasBeenExecuted = true;
    }

    private void Resolve(PowerDef power, CharacterGo? target, uint cluster)
    {
        var parcel = NewParcel(power, cluster);
        parcel.Target = target;
        parcel.Aim = _processedAim;
        if (target is not null) parcel.DamageBookingTicket = _bookingHelper!.RetrieveBooking(target, power, _tagsToPassAlong);
        Combat.ResolvePower(parcel);
    }

    public override void End()
    {
        base.End();
        _bookingHelper?.Release();
    }
}
