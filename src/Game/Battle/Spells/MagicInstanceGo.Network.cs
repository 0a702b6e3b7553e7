/*
 * Writes and reads what spells have in common at spawn, update and despawn, in the same order on
 * both sides; subclasses call the spawn methods first and add their own fields after them.
 */
namespace Game.Battle;

public abstract partial class MagicInstanceGo
{
    /// Everybody sees every spell.
    public override SyncCircle SyncCircle => SyncCircle.Inf;

    public override void PackSpawn(TypedBinaryWriter writer)
    {
        // End reads this to choose between destroying the object at once and waiting for one more
        // update.
        _hadPackSpawn = true;
        AimResult.Serialize(_aim, writer);
        writer.WriteSyncedObjectId(_followCharacterId);
    }

    public override void UnpackSpawn(TypedBinaryReader reader)
    {
        _aim = AimResult.Deserialize(reader, this);
        _followCharacterId = reader.ReadSyncedObjectId();
    }

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        // Nothing marks which magic a block belongs to, so both sides need the same magics in the
        // same order.
        foreach (var magic in _magic) magic.PackUpdate(writer);
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        foreach (var magic in _magic) magic.UnpackUpdate(reader);
    }

    public override void PackDespawn(TypedBinaryWriter writer, bool destroyed) => writer.WriteByte((byte)_killRequest);

    public override bool UnpackDespawn(TypedBinaryReader reader)
    {
        var request = (KillRequest)reader.ReadByte();
        EndAllMagic();
        ShowDespawn(request);
        return true;
    }
}
