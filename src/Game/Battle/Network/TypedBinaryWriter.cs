/*
 * Collects a battle message as a kind byte and a payload for each value, in the order in which a
 * TypedBinaryReader must ask for them. Each write reserves its bytes through Take, which moves
 * Length on and enlarges the buffer where needed. ArraySegment then shows the result without a
 * copy, and Reset starts the next message in the same buffer. Mirroring touches only what goes
 * through the AbsPos and RelPos methods.
 */
using System.Buffers.Binary;
using Google.Protobuf;

namespace Game.Battle;

/// Builds a battle message, value after value, in a buffer that it keeps for the next one.
public partial class TypedBinaryWriter(int mirrorHeight = 0)
{
    private byte[] _buffer = new byte[256];
    /// <summary>
    /// With 1000, a place at y 300 is written as y 700, and a way of y 300 as -300; x stays as it
    /// is.
    /// </summary>
    private int _mirrorHeight = mirrorHeight;      // 0: nothing is mirrored

    /// <summary>
    /// Also the place of the next byte. What lies beyond it in the buffer may be left over from an
    /// earlier message.
    /// </summary>
    public int Length { get; private set; }

    /// What is written, until the next write or reset.
    public ArraySegment<byte> ArraySegment => new(_buffer, 0, Length);

    public void Reset(int mirrorHeight = 0)
    {
        Length = 0;
        // Without an argument this switches mirroring off; it doesn't go back to the constructor's
        // height.
        _mirrorHeight = mirrorHeight;
    }

    public void WriteType(TypedBinary.Type type) => Take(1)[0] = (byte)type;

    public void WriteBool(bool v) => WriteByte(TypedBinary.Type.Bool, v ? (byte)1 : (byte)0);
    public void WriteByte(byte v) => WriteByte(TypedBinary.Type.Byte, v);

    public void WriteInt(int v)
    {
        WriteType(TypedBinary.Type.Int);
        WriteUntaggedInt(v);
    }

    public void WriteUInt(uint v)
    {
        WriteType(TypedBinary.Type.UInt);
        WriteUntaggedUInt(v);
    }

    public void WriteUInt(int v)
    {
        // A negative is logged and still written: -1 goes out as 4294967295.
        if (v < 0) EngineConsole.Warning($"WriteUInt, possible unsigned int: {v}");
        WriteUInt((uint)v);
    }

    public void WriteULong(ulong v)
    {
        WriteType(TypedBinary.Type.ULong);
        WriteUntaggedULong(v);
    }

    public void WriteFloat(float v)
    {
        WriteType(TypedBinary.Type.Float);
        WriteUntaggedFloat(v);
    }

    /// A missing text is written as an empty one.
    public void WriteString(string? v)
    {
        WriteType(TypedBinary.Type.String);
        WriteUntaggedString(v);
    }

    /// Without a length: the reader is told how many.
    public void WriteRawBytes(byte[] bytes) => WriteRawBytes(bytes, 0, bytes.Length);
    public void WriteRawBytes(byte[] bytes, int index, int count)
    {
        WriteType(TypedBinary.Type.RawBytes);
        bytes.AsSpan(index, count).CopyTo(Take(count));
    }

    public void WriteBytes(byte[] bytes) => WriteBytes(bytes, 0, bytes.Length);
    public void WriteBytes(byte[] bytes, int index, int count)
    {
        WriteType(TypedBinary.Type.BytesWithSize);
        WriteUntaggedUInt((uint)count);
        bytes.AsSpan(index, count).CopyTo(Take(count));
    }

    public void WriteVector2(Vector2 v)
    {
        WriteType(TypedBinary.Type.Vector2);
        WriteUntaggedVector2(v);
    }

    /// A place, as the server sees it.
    public void WriteVector2AbsPos(Vector2 v) => WriteVector2(_mirrorHeight == 0 ? v : new Vector2(v.X, _mirrorHeight - v.Y));

    /// A way or a distance, as the server sees it.
    public void WriteVector2RelPos(Vector2 v) => WriteVector2(_mirrorHeight == 0 ? v : new Vector2(v.X, -v.Y));

    public void WriteVector3(Vector3 v)
    {
        WriteType(TypedBinary.Type.Vector3);
        WriteUntaggedVector3(v);
    }

    public void WriteRect(Rect v)
    {
        WriteType(TypedBinary.Type.Rect);
        WriteUntaggedVector2(v.Min);
        WriteUntaggedVector2(v.Max);
    }

    public void WriteSyncedObjectId(SyncedObjectId v)
    {
        WriteType(TypedBinary.Type.SyncedObjectId);
        WriteUntaggedUInt((uint)v);
    }

    public void WriteProtoObject(IMessage message)
    {
        WriteType(TypedBinary.Type.ProtoObject);
        // Needed before any room is taken: the size goes ahead of the message, and WriteTo wants a
        // span of exactly that length.
        int size = message.CalculateSize();
        WriteUntaggedUInt((uint)size);
        message.WriteTo(Take(size));
    }

    public void WriteObject(TypedBinary.TypedSerialized? v)
    {
        // A null is just the kind and a 0, which the reader turns back into null. Otherwise the
        // object writes its fields into this same writer, under the same mirroring.
        WriteByte(TypedBinary.Type.TypedObject, v is null ? (byte)0 : (byte)1);
        v?.Write(this);
    }

    public void WriteDebugTag(uint tag)
    {
        WriteType(TypedBinary.Type.DebugTag);
        // A fixed four bytes, not a varint, because AssertDebugTag takes four.
        BinaryPrimitives.WriteUInt32LittleEndian(Take(4), tag);
    }

    private void WriteByte(TypedBinary.Type type, byte v)
    {
        var bytes = Take(2);
        bytes[0] = (byte)type;
        bytes[1] = v;
    }

    /// Room for so many more bytes.
    private Span<byte> Take(int count)
    {
        int end = Length + count;
        // At least doubles: with 250 of 256 bytes used, 20 more make it 512, and 1000 more make it
        // 1250.
        if (end > _buffer.Length) Array.Resize(ref _buffer, Math.Max(end, _buffer.Length * 2));
        var taken = _buffer.AsSpan(Length, count);
        Length = end;
        // To be filled before the next Take: if that one resizes, this span still points at the
        // old array and what is written to it is lost.
        return taken;
    }
}
