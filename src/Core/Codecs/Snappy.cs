/*
 * Unpacks one block: a length first, then elements until the output is full. An element is either
 * a literal, taken from the input, or a copy of bytes already in the output, which `Repeat` makes.
 * `Input` is a cursor that each read moves on, and that throws when too little is left.
 */
namespace Core;

/// Reads the Snappy block format. Ready-made decoders report other errors than the callers know.
public static class Snappy
{
    private const uint LargestResult = 64 * 1024 * 1024;

    public static byte[] Decompress(byte[] src, int srcOff, int srcLen)
    {
        int srcEnd = srcOff + srcLen;
        var input = new Input(src.AsSpan(srcOff, srcLen));
        uint length = input.ReadVarUInt();
        // Checked before the allocation, since the length comes from the data itself.
        if (length > LargestResult) throw new InvalidDataException($"unsupported size of decompressed data ({length} > {LargestResult})");

        var output = new byte[length];
        for (int at = 0; at < output.Length;)
        {
            if (input.Left == 0) throw new InvalidDataException($"read pass srcEnd (${srcEnd} >= ${srcEnd})");

            uint tag = input.ReadNumber(1), upper = tag >> 2;
            if ((tag & 3) == 0)
            {
                // Sizes are stored less one. Up to 59 the tag holds them; 60 to 63 announce 1 to 4
                // further bytes. With 61 and the bytes 2C 01 that is 300, so 301 bytes follow. The
                // sum is a long, as four bytes of FF would overflow a uint.
                long size = 1L + (upper < 60 ? upper : input.ReadNumber((int)upper - 59));
                var literal = input.Read(size);
                literal.CopyTo(output.AsSpan(at, literal.Length));
                at += literal.Length;
                continue;
            }

            // In the first form the tag keeps three bits of the offset: tag 29 (hex) and byte 05
            // give 6 bytes from 1 × 256 + 5 = 261 back.
            var (count, offset) = (tag & 3) switch
            {
                1 => (4 + (int)(upper & 7), (tag >> 5) << 8 | input.ReadNumber(1)),
                2 => (1 + (int)upper, input.ReadNumber(2)),
                _ => (1 + (int)upper, input.ReadNumber(4)),
            };
            Repeat(output, at, count, offset);
            at += count;
        }
        return output;
    }

    /// May repeat bytes that it has only just written.
    private static void Repeat(byte[] output, int at, int count, uint offset)
    {
        if (offset == 0 || offset > at) throw new ArgumentOutOfRangeException(nameof(offset), offset, $"A copy at {at} starts outside of the data.");
        var target = output.AsSpan(at, count);
        // Goes forward byte by byte, because source and target may overlap: after "ab", offset 2
        // and count 5 give "ababa". A block copy would take bytes not yet written.
        for (int i = 0, from = at - (int)offset; i < target.Length; i++) target[i] = output[from + i];
    }

    private ref struct Input(ReadOnlySpan<byte> bytes)
    {
        private ReadOnlySpan<byte> _rest = bytes;

        public readonly int Left => _rest.Length;

        public ReadOnlySpan<byte> Read(long count)
        {
            // Compared as a long, before the casts below could cut it short.
            if (count > _rest.Length) throw new ArgumentOutOfRangeException(nameof(count), count, $"Only {_rest.Length} bytes are left.");
            var read = _rest[..(int)count];
            _rest = _rest[(int)count..];
            return read;
        }

        /// Lowest byte first.
        public uint ReadNumber(int byteCount)
        {
            uint value = 0;
            var bytes = Read(byteCount);
            for (int i = 0; i < byteCount; i++) value |= (uint)bytes[i] << 8 * i;
            return value;
        }

        /// <summary>
        /// Seven bits a byte, lowest first, and a set top bit means that more follow: AC 02 is 44 +
        /// 2 × 128 = 300.
        /// </summary>
        public uint ReadVarUInt()
        {
            uint value = 0;
            for (int shift = 0; ; shift += 7)
            {
                uint group = ReadNumber(1);
                value |= (group & 127) << shift;
                if (group < 128) return value;
            }
        }
    }
}
