/*
 * Decodes the bare values for the tagged reads, which check the kind byte first. ReadUntaggedByte
 * and Take move the shared _at towards _end; both look for room beforehand, so a value that is cut
 * off throws with _at still in front of the missing bytes. Whole numbers come in groups of seven
 * bits, lowest first, and signed ones are folded to keep small negatives short.
 */
using System.Buffers.Binary;
using System.Text;

namespace Game.Battle;

/// The payloads alone, without their tags.
public sealed partial class TypedBinaryReader
{
    public byte ReadUntaggedByte() => _at < _end ? _data[_at++] : throw EndsEarly();

    public int ReadUntaggedInt()
    {
        uint folded = ReadUntaggedUInt();
        // Even numbers unfold to zero and up, odd ones to negatives: 4 gives 2, and 3 gives 1 ^ -1
        // = -2.
        return (int)(folded >> 1) ^ -(int)(folded & 1);
    }

    public long ReadUntaggedLong()
    {
        ulong folded = ReadUntaggedULong();
        return (long)(folded >> 1) ^ -(long)(folded & 1);
    }

    public uint ReadUntaggedUInt()
    {
        uint value = 0;
        for (int shift = 0; ; shift += 7)
        {
            uint group = ReadUntaggedByte();
            value |= (group & 127) << shift;
            // A byte under 128 is the last one: 172, 2 gives 44 + (2 << 7) = 300.
            if (group < 128) return value;
        }
    }

    public ulong ReadUntaggedULong()
    {
        ulong value = 0;
        for (int shift = 0; ; shift += 7)
        {
            ulong group = ReadUntaggedByte();
            value |= (group & 127) << shift;
            if (group < 128) return value;
        }
    }

    public float ReadUntaggedFloat() => BinaryPrimitives.ReadSingleLittleEndian(Take(4));
    public float ReadUntaggedFloat(float q) => TypedBinary.UnQuantize(ReadUntaggedLong(), q);
    public string ReadUntaggedString() => Encoding.UTF8.GetString(Take(ReadUntaggedUInt()));
    public Vector2 ReadUntaggedVector2() => new(ReadUntaggedFloat(), ReadUntaggedFloat());
    public Vector2 ReadUntaggedVector2(float q) => new(ReadUntaggedFloat(q), ReadUntaggedFloat(q));

    private ReadOnlySpan<byte> Take(uint count)
    {
        // Compared as long, so a size above int.MaxValue is refused before the casts below.
        if (count > Remaining) throw EndsEarly();
        _at += (int)count;
        return _data.AsSpan(_at - (int)count, (int)count);
    }

    private ReadOnlySpan<byte> TakeUpTo(uint count) => Take(Math.Min(count, (uint)Remaining));

    private static EndOfStreamException EndsEarly() => new("The message ends within a value.");
}
