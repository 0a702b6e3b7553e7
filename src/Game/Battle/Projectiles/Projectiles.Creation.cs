using Game.Battle.Definitions;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Puts projectiles up, on the server. Each gives the ticket by which it is fired, 0 for an unknown projectile.
public sealed partial class Projectiles
{
    public uint CreateProjectile(CharacterGo from, Vector2 offset, CharacterGo to, CharacterGo? attacker, string projectileId, PowerDef? powerDef, PowerDef? onKillPowerDef,
        PowerDef? flightPower, float flightPathWidth, uint damageBookingTicket, Combat.PowerTags tagsToPassAlong, TeamId teamMask, uint clusterTicket, bool fireInstantly) =>
        throw new NotImplementedException();

    public uint CreateProjectile(Vector2 from, int fromAltitude, Vector2 offset, CharacterGo to, CharacterGo? attacker, string projectileId, PowerDef? powerDef, PowerDef? onKillPowerDef,
        PowerDef? flightPower, float flightPathWidth, uint damageBookingTicket, Combat.PowerTags tagsToPassAlong, TeamId teamMask, uint clusterTicket, bool fireInstantly) =>
        throw new NotImplementedException();

    /// Only to be seen.
    public uint CreateProjectile(Vector2 from, int fromAltitude, Vector2 offset, CharacterGo to, CharacterGo? attacker, string projectileId,
        uint damageBookingTicket, Combat.PowerTags tagsToPassAlong, uint clusterTicket, bool fireInstantly) =>
        throw new NotImplementedException();

    public uint CreateProjectile(CharacterGo from, Vector2 offset, Vector2 to, CharacterGo? attacker, string projectileId, PowerDef? powerDef, PowerDef? onKillPowerDef,
        PowerDef? flightPower, float flightPathWidth, uint damageBookingTicket, Combat.PowerTags tagsToPassAlong, TeamId teamMask, uint clusterTicket, bool fireInstantly) =>
        throw new NotImplementedException();

    public uint CreateProjectile(CharacterGo from, Vector2 offset, AimResult to, CharacterGo? attacker, string projectileId, PowerDef? powerDef, PowerDef? onKillPowerDef,
        PowerDef? flightPower, float flightPathWidth, uint damageBookingTicket, Combat.PowerTags tagsToPassAlong, TeamId teamMask, uint clusterTicket, bool fireInstantly) =>
        throw new NotImplementedException();
}
