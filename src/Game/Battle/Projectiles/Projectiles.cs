using Game.Battle.Definitions;
using Game.Battle.Network;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// All projectiles of a level.
public sealed partial class Projectiles(LevelGo levelGo)
{
    public const uint INVALID_PROJECTILE_SPAWN_TICKET = 0;

    private readonly LevelGo _levelGo = levelGo;

    public void AddPredictedUsage(int count) => throw new NotImplementedException();
    public void Create() { }
    public void FireProjectile(uint spawnTicket) => throw new NotImplementedException();
    public void CancelProjectile(uint spawnTicket, bool removeBooking) => throw new NotImplementedException();
    public void StopAllProjectiles(bool removeBookings) => throw new NotImplementedException();
    public void StopProjectilesWithTarget(SyncedObjectId target, bool removeBookings) => throw new NotImplementedException();
    public ProjectileState GetProjectileState(uint ticket) => throw new NotImplementedException();
    public void Tick() => throw new NotImplementedException();
    public void PackUpdate(TypedBinaryWriter writer) => throw new NotImplementedException();
    public void UnpackUpdate(TypedBinaryReader reader) => throw new NotImplementedException();
    public void DebugDraw() { }
}
