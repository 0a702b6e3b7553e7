namespace Core;

/// Integers in groups of seven bits, the lowest first; bit 7 says that another byte follows.
/// Signed ones are folded first (0, -1, 1, -2 become 0, 1, 2, 3), so that small numbers stay short.
public static class StreamHelpers
{
    public static void WriteVarUInt(this BinaryWriter writer, uint value) => writer.WriteVarULong(value);
    public static void WriteVarInt(this BinaryWriter writer, int value) => writer.WriteVarUInt((uint)(value << 1 ^ value >> 31));
    public static void WriteVarLong(this BinaryWriter writer, long value) => writer.WriteVarULong((ulong)(value << 1 ^ value >> 63));

    public static void WriteVarULong(this BinaryWriter writer, ulong value)
    {
        for (; value > 127; value >>= 7) writer.Write((byte)(value | 128));
        writer.Write((byte)value);
    }

    /// Groups beyond the last bit fold into the lowest ones; peers may count on it.
    public static uint ReadVarUInt(this BinaryReader reader)
    {
        uint value = 0;
        for (int shift = 0; ; shift += 7)
        {
            uint group = reader.ReadByte();
            value |= (group & 127) << shift;
            if (group < 128) return value;
        }
    }

    public static ulong ReadVarULong(this BinaryReader reader)
    {
        ulong value = 0;
        for (int shift = 0; ; shift += 7)
        {
            ulong group = reader.ReadByte();
            value |= (group & 127) << shift;
            if (group < 128) return value;
        }
    }

    public static int ReadVarInt(this BinaryReader reader)
    {
        uint folded = reader.ReadVarUInt();
        return (int)(folded >> 1) ^ -(int)(folded & 1);
    }

    public static long ReadVarLong(this BinaryReader reader)
    {
        ulong folded = reader.ReadVarULong();
        return (long)(folded >> 1) ^ -(long)(folded & 1);
    }
}
