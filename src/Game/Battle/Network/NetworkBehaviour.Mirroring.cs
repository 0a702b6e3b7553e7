namespace Game.Battle;

/// Places as a client sees them that shows the battle upside down.
public abstract partial class NetworkBehaviour
{
    public int MirrorHeight => Endpoint.MirrorHeight;

    public Vector2 SceneOffset
    {
        get
        {
            var position = LevelScene.RootTransform.Position;
            return new Vector2(position.X, position.Y);
        }
    }

    public Vector2 MirrorAbsPos(Vector2 pos) => MirrorHeight == 0 ? pos : new Vector2(pos.X, MirrorHeight - pos.Y);
    public Vector2 MirrorRelPos(Vector2 pos) => MirrorHeight == 0 ? pos : new Vector2(pos.X, -pos.Y);
    public bool MirrorFlipY(bool flipY) => flipY ^ MirrorHeight != 0;

    public Vector2Int MirrorAbsPathTilePos(Vector2Int tile)
    {
        if (MirrorHeight == 0) return tile;
        int rows = (int)(MirrorHeight * 3f / 100f + 0.5f);
        return new Vector2Int(tile.X, rows - 1 - tile.Y);
    }

    public TypedBinaryReader NewTypedBinaryReader(byte[] data, int dataSize = -1) =>
        new(new ArraySegment<byte>(data, 0, dataSize < 0 ? data.Length : dataSize), MirrorHeight);

    public TypedBinaryWriter NewTypedBinaryWriter() => new(MirrorHeight);
}
