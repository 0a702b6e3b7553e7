/*
 * Holds the data of one flight: where it began, its target, its powers and its effects. It has no
 * logic and no reset of its own, so whoever reuses a unit must overwrite the fields and empty both
 * collections, or the last flight shows through.
 */
using Game.Client;

namespace Game.Battle;

/// One projectile in flight. Reused.
public sealed class ProjectileUnit
{
    /// One of the effects that fly along.
    public struct Vfx
    {
        /// <summary>
        /// Vfx is a struct, so a changed copy must be written back into vfxList.
        /// </summary>
        public VfxHandle vfx;
        public float curveFrequency, curveMagnitude;
        public bool leftDirection;
    }

    public Vector2 start;
    public int startAltitude;
    public Vector2 lastTargetPos, lastTargetDir;
    public int lastTargetAltitude;
    public Vector2 predictedTargetPos, spawnOffset;
    public CharacterGo? targetGo, startGo, attackerGo;
    public float attackerLevel, attackerStarRank;
    public SceneObject? go;                         // its sprite, on a client
    public readonly List<Vfx> vfxList = [];
    public float originalDistance, progress;        // world units
    public Vector2 pos;
    public Vector3 renderedPos;
    public float angleInDeg;
    public PowerDef? combatPower, onKillCombatPower, flightPower;
    public float flightPathWidth;                   // 0: hits nobody on its way
    /// <summary>
    /// As a set it holds each character once, however often the path meets it.
    /// </summary>
    public readonly HashSet<CharacterGo> charactersHitInFlight = [];
    public CombatMaths.TeamId teamMask;
    public string projectileId = "";
    public ProjectileDef? def;
    public uint damageBookingTicket;
    public Combat.PowerTags tagsToPassAlong;
    public bool fireInstantly;
    public uint projectileSpawnTicket, powerClusterTicket;
}
