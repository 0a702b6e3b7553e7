/*
 * Puts the target object and the command number in front of a call; Unpack reads them in Pack's
 * order and leaves the reader at the first argument.
 */
namespace Game.Battle;

/// A command to one object. Its arguments follow.
public struct ObjCmdCall(SyncedObjectId objectId, int cmdId) : ICmd
{
    public SyncedObjectId ObjectId = objectId;
    public int CmdId = cmdId;

    public readonly uint CommandId => ProjConnectionConfig.ObjCmdRPC;

    public readonly void Pack(TypedBinaryWriter writer)
    {
        writer.WriteUInt((uint)ObjectId);
        writer.WriteUInt((uint)CmdId);
    }

    public void Unpack(TypedBinaryReader reader) => (ObjectId, CmdId) = ((SyncedObjectId)reader.ReadUInt(), (int)reader.ReadUInt());
}
