/*
 * Reads tagged values from a binary stream, checking each type tag before the untagged content
 * that follows. Calls must come in the order in which the writer wrote. The overloads with an out
 * parameter return the reader, so reads can be chained.
 */
namespace Game.Battle;

public sealed partial class TypedBinaryReader
{
    public Vector2Int ReadVector2Int()
    {
        AssertType(TypedBinary.Type.Vector2Int);
        // Arguments are evaluated from left to right, so X is read before Y, as WriteVector2Int
        // wrote them.
        return new Vector2Int(ReadUntaggedInt(), ReadUntaggedInt());
    }

    public Vector3Int ReadVector3Int()
    {
        AssertType(TypedBinary.Type.Vector3Int);
        return new Vector3Int(ReadUntaggedInt(), ReadUntaggedInt(), ReadUntaggedInt());
    }

    public TypedBinaryReader ReadBool(out bool v) => Then(v = ReadBool());
    public TypedBinaryReader ReadInt(out int v) => Then(v = ReadInt());
    public TypedBinaryReader ReadUInt(out uint v) => Then(v = ReadUInt());
    public TypedBinaryReader ReadULong(out ulong v) => Then(v = ReadULong());
    public TypedBinaryReader ReadFloat(out float v) => Then(v = ReadFloat());
    public TypedBinaryReader ReadString(out string v) => Then(v = ReadString());
    public TypedBinaryReader ReadSyncedObjectId(out SyncedObjectId v) => Then(v = ReadSyncedObjectId());
    public TypedBinaryReader ReadVector2(out Vector2 v) => Then(v = ReadVector2());
    public TypedBinaryReader ReadVector3(out Vector3 v) => Then(v = ReadVector3());
    public long ReadLong() => Tagged(TypedBinary.Type.Long).ReadUntaggedLong();
    /// <summary>
    /// The step isn't in the stream; q must equal the one given to WriteFloat, or the value comes
    /// out scaled wrongly.
    /// </summary>
    public float ReadFloat(float q) => Tagged(TypedBinary.Type.QFloat).ReadUntaggedFloat(q);
    public Vector2 ReadVector2(float q) => Tagged(TypedBinary.Type.QVector2).ReadUntaggedVector2(q);

    public RectInt ReadRectInt()
    {
        AssertType(TypedBinary.Type.RectInt);
        return new RectInt(ReadUntaggedInt(), ReadUntaggedInt(), ReadUntaggedInt(), ReadUntaggedInt());
    }

    /// <summary>
    /// The argument only forces the read: it is evaluated, and the out variable set, before this
    /// returns the reader.
    /// </summary>
    private TypedBinaryReader Then<T>(T _) => this;
}
