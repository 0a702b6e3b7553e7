using static Game.Battle.Combat;

namespace Game.Battle;

/// What an attack costs, and what it does to others. The server's side.
public abstract partial class AttackActBase
{
    /// With the first power. Until then the attack can be broken off for free.
    protected void MarkStartOfAttack(float timer)
    {
        _character.AssertIsServer();
        if (!_character.IsDead()) TriggerRecovery(timer);
        _hasStartedResolvingPowers = true;
    }

    /// Cancels, and returns false, when the aim has nobody left to hit.
    protected bool StartAttack(AimResult aim, CatchArea area)
    {
        if (!ValidateAimResult(aim, area))
        {
            Cancel();
            return false;
        }
        MarkStartOfAttack(_timer);
        return true;
    }

    protected void TriggerRecovery(float recoveryTimeAlreadySpent)
    {
        float recovery = CombatMaths.CalculateScaledRecoverTime(_ability, _character.Level, 1) / _character.CalculateAttackSpeedMultiplier(false);
        if (recovery > 0) _character.TriggerRecoverFromAttack(recovery - recoveryTimeAlreadySpent);
    }

    protected void Refund()
    {
        _character.AssertIsServer();
        if (_actParameters.ChargePaid) _character.GetSpecialCharger().SetCharge(1);
    }

    protected void AddCharge()
    {
        if (_ability.AddsCharge) _character.AddChargeFromAttack();
    }

    /// A power of this character, with everything but its target and aim.
    protected ResolvePowerParcel NewParcel(PowerDef? power, uint powerCluster) => new(PowerEffects.Everything)
    {
        Aim = AimResult.NoneResults,
        Power = power,
        PowerTags = _tagsToPassAlong,
        PowerCluster = powerCluster,
        Attacker = _character,
        AttackerTeam = _character.Team,
        AttackerLevel = _character.Level,
        AttackerStarRank = _character.StarRank,
    };

    protected ResolvePowerParcel NewParcel(PowerDef? power) => NewParcel(power, Combat.GetPowerClusterTicket());

    protected AimResult AimAt(Vector2 position, Vector2 direction, int altitude) => AimResult.Create(position, direction, altitude, CatchArea.None);

    /// At the character itself, the way it looks.
    protected AimResult AimAtSelf() => AimAt(_character.Position, _character.Forward, _character.Altitude.FundamentalAltitude);

    /// Hits each of the collected targets with the damage booked on it.
    protected void ResolveOnTargets(ref ResolvePowerParcel parcel, PowerDef power)
    {
        for (int i = 0; i < _targetsListCache.Count; i++)       // a hit may end the act, and with it the list
        {
            if (_targetsListCache[i] is not { IsDestroyed: false } target) continue;
            parcel.Target = target;
            parcel.Aim = AimAt(target.Position, (target.Position - _character.Position).Normalized, target.Altitude.FundamentalAltitude);
            parcel.DamageBookingTicket = _bookingHelper!.RetrieveBooking(target, power, _tagsToPassAlong);
            Combat.ResolvePower(parcel);
        }
    }

    protected void CreateBookings()
    {
        if (IsServer) _bookingHelper = new SingleDamageBookingHelper(_character, _character.Level, _character.StarRank, false);
    }

    protected void BookOnTargets(PowerDef? power)
    {
        if (power is null) return;
        foreach (var target in _targetsListCache) _bookingHelper!.Book(target, power, _tagsToPassAlong);
    }
}
