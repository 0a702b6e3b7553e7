/*
 * Tells a client which type of object to create, under which id and for which client, before
 * UnpackSpawn reads the rest.
 */
namespace Game.Battle;

/// The object's spawn payload follows.
public struct ObjCmdSpawnHeader(SyncedObjectId objectId, ClientId clientId, int objectType) : ICmd
{
    public SyncedObjectId ObjectId = objectId;
    public ClientId ClientId = clientId;
    public int ObjectType = objectType;

    public readonly uint CommandId => ProjConnectionConfig.ObjCmdSpawn;

    public readonly void Pack(TypedBinaryWriter writer)
    {
        writer.WriteUInt((uint)ObjectId);
        // Nobody, -1, becomes 4294967295 here, and the cast in Unpack makes it -1 again.
        writer.WriteUInt((uint)ClientId);
        writer.WriteUInt((uint)ObjectType);
    }

    public void Unpack(TypedBinaryReader reader) =>
        (ObjectId, ClientId, ObjectType) = ((SyncedObjectId)reader.ReadUInt(), (ClientId)reader.ReadUInt(), (int)reader.ReadUInt());
}
