/*
 * Encodes bare values into the room that Take hands out; the tagged writes put a kind byte ahead
 * and then call these. Nothing here marks a field, so the reader must make the matching calls in
 * the same order and with the same q. Ints and longs all end in WriteUntaggedULong, signed ones
 * folded first.
 */
using System.Buffers.Binary;
using System.Text;

namespace Game.Battle;

/// The payloads alone, for state messages whose fields both sides know.
public partial class TypedBinaryWriter
{
    private const int LongestVarint = 10;

    public void WriteUntaggedByte(byte v) => Take(1)[0] = v;
    public void WriteUntaggedBytes(ReadOnlySpan<byte> bytes) => bytes.CopyTo(Take(bytes.Length));
    /// <summary>
    /// Folds the sign into the lowest bit: 2 gives 4, and -2 gives -4 ^ -1 = 3. Unfolded, a small
    /// negative would take the full length.
    /// </summary>
    public void WriteUntaggedInt(int v) => WriteUntaggedUInt((uint)(v << 1 ^ v >> 31));
    public void WriteUntaggedUInt(uint v) => WriteUntaggedULong(v);
    public void WriteUntaggedLong(long v) => WriteUntaggedULong((ulong)(v << 1 ^ v >> 63));

    public void WriteUntaggedULong(ulong v)
    {
        // Takes the ten bytes that 64 bits need at seven each, then gives back the rest: 300 is
        // written as 172, 2 and Length drops by 8.
        var bytes = Take(LongestVarint);
        int used = 0;
        for (; v > 127; v >>= 7) bytes[used++] = (byte)(v | 128);
        bytes[used++] = (byte)v;
        Length -= LongestVarint - used;
    }

    public void WriteUntaggedFloat(float v) => BinaryPrimitives.WriteSingleLittleEndian(Take(4), v);
    public void WriteUntaggedFloat(float v, float q) => WriteUntaggedLong(TypedBinary.Quantize(v, q));

    public void WriteUntaggedString(string? v)
    {
        // Counts bytes, not characters, and has to come first because the size stands ahead of the
        // text.
        int size = v is null ? 0 : Encoding.UTF8.GetByteCount(v);
        WriteUntaggedUInt((uint)size);
        Encoding.UTF8.GetBytes(v, Take(size));
    }

    public void WriteUntaggedVector2(Vector2 v)
    {
        WriteUntaggedFloat(v.X);
        WriteUntaggedFloat(v.Y);
    }

    public void WriteUntaggedVector2(Vector2 v, float q)
    {
        WriteUntaggedFloat(v.X, q);
        WriteUntaggedFloat(v.Y, q);
    }

    public void WriteUntaggedVector3(Vector3 v)
    {
        WriteUntaggedFloat(v.X);
        WriteUntaggedFloat(v.Y);
        WriteUntaggedFloat(v.Z);
    }
}
