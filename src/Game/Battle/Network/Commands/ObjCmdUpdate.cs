/*
 * Names the object that the following payload changes; Unpack stops right where the object's
 * UnpackUpdate has to begin.
 */
namespace Game.Battle;

/// The object's update payload follows.
public struct ObjCmdUpdate(SyncedObjectId objectId) : ICmd
{
    public SyncedObjectId ObjectId = objectId;

    public readonly uint CommandId => ProjConnectionConfig.ObjCmdUpdate;
    public readonly void Pack(TypedBinaryWriter writer) => writer.WriteUInt((uint)ObjectId);
    public void Unpack(TypedBinaryReader reader) => ObjectId = (SyncedObjectId)reader.ReadUInt();
}
