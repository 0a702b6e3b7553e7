/*
 * Hits a gathered set of targets at regular intervals for a time, then once more with a closing
 * power. Run takes the aim and, with KeepTargets, gathers the targets at once; otherwise Drain
 * does so at the power time. Bookings and hits both go through _targetsListCache, which PackUpdate
 * sends to clients after the gathering. From the power time on, Tick calls Drain until the act is
 * done, and a client begins its beam effects when the targets have arrived.
 */
using Game.Client;
using static Game.Battle.Combat;

namespace Game.Battle;

/// Holds on to its targets, drains them for a while, and lets go with a last hit.
public sealed partial class TargetedBeamAct : AttackActBase
{
    private readonly TargetedBeamAbilityDef _def;
    private AimResult _processedAim;
    private CatchArea _catchArea;
    private ResolvePowerParcel _powerParcel;
    private uint _powerClusterTicket;
    private float _nextDamageTime;                          // seconds since the power time
    private bool _foundTargets, _syncTargets, _endPowerExecuted, _finishedBeam;

    // A client's
    private readonly List<VfxHandle> _powerTimeEffects = [];
    private readonly List<TargetVfxTracker> _powerTimeTargetEffects = [], _characterEffects = [];
    private bool _receivedTargets, _powerTimeEffectsTriggered;

    public TargetedBeamAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : base(character, "TargetedBeam", ability, tagsToPassAlong)
    {
        _def = ability.TargetedBeam!;
        if (IsServer) _bookingHelper = new MultiDamageBookingHelper(character, character.Level, character.StarRank, false);
    }

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        LogAim();
        _targetsListCache.Clear();
        if (!_actParameters.IsValid || !ProcessAim(out _processedAim))
        {
            Cancel();
            return;
        }

        _catchArea = CatchAreaFor(_processedAim);
        _triggers?.Trigger(TriggerType.ActStart);
        StartPoses(0);
        _foundTargets = _syncTargets = _endPowerExecuted = _finishedBeam = _receivedTargets = _powerTimeEffectsTriggered = false;
        _nextDamageTime = 0;
        ClearEffects();
        if (IsServer && _def.KeepTargets && !GatherTargets()) return;

