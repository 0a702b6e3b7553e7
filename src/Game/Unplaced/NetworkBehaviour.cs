/*
 * Flips positions along Y by MirrorHeight, where 0 means no flip, and hands the same height to the
 * readers and writers it makes. Finding and adding synced objects goes through Endpoint.
 */
namespace Game.Battle;

public abstract partial class NetworkBehaviour
{
    /// <summary>
    /// A relative offset only changes the sign of Y; no height is added.
    /// </summary>
    public Vector2 MirrorRelPos(Vector2 pos) => MirrorHeight == 0 ? pos : new Vector2(pos.X, -pos.Y);

    public Vector2Int MirrorAbsPathTilePos(Vector2Int tile)
    {
        if (MirrorHeight == 0) return tile;
        // Three tiles per 100 units, rounded to the nearest: a height of 1000 gives 30 rows, so
        // tile Y 0 becomes 29.
        int rows = (int)(MirrorHeight * 3f / 100f + 0.5f);
        return new Vector2Int(tile.X, rows - 1 - tile.Y);
    }

    /// <summary>
    /// A negative dataSize takes the whole array, while 0 gives an empty segment.
    /// </summary>
    public TypedBinaryReader NewTypedBinaryReader(byte[] data, int dataSize = -1) =>
        new(new ArraySegment<byte>(data, 0, dataSize < 0 ? data.Length : dataSize), MirrorHeight);

    public TypedBinaryWriter NewTypedBinaryWriter() => new(MirrorHeight);

    public NetworkBehaviourRef<M> FindSyncedObjectRefWithId<M>(SyncedObjectId id) where M : NetworkBehaviour => new(Endpoint, id);

    /// False as long as assets are loading after the spawn.
    public virtual bool IsAsyncInitComplete() => true;

    public void AddSyncedObject(NetworkBehaviour? parent, NetworkBehaviour go) => Endpoint.AddSyncedObject(parent, go);
}
