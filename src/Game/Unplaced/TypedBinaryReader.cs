/*
 * Reads integer vectors from a typed stream.
 */
namespace Game.Battle;

public sealed partial class TypedBinaryReader
{
    public Vector2Int ReadVector2Int()
    {
        // One type check covers the whole vector; the components carry no tags.
        AssertType(TypedBinary.Type.Vector2Int);
        // Arguments are evaluated left to right, so the components are read in stream order.
        return new Vector2Int(ReadUntaggedInt(), ReadUntaggedInt());
    }

    public Vector3Int ReadVector3Int()
    {
        AssertType(TypedBinary.Type.Vector3Int);
        return new Vector3Int(ReadUntaggedInt(), ReadUntaggedInt(), ReadUntaggedInt());
    }
}
