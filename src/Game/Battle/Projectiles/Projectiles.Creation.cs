/*
 * Turns a shot into a server-side projectile that waits to be fired. The public overloads reduce a
 * character, a bare point or an aim result to positions and altitudes, then all lead to one
 * method. That method takes a unit from the pool, predicts where the target will be, fills the
 * unit in and records its state under a new ticket. The caller fires it later by that ticket,
 * unless the shot asks to be fired at once.
 */
namespace Game.Battle;

/// Puts projectiles up, on the server. Each gives the ticket by which it is fired, 0 for an unknown projectile.
public sealed partial class Projectiles
{
    private const float Lead = 0.75f;       // of where a moving target will be

    public uint CreateProjectile(CharacterGo from, Vector2 offset, CharacterGo to, in Shot shot) =>
        CreateProjectileInternal(from, from.Position, from.Altitude.FundamentalAltitude, offset, to, to.Position, to.Altitude.FundamentalAltitude, shot);

    public uint CreateProjectile(Vector2 from, int fromAltitude, Vector2 offset, CharacterGo to, in Shot shot) =>
        CreateProjectileInternal(null, from, fromAltitude, offset, to, to.Position, to.Altitude.FundamentalAltitude, shot);

    public uint CreateProjectile(CharacterGo from, Vector2 offset, Vector2 to, in Shot shot) =>
        CreateProjectileInternal(from, from.Position, from.Altitude.FundamentalAltitude, offset, null, to, _levelGo.ResolveWorldPosToAltitude(to), shot);

    public uint CreateProjectile(CharacterGo from, Vector2 offset, AimResult to, in Shot shot) =>
        CreateProjectileInternal(from, from.Position, from.Altitude.FundamentalAltitude, offset, to.Character, to.Position, to.Altitude, shot);

    private uint CreateProjectileInternal(CharacterGo? source, Vector2 from, int fromAltitude, Vector2 offset, CharacterGo? target, Vector2 to, int toAltitude,
        in Shot shot)
    {
        _levelGo.AssertIsServer();
        if (NewCharacterAssets.Instance?.GetProjectileDef(shot.ProjectileId) is not { } def)
        {
            Log.Combat?.Error($"Projectile {shot.ProjectileId} not found on character SID {(uint)(source?.SyncedObjectId ?? 0)} of type {source?.TypeId}");
            return INVALID_PROJECTILE_SPAWN_TICKET;
        }

        // Pooled units still hold the values of their last flight, so what a flight depends on is
        // overwritten below. The unit is already in the awaiting list here, where FireProjectile
        // will look for it.
        var unit = TakeProjectileUnit();
        _newProjectiles.Add(unit);
        (unit.projectileId, unit.def) = (shot.ProjectileId, def);
        (unit.start, unit.spawnOffset, unit.startAltitude) = (from + offset, offset, fromAltitude);

        // Altitudes count levels of 100 world units, so a shot from level 0 to level 2 climbs 200.
        float climb = AltitudeLevel * (toAltitude - fromAltitude);
        var lead = Vector3.Zero;
        if (target.Exists())
        {
            // The flight time is estimated from the distance to where the target stands now. With
            // 300 units to go at speed 600 that is 0.5 s, and the aim moves ahead by 0.75 * 0.5 =
            // 0.375 s of the target's velocity.
            var way = to - unit.start;
            lead = target.GetOverallDirectionAndSpeed() * (Lead * new Vector3(way.X, way.Y, climb).Length / SpeedOf(unit));
        }
        unit.predictedTargetPos = unit.lastTargetPos = to + (Vector2)lead;
        unit.lastTargetDir = (unit.predictedTargetPos - unit.start).Normalized;
        unit.lastTargetAltitude = toAltitude;
        var flight = unit.predictedTargetPos - unit.start;
        // Fixed for the whole flight: progress is measured against this length, so the time of
        // arrival doesn't change when the target moves.
        unit.originalDistance = new Vector3(flight.X, flight.Y, climb + lead.Z).Length;

        (unit.attackerGo, unit.targetGo, unit.startGo) = (shot.Attacker, target, source);
        (unit.attackerLevel, unit.attackerStarRank) = (shot.Attacker?.Level ?? 1, shot.Attacker?.StarRank ?? 1);
        unit.progress = 0;
        unit.pos = unit.start;
        unit.renderedPos = unit.start;

        (unit.combatPower, unit.onKillCombatPower, unit.flightPower) = (shot.PowerDef, shot.OnKillPowerDef, shot.FlightPower);
        (unit.flightPathWidth, unit.teamMask) = (shot.FlightPathWidth, shot.TeamMask);
        (unit.damageBookingTicket, unit.powerClusterTicket) = (shot.DamageBookingTicket, shot.ClusterTicket);
        unit.tagsToPassAlong = shot.TagsToPassAlong | Combat.PowerTags.Projectile;
        unit.charactersHitInFlight.Clear();

        unit.fireInstantly = shot.FireInstantly;
        uint ticket = unit.projectileSpawnTicket = _nextProjectileSpawnTicket++;
        // States are kept by ticket, so the ticket must be set before this, and both before
        // firing.
        SetState(unit, ProjectileState.AwaitingActivation);
        if (shot.FireInstantly) FireProjectile(ticket);
        _levelGo.ServerLevelScene!.Endpoint.ReplicateNow(_levelGo);      // or it would be seen to arrive after its blow
        return ticket;
    }

    /// <summary>
    /// A missing definition or a speed of zero or less gives 1000, so that flight times can be
    /// divided by it.
    /// </summary>
    private static float SpeedOf(ProjectileUnit unit) => unit.def is { Speed: > 0 } def ? def.Speed : 1000;
}
