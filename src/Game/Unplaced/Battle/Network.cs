/*
 * Holds small members of the network layer: finding and registering objects, chained command
 * writing, mirrored coordinates, and a check of the send queue. A NetworkBehaviour passes a
 * registration on to its Endpoint; the server turns the parent into an owning client, while a
 * client throws. Both endpoints walk their objects lazily over the live list, so the caller's own
 * work runs between two steps of the walk.
 */
namespace Game.Battle;

public partial class ClientEndpoint
{
    public int GetIncomingPacketCount() => 0;

    public int GetOutgoingPacketCount() => 0;

    /// Objects that are spawned during the walk come last in it.
    public IEnumerable<M> GetSyncedObjectOfTypeIterator<M>() where M : class
    {
        // Goes by index and reads Count anew at each step, since a foreach over the list would
        // throw once an object is added. Exists is tested just before the object is handed out.
        for (int i = 0; i < _syncedObjectsInOrder.Count; i++)
            if (_syncedObjectsInOrder[i] is M found && found.Exists()) yield return found;
    }

    public void AddSyncedObject(NetworkBehaviour? parent, NetworkBehaviour go) =>
        throw new NotImplementedException($"{go} was added on a client; only the server registers objects.");

    public void SecretMirrorHeightSetter(int height) => _mirrorHeight = height;
}

public partial class CommandBuilder
{
    /// <summary>
    /// This and the methods below hide the base versions to return CommandBuilder, so that a chain
    /// can go on to calls which the base type lacks. The bytes are written by the base method.
    /// </summary>
    public new CommandBuilder WriteUInt(int v) { base.WriteUInt(v); return this; }
    public new CommandBuilder WriteLong(long v) { base.WriteLong(v); return this; }
    public new CommandBuilder WriteChars(char[] chars, int index, int count) { base.WriteChars(chars, index, count); return this; }
    public new CommandBuilder WriteRawBytes(byte[] bytes) { base.WriteRawBytes(bytes); return this; }
    public new CommandBuilder WriteRawBytes(byte[] bytes, int index, int count) { base.WriteRawBytes(bytes, index, count); return this; }
    public new CommandBuilder WriteBytes(byte[] bytes) { base.WriteBytes(bytes); return this; }
    public new CommandBuilder WriteBytes(byte[] bytes, int index, int count) { base.WriteBytes(bytes, index, count); return this; }
    public new CommandBuilder WriteVector2RelPos(Vector2 v) { base.WriteVector2RelPos(v); return this; }
    public new CommandBuilder WriteRect(Rect v) { base.WriteRect(v); return this; }
    public new CommandBuilder WriteDebugTag(uint tag) { base.WriteDebugTag(tag); return this; }
    public new CommandBuilder WriteObject(TypedBinary.TypedSerialized? v) { base.WriteObject(v); return this; }
}

public partial interface IClientTransport
{
    /// <summary>
    /// The transports below move no data here: playback answers false, Quorvel true, and UDP true
    /// while it has a host.
    /// </summary>
    bool Flush();
}

public partial interface INetEndpoint
{
    IEnumerable<M> GetSyncedObjectOfTypeIterator<M>() where M : class;

    /// Registers another object, which belongs to the parent's client. Only the server can.
    void AddSyncedObject(NetworkBehaviour? parent, NetworkBehaviour go);
}

public abstract partial class NetworkBehaviour
{
    /// <summary>
    /// A relative offset just changes the sign of Y, as the height cancels out between two mirrored
    /// points. A MirrorHeight of 0 means no mirroring.
    /// </summary>
    public Vector2 MirrorRelPos(Vector2 pos) => MirrorHeight == 0 ? pos : new Vector2(pos.X, -pos.Y);

    public Vector2Int MirrorAbsPathTilePos(Vector2Int tile)
    {
        if (MirrorHeight == 0) return tile;
        // Adding 0.5 before the cast rounds to the nearest row. Height 1000 gives 30 rows, so tile
        // row 4 becomes 30 - 1 - 4 = 25, and mirroring 25 gives 4 again.
        int rows = (int)(MirrorHeight * 3f / 100f + 0.5f);
        return new Vector2Int(tile.X, rows - 1 - tile.Y);
    }

    /// <summary>
    /// A negative dataSize stands for the whole array, while 0 gives an empty segment. The segment
    /// refers to data without copying it, so the array must stay unchanged while it is being read.
    /// </summary>
    public TypedBinaryReader NewTypedBinaryReader(byte[] data, int dataSize = -1) =>
        new(new ArraySegment<byte>(data, 0, dataSize < 0 ? data.Length : dataSize), MirrorHeight);

    public TypedBinaryWriter NewTypedBinaryWriter() => new(MirrorHeight);

    /// <summary>
    /// Makes no lookup yet; the reference asks the endpoint on Get, until the object exists.
    /// </summary>
    public NetworkBehaviourRef<M> FindSyncedObjectRefWithId<M>(SyncedObjectId id) where M : NetworkBehaviour => new(Endpoint, id);

    public void AddSyncedObject(NetworkBehaviour? parent, NetworkBehaviour go) => Endpoint.AddSyncedObject(parent, go);
}

public sealed partial class PlaybackClientTransport
{
    public bool Flush() => false;
}

public static partial class ProjConnectionConfig
{
    public const int DefaultPort = 17002;
}

public sealed partial class QuorvelClientTransport
{
    public bool Flush() => true;
}

public sealed partial class SendQueue
{
    public int Capacity => _queue.Length;

    /// <summary>
    /// Checks the indices first, then walks the messages from _head and expects to land exactly on
    /// _tail. A step past the end of the array fails the check.
    /// </summary>
    public void Validate()
    {
        bool isSound = _head >= 0 && _head <= _queue.Length - HeaderSize && _tail >= 0 && _tail <= _queue.Length
            && _wrapTail >= 0 && _wrapTail <= _queue.Length && (_wrapTail == 0 || AnyPendingMessages());
        for (int at = _head; isSound && at != _tail;)
        {
            isSound = at + HeaderSize <= _queue.Length;
            // LengthAt is asked just for a header that lies wholly inside the array.
            if (isSound) at += HeaderSize + LengthAt(at);
            isSound &= at <= _queue.Length;
            // The upper stretch ends at _wrapTail and the rest starts at index 0. With _head 70,
            // _wrapTail 90, _tail 20 and messages of 20 bytes with header, the walk goes 70, 90
            // (then 0), 20.
            if (at == _wrapTail) at = 0;
        }
        if (!isSound) throw new InvalidOperationException("SendQueue.Validate failed");
    }
}

public sealed partial class ServerEndpoint
{
    public void Kick(ClientId clientId)
    {
        // An unknown client, or a known one without a transport, is left as it is.
        if (TryGetServerClient(clientId, out var client) && client.Transport is not null) Drop(client);
    }

    /// <summary>
    /// An object without a parent is registered under ClientId.Nobody.
    /// </summary>
    public void AddSyncedObject(NetworkBehaviour? parent, NetworkBehaviour go) => AddSyncedObject(parent?.ClientId ?? ClientId.Nobody, go);

    /// Objects that are registered during the walk come last in it.
    public IEnumerable<M> GetSyncedObjectOfTypeIterator<M>() where M : class
    {
        for (int i = 0; i < _syncedObjects.Count; i++)
            if (_syncedObjects[i].Go is M found && found.Exists()) yield return found;
    }

    /// Also those that are away.
    public int ClientsConnected => _clients.Count;
}

public sealed partial class UdpClientTransport
{
    public bool Flush() => _host is not null;
}
