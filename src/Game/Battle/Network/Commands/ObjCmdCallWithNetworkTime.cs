namespace Game.Battle;

/// A command whose way over the network counts. Its arguments follow.
public struct ObjCmdCallWithNetworkTime(SyncedObjectId objectId, int cmdId) : ICmd
{
    /// Seconds. Receivers take this for the way of every such command.
    public const float NetworkDelay = 0.2f;

    public long NetworkTime;      // always 0
    public SyncedObjectId ObjectId = objectId;
    public int CmdId = cmdId;

    public readonly uint CommandId => ProjConnectionConfig.ObjCmdRPCWithTimestamp;

    public readonly void Pack(TypedBinaryWriter writer)
    {
        writer.WriteULong((ulong)NetworkTime);
        writer.WriteUInt((uint)ObjectId);
        writer.WriteUInt((uint)CmdId);
    }

    public void Unpack(TypedBinaryReader reader) =>
        (NetworkTime, ObjectId, CmdId) = ((long)reader.ReadULong(), (SyncedObjectId)reader.ReadUInt(), (int)reader.ReadUInt());
}
