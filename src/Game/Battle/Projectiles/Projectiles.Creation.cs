using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Puts projectiles up, on the server. Each gives the ticket by which it is fired, 0 for an unknown projectile.
public sealed partial class Projectiles
{
    private const float LEAD = 0.75f;       // of where a moving target will be

    public uint CreateProjectile(CharacterGo from, Vector2 offset, CharacterGo to, CharacterGo? attacker, string projectileId, PowerDef? powerDef,
        PowerDef? onKillPowerDef, PowerDef? flightPower, float flightPathWidth, uint damageBookingTicket, Combat.PowerTags tagsToPassAlong, TeamId teamMask,
        uint clusterTicket, bool fireInstantly) =>
        CreateProjectileInternal(from, from.Position, from.Altitude.FundamentalAltitude, offset, to, to.Position, to.Altitude.FundamentalAltitude, attacker,
            projectileId, powerDef, onKillPowerDef, flightPower, flightPathWidth, damageBookingTicket, tagsToPassAlong, teamMask, clusterTicket, fireInstantly);

    public uint CreateProjectile(Vector2 from, int fromAltitude, Vector2 offset, CharacterGo to, CharacterGo? attacker, string projectileId, PowerDef? powerDef,
        PowerDef? onKillPowerDef, PowerDef? flightPower, float flightPathWidth, uint damageBookingTicket, Combat.PowerTags tagsToPassAlong, TeamId teamMask,
        uint clusterTicket, bool fireInstantly) =>
        CreateProjectileInternal(null, from, fromAltitude, offset, to, to.Position, to.Altitude.FundamentalAltitude, attacker, projectileId,
            powerDef, onKillPowerDef, flightPower, flightPathWidth, damageBookingTicket, tagsToPassAlong, teamMask, clusterTicket, fireInstantly);

    /// Only to be seen.
    public uint CreateProjectile(Vector2 from, int fromAltitude, Vector2 offset, CharacterGo to, CharacterGo? attacker, string projectileId,
        uint damageBookingTicket, Combat.PowerTags tagsToPassAlong, uint clusterTicket, bool fireInstantly) =>
        CreateProjectileInternal(null, from, fromAltitude, offset, to, to.Position, to.Altitude.FundamentalAltitude, attacker, projectileId,
            null, null, null, 0, damageBookingTicket, tagsToPassAlong, TeamId.None, clusterTicket, fireInstantly);

    public uint CreateProjectile(CharacterGo from, Vector2 offset, Vector2 to, CharacterGo? attacker, string projectileId, PowerDef? powerDef,
        PowerDef? onKillPowerDef, PowerDef? flightPower, float flightPathWidth, uint damageBookingTicket, Combat.PowerTags tagsToPassAlong, TeamId teamMask,
        uint clusterTicket, bool fireInstantly) =>
        CreateProjectileInternal(from, from.Position, from.Altitude.FundamentalAltitude, offset, null, to, _levelGo.ResolveWorldPosToAltitude(to), attacker,
            projectileId, powerDef, onKillPowerDef, flightPower, flightPathWidth, damageBookingTicket, tagsToPassAlong, teamMask, clusterTicket, fireInstantly);

    public uint CreateProjectile(CharacterGo from, Vector2 offset, AimResult to, CharacterGo? attacker, string projectileId, PowerDef? powerDef,
        PowerDef? onKillPowerDef, PowerDef? flightPower, float flightPathWidth, uint damageBookingTicket, Combat.PowerTags tagsToPassAlong, TeamId teamMask,
        uint clusterTicket, bool fireInstantly) =>
        CreateProjectileInternal(from, from.Position, from.Altitude.FundamentalAltitude, offset, to.Character, to.Position, to.Altitude, attacker, projectileId,
            powerDef, onKillPowerDef, flightPower, flightPathWidth, damageBookingTicket, tagsToPassAlong, teamMask, clusterTicket, fireInstantly);

    private uint CreateProjectileInternal(CharacterGo? source, Vector2 from, int fromAltitude, Vector2 offset, CharacterGo? target, Vector2 to, int toAltitude,
        CharacterGo? attacker, string projectileId, PowerDef? power, PowerDef? onKillPower, PowerDef? flightPower, float flightPathWidth,
        uint damageBookingTicket, Combat.PowerTags tags, TeamId teamMask, uint clusterTicket, bool fireInstantly)
    {
        _levelGo.AssertIsServer();
        if (NewCharacterAssets.Instance?.GetProjectileDef(projectileId) is not { } def)
        {
            Log.Combat?.Error($"Projectile {projectileId} not found on character SID {(uint)(source?.SyncedObjectId ?? 0)} of type {source?.TypeId}");
            return INVALID_PROJECTILE_SPAWN_TICKET;
        }

        var unit = TakeProjectileUnit();
        _newProjectiles.Add(unit);
        (unit.projectileId, unit.def) = (projectileId, def);
        (unit.start, unit.spawnOffset, unit.startAltitude) = (from + offset, offset, fromAltitude);

        float climb = ALTITUDE_LEVEL * (toAltitude - fromAltitude);
        var lead = Vector3.Zero;
        if (target.Exists())
        {
            var way = to - unit.start;
            lead = target.GetOverallDirectionAndSpeed() * (LEAD * new Vector3(way.X, way.Y, climb).Length / SpeedOf(unit));
        }
        unit.predictedTargetPos = unit.lastTargetPos = to + (Vector2)lead;
        unit.lastTargetDir = (unit.predictedTargetPos - unit.start).Normalized;
        unit.lastTargetAltitude = toAltitude;
        var flight = unit.predictedTargetPos - unit.start;
        unit.originalDistance = new Vector3(flight.X, flight.Y, climb + lead.Z).Length;

        (unit.attackerGo, unit.targetGo, unit.startGo) = (attacker, target, source);
        (unit.attackerLevel, unit.attackerStarRank) = (attacker?.Level ?? 1, attacker?.StarRank ?? 1);
        unit.progress = 0;
        unit.pos = unit.start;
        unit.renderedPos = unit.start;

        (unit.combatPower, unit.onKillCombatPower, unit.flightPower) = (power, onKillPower, flightPower);
        (unit.flightPathWidth, unit.teamMask) = (flightPathWidth, teamMask);
        (unit.damageBookingTicket, unit.powerClusterTicket) = (damageBookingTicket, clusterTicket);
        unit.tagsToPassAlong = tags | Combat.PowerTags.Projectile;
        unit.charactersHitInFlight.Clear();

        unit.fireInstantly = fireInstantly;
        uint ticket = unit.projectileSpawnTicket = _nextProjectileSpawnTicket++;
        SetState(unit, ProjectileState.AwaitingActivation);
        if (fireInstantly) FireProjectile(ticket);
        return ticket;
    }

    private static float SpeedOf(ProjectileUnit unit) => unit.def is { Speed: > 0 } def ? def.Speed : 1000;
}
