/*
 * Names the object a client should give up; after Unpack the reader stands where the object's
 * UnpackDespawn begins.
 */
namespace Game.Battle;

/// The object's despawn payload follows.
public struct ObjCmdDespawn(SyncedObjectId objectId) : ICmd
{
    public SyncedObjectId ObjectId = objectId;

    public readonly uint CommandId => ProjConnectionConfig.ObjCmdObjDespawn;
    public readonly void Pack(TypedBinaryWriter writer) => writer.WriteUInt((uint)ObjectId);
    public void Unpack(TypedBinaryReader reader) => ObjectId = (SyncedObjectId)reader.ReadUInt();
}