        Turn();
        if (IsClient)
        {
            TriggerAndTrackVfx(_def.StartEffects, _processedAim.Direction, NoParameter);
            PostSound(ref _def.AttackSound, "_ability.TargetedBeam.AttackSound");
            return;
        }
        _powerClusterTicket = Combat.GetPowerClusterTicket();
        _powerParcel = NewParcel(_def.Power, _powerClusterTicket);
        _powerParcel.Aim = _processedAim;
    }

    /// Without anybody to hold on to, the act is off.
    private bool GatherTargets()
    {
        CollectTargets(_processedAim, _catchArea);
        // _foundTargets keeps Drain from gathering again; _syncTargets puts the list into the next
        // update.
        _foundTargets = _syncTargets = true;
        _character.ShowNow();
        if (_targetsListCache.Count == 0)
        {
            Cancel();
            return false;
        }

        // As many bookings as whole periods fit: 3 s at 0.5 s gives 6, for the hits at 0, 0.5 and
        // so on to 2.5. A period of 0 gives no finite number, and the loop below then books none.
        float hits = MathF.Floor(_def.Duration / _def.PowerPeriod);
        foreach (var target in _targetsListCache)
        {
            for (int i = 0; _def.Power is { } power && float.IsFinite(hits) && i < hits; i++) _bookingHelper!.Book(target, power, _tagsToPassAlong);
            if (_def.PowerAtEnd is { } last) _bookingHelper!.Book(target, last, _tagsToPassAlong);
        }
        return true;
    }

    public override void Tick()
    {
        base.Tick();
        UpdateAttackProgressBar();
        if (IsDone()) return;
        if (_timer >= _powerTime && !Drain(_timer - _powerTime)) return;

        // The longer of the two decides: a power time of 0.5 s, a beam of 3 s and an animation of
        // 1 s complete at 3.5 s.
        if (_finishedBeam && _timer >= _animTime) Complete();
        Turn();
        if (_powerTimeEffectsTriggered) SteerEffects();
        _timer += Dt.Fixed;
    }

    /// <summary>
    /// False makes Tick return at once, with the timer left as it is.
    /// </summary>
    private bool Drain(float sincePower)
    {
        if (IsServer && !HasStartedAttack && !StartAttack(_processedAim, _catchArea)) return false;
        if (IsServer && !_foundTargets && !GatherTargets()) return false;

        _triggers?.TriggerOnce(TriggerType.StartOfBeam, this);
        // The effects need the targets, so a client waits for UnpackUpdate, even past the power
        // time.
        if (_receivedTargets && !_powerTimeEffectsTriggered) StartPowerTimeEffects();

        if (sincePower < _def.Duration)
        {
            if (IsServer && sincePower >= _nextDamageTime)
            {
                HitAll(ref _powerParcel, _def.Power);
                // Counts on from the due time and not from the present one, so delays do not add
                // up: a hit due at 0.5 s and dealt at 0.51 s leaves the next one due at 1.0 s.
                _nextDamageTime += _def.PowerPeriod;
            }
            return true;
        }

        // Drain is still called while the animation runs on, so the flag keeps the closing hit to
        // one.
        if (IsServer && !_endPowerExecuted)
        {
            _endPowerExecuted = true;
            var last = NewParcel(_def.PowerAtEnd, _powerClusterTicket);
            last.Aim = _processedAim;
            HitAll(ref last, _def.PowerAtEnd);
        }
        if (!_finishedBeam) _triggers?.Trigger(TriggerType.EndOfBeam);
        _finishedBeam = true;
        return true;
    }

    /// <summary>
    /// One parcel serves the whole list: target and booking ticket are overwritten for each hit. A
    /// target that has gone is passed over, and without a power nothing happens.
    /// </summary>
    private void HitAll(ref ResolvePowerParcel parcel, PowerDef? power)
    {
        if (power is null) return;
        for (int i = 0; i < _targetsListCache.Count; i++)
        {
            var target = _targetsListCache[i];
            if (!target.Exists()) continue;
            parcel.Target = target;
            parcel.DamageBookingTicket = _bookingHelper!.RetrieveBooking(target, power, _tagsToPassAlong);
            Combat.ResolvePower(parcel);
        }
    }

    private void Turn()
    {
        // With no existing target, as on a client before its list arrives, the direction of the
        // aim serves.
        if (_def.AngleType == TargetedBeamAngleType.TowardsTargetsCentroid && FindTargetsCentroid(out var middle)) FacePoint(middle);
        else FaceDirection(_processedAim.Direction);
    }

    private bool FindTargetsCentroid(out Vector2 centroid)
    {
        centroid = Vector2.Zero;
        int count = 0;
        foreach (var target in _targetsListCache)
        {
            if (!target.Exists()) continue;
            centroid += target.Position;
            count++;
        }
        if (count > 0) centroid /= count;
        return count > 0;
    }

    public override void End()
    {
        base.End();
        _bookingHelper?.Release();
        ClearEffects();
    }

    public override void PackUpdate(TypedBinaryWriter w)
    {
        base.PackUpdate(w);
        w.WriteBool(_syncTargets);
        if (!_syncTargets) return;
        _syncTargets = false;
        w.WriteInt(_targetsListCache.Count);
        // An unusable target is written as Invalid and not left out, since the count is already
        // written and the reader relies on it.
        foreach (var target in _targetsListCache) w.WriteSyncedObjectId(IsUsable(target) ? target.SyncedObjectId : SyncedObjectId.Invalid);
    }

    public override void UnpackUpdate(TypedBinaryReader r)
    {
        base.UnpackUpdate(r);
        if (!r.ReadBool()) return;
        _targetsListCache.Clear();
        for (int count = r.ReadCount(); count > 0; count--)
        {
            var sid = r.ReadSyncedObjectId();
            if (sid != SyncedObjectId.Invalid && _character.FindSyncedObjectWithId<CharacterGo>(sid) is { } target && IsUsable(target))
                _targetsListCache.Add(target);
        }
        // Set even if no target could be found here, so the effects can still start.
        _receivedTargets = true;
    }

    private static bool IsUsable(CharacterGo target) => target.Exists() && target.IsActiveAndNotDead();
}
