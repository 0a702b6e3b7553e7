/*
 * Defines how single fields of a network message are compared, written and read, and creates the
 * empty message that fits a type received. Differ decides whether a field has changed, and Write
 * and Read must mirror each other, since untagged values carry no type to check.
 */
namespace Game.Battle.States;

public readonly struct EnumField<E> : IFieldKind<E> where E : struct, Enum
{
    public bool Differ(E a, E b) => !EqualityComparer<E>.Default.Equals(a, b);
    /// <summary>
    /// Goes through long so that enums of different underlying types share one wire form, which
    /// Read turns back in the reverse order.
    /// </summary>
    public void Write(TypedBinaryWriter writer, E value) => writer.WriteUntaggedULong((ulong)Convert.ToInt64(value));
    public E Read(TypedBinaryReader reader) => (E)Enum.ToObject(typeof(E), (long)reader.ReadUntaggedULong());
}

public readonly struct FloatField : IFieldKind<float>
{
    public bool Differ(float a, float b) => a != b;
    public void Write(TypedBinaryWriter writer, float value) => writer.WriteUntaggedFloat(value);
    public float Read(TypedBinaryReader reader) => reader.ReadUntaggedFloat();
}

public partial interface IDeltaMsg
{
    /// In full, for a spawn, with `ignorePrev`; else what has changed since the last update.
    bool Pack(TypedBinaryWriter? writer, bool ignorePrev);

    void Unpack(TypedBinaryReader reader);
}

public static class MsgTypeEx
{
    /// <summary>
    /// An unknown type throws, since without a message to unpack it the rest of the stream can't be
    /// read.
    /// </summary>
    public static IMsg NewMsg(MsgType type) => type switch
    {
        MsgType.DirectorSpawnState => new DirectorSpawnState(),
        MsgType.DirectorState => new DirectorState(),
        MsgType.CameraControllerState => new CameraControllerState(),
        MsgType.ClientGO => new ClientGO(),
        _ => throw new NetworkStreamException($"unknown type {type}"),
    };
}

public readonly struct Vector2Field : IFieldKind<Vector2>
{
    /// <summary>
    /// Squared, so two points count as the same when less than 0.00001 apart.
    /// </summary>
    private const float SameSqrDistance = 1e-10f;

    public bool Differ(Vector2 a, Vector2 b) => (a - b).SqrLength >= SameSqrDistance;
    public void Write(TypedBinaryWriter writer, Vector2 value) => writer.WriteUntaggedVector2(value);
    public Vector2 Read(TypedBinaryReader reader) => reader.ReadUntaggedVector2();
}
