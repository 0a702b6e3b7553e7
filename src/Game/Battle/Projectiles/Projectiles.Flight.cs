/*
 * Moves each active projectile by one fixed step, resolves its powers on the server or shows its
 * impacts on a client, and returns it to the pool on arrival. Tick first gathers the characters
 * that could be hit in passing, then steps the projectiles one by one through TickProjectile,
 * which calls Hit on arrival and HitOnItsWay for the stretch just flown. Resolving a power can
 * stop projectiles, so the active list may change during the loop. Tick also advances the clock by
 * which old ticket states are dropped.
 */
namespace Game.Battle;

/// Flies projectiles: straight on, after their targets.
public sealed partial class Projectiles
{
    public void Tick()
    {
        // The walk over all characters is only worth it if some projectile can hit in passing; the
        // list then serves all of them for this tick.
        bool anyHitsOnItsWay = false;
        foreach (var unit in _activeProjectiles) anyHitsOnItsWay |= HitsOnItsWay(unit);
        _inFlightCandidates.Clear();
        if (anyHitsOnItsWay)
            foreach (var character in _levelGo.LevelScene.Registry.AllCharacters)
                if (character.IsActiveAndNotDead()) _inFlightCandidates.Add(character);

        // The index only moves on past a projectile that stays. After a removal the next one has
        // slid into the same place.
        for (int i = 0; i < _activeProjectiles.Count;)
        {
            var unit = _activeProjectiles[i];
            bool arrived = TickProjectile(unit);
            if (i >= _activeProjectiles.Count || _activeProjectiles[i] != unit) continue;       // its own hit stopped it
            if (!arrived)
            {
                i++;
                continue;
            }
            // The unit goes back to the pool and may be reused before the next update is packed,
            // which would then describe the wrong flight.
            _newProjectiles.Remove(unit);
            _activeProjectiles.RemoveAt(i);
            SetState(unit, ProjectileState.Complete);
            Free(unit);
        }

        _time += Dt.Fixed;
        if ((_projectileStateTrimTimer -= Dt.Fixed) > 0) return;
        // Adding the interval rather than setting it keeps the remainder, so the trims don't
        // drift.
        _projectileStateTrimTimer += PROJECTILE_STATE_TRIM_TIME;
        foreach (var (ticket, state) in _projectileStates)
            if (state.ValidUntil <= _time) _projectileStates.Remove(ticket);
    }

    /// <summary>
    /// A client's units carry no flight power, so there the question goes to the display side.
    /// </summary>
    private bool HitsOnItsWay(ProjectileUnit unit) =>
        unit.flightPathWidth > 0 && (_levelGo.IsServer ? unit.flightPower is not null : ShowsHitsOnItsWay(unit));

    /// True on arrival.
    private bool TickProjectile(ProjectileUnit unit)
    {
        float speed = SpeedOf(unit);
        unit.progress += Dt.Fixed * speed;
        // Arrival depends on the distance covered, not on where the target is, so a target can't
        // outrun a projectile.
        bool arrived = unit.progress >= unit.originalDistance;
        if (arrived)
        {
            unit.progress = unit.originalDistance;
            if (_levelGo.IsClient) ShowImpact(unit);
            else if (unit.combatPower is not null) Hit(unit, unit.combatPower);
        }

        if (unit.targetGo.Exists())
        {
            var target = unit.targetGo;
            // Aims at where the target will be when the flight ends: with 200 left at speed 1000,
            // that is 0.2 s of its velocity ahead. Once the target is gone, the last values stand
            // and the projectile flies on to that place.
            unit.lastTargetPos = target.Position + (Vector2)target.GetOverallDirectionAndSpeed() * ((unit.originalDistance - unit.progress) / speed);
            unit.lastTargetDir = (target.Position - unit.start).Normalized;
            // A target standing on the starting point gives no direction, so its own facing is
            // used.
            if (unit.lastTargetDir.SqrLength <= 1e-6f) unit.lastTargetDir = target.Forward;
            unit.lastTargetAltitude = target.Altitude.FundamentalAltitude;
        }

        var oldPos = unit.pos;
        float t = FractionOf(unit);
        // The place is worked out anew between the start and the present aim, not added up step by
        // step. The path thus bends after a moving target and still ends on the aim when t is 1.
        unit.pos = unit.start + (unit.lastTargetPos - unit.start) * t;

        if (_inFlightCandidates.Count > 0 && HitsOnItsWay(unit)) HitOnItsWay(unit, oldPos, t);

        if (unit.go.Exists())
        {
            PositionProjectile(unit);
            if (unit.def is { RotationSpeed: > 0 } def) unit.angleInDeg += def.RotationSpeed * Dt.Fixed;
        }
        return arrived;
    }

