using Google.Protobuf;

namespace Game.Battle;

/// Reads back what a `TypedBinaryWriter` wrote. Nothing in a message makes it take more memory than the message itself.
public sealed partial class TypedBinaryReader
{
    private byte[] _data = [];
    private int _at, _end;

    public TypedBinaryReader(ArraySegment<byte> data = default, int mirrorHeight = 0)
    {
        Open(data);
        MirrorHeight = mirrorHeight;
    }

    /// 0: nothing is mirrored.
    public int MirrorHeight { get; set; }

    /// The bytes that are still unread.
    public int Remaining => _end - _at;

    public void Reset(int mirrorHeight) => MirrorHeight = mirrorHeight;

    /// Goes on with another message, in place and not copied.
    public void Open(ArraySegment<byte> data)
    {
        _data = data.Array ?? [];
        _at = data.Offset;
        _end = data.Offset + data.Count;
    }

    public void AssertType(TypedBinary.Type expected)
    {
        var got = (TypedBinary.Type)ReadUntaggedByte();
        if (got == expected) return;
        var error = new WrongTypeException(got, expected);
        EngineConsole.Error(error.Message);
        throw error;
    }

    public void AssertDebugTag(uint expected)
    {
        AssertType(TypedBinary.Type.DebugTag);
        uint got = System.Buffers.Binary.BinaryPrimitives.ReadUInt32LittleEndian(Take(4));
        if (got != expected) throw new DebugTagException(expected, got);
    }

    public bool ReadBool() => Tagged(TypedBinary.Type.Bool).ReadUntaggedByte() != 0;
    public byte ReadByte() => Tagged(TypedBinary.Type.Byte).ReadUntaggedByte();
    public int ReadInt() => Tagged(TypedBinary.Type.Int).ReadUntaggedInt();
    public uint ReadUInt() => Tagged(TypedBinary.Type.UInt).ReadUntaggedUInt();
    public ulong ReadULong() => Tagged(TypedBinary.Type.ULong).ReadUntaggedULong();
    public float ReadFloat() => Tagged(TypedBinary.Type.Float).ReadUntaggedFloat();
    public string ReadString() => Tagged(TypedBinary.Type.String).ReadUntaggedString();

    /// Degrees.
    public float ReadFloatAbsAngle()
    {
        float angle = ReadFloat();
        return MirrorHeight == 0 ? angle : 360 - angle;
    }

    /// Fewer than asked where the message ends early.
    public byte[] ReadRawBytes(int payloadSize) => Tagged(TypedBinary.Type.RawBytes).TakeUpTo((uint)payloadSize).ToArray();
    public byte[] ReadBytes()
    {
        AssertType(TypedBinary.Type.BytesWithSize);
        return TakeUpTo(ReadUntaggedUInt()).ToArray();
    }

    public Vector2 ReadVector2() => Tagged(TypedBinary.Type.Vector2).ReadUntaggedVector2();

    public Vector2 ReadVector2AbsPos()
    {
        var v = ReadVector2();
        return MirrorHeight == 0 ? v : new Vector2(v.X, MirrorHeight - v.Y);
    }

    public Vector2 ReadVector2RelPos()
    {
        var v = ReadVector2();
        return MirrorHeight == 0 ? v : new Vector2(v.X, -v.Y);
    }

    public Vector3 ReadVector3()
    {
        AssertType(TypedBinary.Type.Vector3);
        return new Vector3(ReadUntaggedFloat(), ReadUntaggedFloat(), ReadUntaggedFloat());
    }

    public Rect ReadRect()
    {
        AssertType(TypedBinary.Type.Rect);
        return Rect.MinMax(ReadUntaggedVector2(), ReadUntaggedVector2());
    }

    public SyncedObjectId ReadSyncedObjectId() => (SyncedObjectId)Tagged(TypedBinary.Type.SyncedObjectId).ReadUntaggedUInt();

    /// Merges into the message that is given, or into a new one.
    public M ReadProtoObject<M>(M? existing = null) where M : class, IMessage<M>, new()
    {
        AssertType(TypedBinary.Type.ProtoObject);
        var message = existing ?? new M();
        uint size = ReadUntaggedUInt();
        if (size > 0) message.MergeFrom(Take(size));
        return message;
    }

    public M? ReadObject<M>() where M : class, TypedBinary.TypedSerialized, new()
    {
        AssertType(TypedBinary.Type.TypedObject);
        if (ReadUntaggedByte() == 0) return null;
        var made = new M();
        made.Read(this);
        return made;
    }

    /// A number of things that follow, each of at least `leastSize` bytes. Refuses what the message has no room for.
    public int ReadCount(int leastSize = 1)
    {
        int count = ReadInt();
        if (count < 0 || (long)count * leastSize > Remaining)
            throw new NetworkStreamException($"{count} entries cannot follow in {Remaining} bytes");
        return count;
    }

    private TypedBinaryReader Tagged(TypedBinary.Type expected)
    {
        AssertType(expected);
        return this;
    }

    /// Its place is one byte past the tag that it didn't expect; the message is lost.
    public sealed class WrongTypeException(TypedBinary.Type got, TypedBinary.Type expected)
        : NetworkStreamException($"Got wrong type, got={got}, expected={expected}");
}
