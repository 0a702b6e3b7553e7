/*
 * Carries projectile news from server to clients in one update: new projectiles, a flag that stops
 * all, and the targets whose projectiles are stopped. PackUpdate writes and then empties what was
 * collected since the last update; UnpackUpdate reads it in the same order and applies it through
 * the same stop methods the server uses. UnpackNew rebuilds each projectile from the client's own
 * pool, without powers, so that it can be flown and shown but does no damage.
 */
namespace Game.Battle;

/// Tells clients of new projectiles, and of those that were stopped. One that arrived before the next update never reaches them.
public sealed partial class Projectiles
{
    private const int LeastBytes = 30;

    public void PackUpdate(TypedBinaryWriter writer)
    {
        // The reader has no field names to go by: a field added or moved here must be added or
        // moved in UnpackNew as well.
        writer.WriteInt(_newProjectiles.Count);
        foreach (var unit in _newProjectiles)
        {
            writer.WriteString(unit.projectileId);
            writer.WriteVector2AbsPos(unit.start);
            writer.WriteInt(unit.startAltitude);
            writer.WriteVector2(unit.spawnOffset);
            writer.WriteVector2AbsPos(unit.predictedTargetPos);
            writer.WriteInt(unit.lastTargetAltitude);
            writer.WriteSyncedObjectId(IdOf(unit.targetGo));
            writer.WriteSyncedObjectId(IdOf(unit.startGo));
            writer.WriteSyncedObjectId(IdOf(unit.attackerGo));
            writer.WriteFloat(unit.originalDistance);
            writer.WriteFloat(unit.flightPathWidth);
            writer.WriteBool(unit.fireInstantly);
            writer.WriteUInt(unit.projectileSpawnTicket);
            writer.WriteUInt((uint)unit.teamMask);
        }
        writer.WriteBool(_syncStopAll);
        writer.WriteInt(_targetsToCancel.Count);
        foreach (var target in _targetsToCancel) writer.WriteSyncedObjectId(target);

        // Emptied once written, so that each piece of news goes into one update only.
        _newProjectiles.Clear();
        _syncStopAll = false;
        _targetsToCancel.Clear();
    }

    /// <summary>
    /// A character that is missing or gone is written as the invalid id, which keeps the entry's
    /// layout the same.
    /// </summary>
    private static SyncedObjectId IdOf(CharacterGo? character) => character.Exists() ? character.SyncedObjectId : SyncedObjectId.Invalid;

    public void UnpackUpdate(TypedBinaryReader reader)
    {
        for (int left = reader.ReadCount(LeastBytes); left > 0; left--) UnpackNew(reader);
        // Bookings belong to the server, so both stop calls leave them alone.
        if (reader.ReadBool()) StopAllProjectiles(false);
        for (int left = reader.ReadCount(2); left > 0; left--) StopProjectilesWithTarget(reader.ReadSyncedObjectId(), false);
    }

    private void UnpackNew(TypedBinaryReader reader)
    {
        var id = reader.ReadString();
        var start = reader.ReadVector2AbsPos();
        int startAltitude = reader.ReadInt();
        var offset = reader.ReadVector2();
        var target = reader.ReadVector2AbsPos();
        int targetAltitude = reader.ReadInt();
        // Tuple elements are evaluated from left to right, which matches the written order:
        // target, shooter, attacker.
        var (targetGo, startGo, attackerGo) = (ReadCharacter(reader), ReadCharacter(reader), ReadCharacter(reader));
        float distance = reader.ReadFloat(), width = reader.ReadFloat();
        bool fireInstantly = reader.ReadBool();
        uint ticket = reader.ReadUInt();
        var teamMask = (CombatMaths.TeamId)reader.ReadUInt();

        // The cancel overtook the projectile, so none is built and only its state is recorded.
        // This check comes after all the reads, or the next entry would be read from the middle of
        // this one.
        if (_awaitedProjectilesToCancel.Remove(ticket))
        {
            _projectileStates[ticket] = (ProjectileState.Cancelled, _time + COMPLETE_PROJECTILE_STATE_VALIDITY_TIME);
            return;
        }

        var unit = TakeProjectileUnit();
        (unit.projectileId, unit.def) = (id, NewCharacterAssets.Instance?.GetProjectileDef(id));
        (unit.targetGo, unit.startGo, unit.attackerGo) = (targetGo, startGo, attackerGo);
        (unit.attackerLevel, unit.attackerStarRank) = (attackerGo?.Level ?? 1, attackerGo?.StarRank ?? 1);
        (unit.combatPower, unit.onKillCombatPower, unit.flightPower) = (null, null, null);
        (unit.startAltitude, unit.lastTargetAltitude) = (startAltitude, targetAltitude);
        (unit.pos, unit.renderedPos) = (start, start);
        // Starts from where this client shows the shooter, which may differ from the server's
        // place. The distance stays the server's, so the flight still lasts as long.
        unit.start = startGo.Exists() ? startGo.SceneNodePosition + offset : start;
        unit.spawnOffset = offset;
        unit.predictedTargetPos = unit.lastTargetPos = target;
        unit.lastTargetDir = (target - unit.start).Normalized;
        (unit.progress, unit.originalDistance, unit.flightPathWidth) = (0, distance, width);
        unit.charactersHitInFlight.Clear();
        (unit.damageBookingTicket, unit.powerClusterTicket, unit.tagsToPassAlong) = (0, 0, Combat.PowerTags.None);
        (unit.fireInstantly, unit.projectileSpawnTicket, unit.teamMask) = (fireInstantly, ticket, teamMask);
        // Needs the ticket set just above, and FireProjectile finds the unit by it.
        SetState(unit, ProjectileState.AwaitingActivation);
        if (fireInstantly) FireProjectile(ticket);
    }

    private CharacterGo? ReadCharacter(TypedBinaryReader reader) => _levelGo.FindSyncedObjectWithId<CharacterGo>(reader.ReadSyncedObjectId());
}