    /// A flight without length is over at once.
    private static float FractionOf(ProjectileUnit unit) => unit.originalDistance > 0 ? Maths.Clamp01(unit.progress / unit.originalDistance) : 1;

    private void Hit(ProjectileUnit unit, PowerDef power)
    {
        var parcel = ParcelOf(unit, unit.tagsToPassAlong, unit.powerClusterTicket);
        parcel.DamageBookingTicket = unit.damageBookingTicket;
        parcel.Power = power;
        // Cleared before the power resolves: if that stops this very projectile, Cancel finds no
        // booking left to remove, since the parcel now carries it.
        unit.damageBookingTicket = 0;

        if (!unit.targetGo.Exists())
        {
            parcel.Aim = AimResult.Create(unit.lastTargetPos, unit.lastTargetDir, unit.lastTargetAltitude, CatchArea.None);
            Combat.ResolvePower(parcel);
            return;
        }

        var target = unit.targetGo;
        // Must be read before the blow, because the on-kill power is only for a target that this
        // blow killed.
        bool wasAlive = !target.IsDead();
        parcel.Target = target;
        parcel.Aim = AimResult.Create(target.Position, unit.lastTargetDir, target.Altitude.FundamentalAltitude, CatchArea.None);
        Combat.ResolvePower(parcel);
        if (unit.onKillCombatPower is null || !wasAlive || !target.IsDead()) return;

        // The second power goes to the same place but to no target, and without the booking, which
        // the first one has had.
        parcel.Target = null;
        parcel.Power = unit.onKillCombatPower;
        parcel.DamageBookingTicket = 0;
        Combat.ResolvePower(parcel);
    }

    /// Everyone between both places, once each.
    private void HitOnItsWay(ProjectileUnit unit, Vector2 oldPos, float t)
    {
        // Only characters on exactly this level can be hit. From level 0 to 2, at t = 0.3, the
        // height 0.6 rounds to level 1.
        int altitude = Maths.RoundToInt(unit.startAltitude + (unit.lastTargetAltitude - unit.startAltitude) * t);
        // Hits are gathered before any power resolves, so that one blow can't change who else is
        // struck in this step.
        _hitsCache.Clear();
        foreach (var character in _inFlightCandidates)
            if (character.Exists() && character != unit.targetGo && character.Altitude.FundamentalAltitude == altitude
                && (unit.teamMask == 0 || CombatMaths.IsTeamInMask(character.Team, unit.teamMask))
                && !unit.charactersHitInFlight.Contains(character) && SweptShape.Touches(character, oldPos, unit.pos, unit.flightPathWidth / 2))
                _hitsCache.Add(character);

        foreach (var character in _hitsCache)
        {
            unit.charactersHitInFlight.Add(character);
            if (_levelGo.IsClient)
            {
                ShowHitOnItsWay(unit, character);
                continue;
            }
            var parcel = ParcelOf(unit, unit.tagsToPassAlong | Combat.PowerTags.ProjectileFlightPath, 0);
            parcel.Power = unit.flightPower;
            parcel.Target = character;
            parcel.Aim = AimResult.Create(character, CatchArea.AimTarget);
            Combat.ResolvePower(parcel);
        }
    }

    private static Combat.ResolvePowerParcel ParcelOf(ProjectileUnit unit, Combat.PowerTags tags, uint cluster)
    {
        // The attacker may be gone by now. Level and star rank were stored on the unit for that
        // case; the team then becomes None.
        var attacker = unit.attackerGo.Exists() ? unit.attackerGo : null;
        return new Combat.ResolvePowerParcel(Combat.PowerEffects.Everything)
        {
            PowerTags = tags,
            PowerCluster = cluster,
            Attacker = attacker,
            AttackerLevel = unit.attackerLevel,
            AttackerStarRank = unit.attackerStarRank,
            AttackerTeam = attacker?.Team ?? CombatMaths.TeamId.None,
        };
    }
}
