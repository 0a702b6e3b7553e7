namespace Game.Battle;

/// Several reads in one expression.
public sealed partial class TypedBinaryReader
{
    public TypedBinaryReader ReadBool(out bool v) => Then(v = ReadBool());
    public TypedBinaryReader ReadInt(out int v) => Then(v = ReadInt());
    public TypedBinaryReader ReadUInt(out uint v) => Then(v = ReadUInt());
    public TypedBinaryReader ReadULong(out ulong v) => Then(v = ReadULong());
    public TypedBinaryReader ReadFloat(out float v) => Then(v = ReadFloat());
    public TypedBinaryReader ReadString(out string v) => Then(v = ReadString());
    public TypedBinaryReader ReadSyncedObjectId(out SyncedObjectId v) => Then(v = ReadSyncedObjectId());
    public TypedBinaryReader ReadVector2(out Vector2 v) => Then(v = ReadVector2());
    public TypedBinaryReader ReadVector3(out Vector3 v) => Then(v = ReadVector3());

    private TypedBinaryReader Then<T>(T _) => this;
}
