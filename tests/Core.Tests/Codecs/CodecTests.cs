/*
 * Checks the binary codecs against fixed bytes and by round trips: variable-length integers,
 * deflate and Snappy blocks. Bytes are given as hex texts, which Reader, Written and Unpack turn
 * into streams and back.
 */
namespace Core.Tests;

public class CodecTests
{
    /// <summary>
    /// Seven bits to a byte, lowest first, with the high bit set while more follow: 300 is 2 * 128
    /// + 44, so 2C with the high bit gives AC, then 02.
    /// </summary>
    [Theory]
    [InlineData(0u, "00")]
    [InlineData(127u, "7F")]
    [InlineData(128u, "8001")]
    [InlineData(300u, "AC02")]
    [InlineData(uint.MaxValue, "FFFFFFFF0F")]
    public void Unsigned_integers(uint value, string bytes)
    {
        Assert.Equal(bytes, Written(writer => writer.WriteVarUInt(value)));
        Assert.Equal(value, Reader(bytes).ReadVarUInt());
        Assert.Equal(value, Reader(bytes).ReadVarULong());
    }

    /// <summary>
    /// Signs are folded into the lowest bit, so small negative numbers stay short: -1 becomes 1, 1
    /// becomes 2 and int.MinValue the largest uint.
    /// </summary>
    [Theory]
    [InlineData(-1, "01")]
    [InlineData(1, "02")]
    [InlineData(int.MinValue, "FFFFFFFF0F")]
    public void Signed_integers(int value, string bytes)
    {
        Assert.Equal(bytes, Written(writer => writer.WriteVarInt(value)));
        Assert.Equal(bytes, Written(writer => writer.WriteVarLong(value)));
        Assert.Equal(value, Reader(bytes).ReadVarInt());
        Assert.Equal(value, Reader(bytes).ReadVarLong());
        Assert.Equal(long.MinValue, Reader(Written(writer => writer.WriteVarLong(long.MinValue))).ReadVarLong());
    }

    [Fact]
    public void Overlong_integers_fold_and_cut_ones_fail()
    {
        // The sixth byte would be shifted by 35, which a 32-bit shift takes as 3, hence 1 << 3 =
        // 8.
        Assert.Equal(8u, Reader("808080808001").ReadVarUInt());
        Assert.Throws<EndOfStreamException>(() => Reader("8080").ReadVarUInt());
    }

    [Fact]
    public void Deflate_there_and_back()
    {
        // i * i overflows from 46341 on and has to wrap, so this needs unchecked arithmetic.
        byte[] data = [.. Enumerable.Range(0, 200_000).Select(i => (byte)(i * i / 7))];
        byte[] packed = CompressionTools.Deflate(data);
        Assert.Equal(data, CompressionTools.Inflate(packed));
        Assert.Empty(CompressionTools.Inflate([]));
        Assert.Throws<InvalidDataException>(() => CompressionTools.Inflate(packed[..^1]));
        Assert.Throws<InvalidDataException>(() => CompressionTools.Inflate([0xFF, 0xFF, 0xFF]));
    }

    [Fact]
    public void Snappy_blocks()
    {
        // Half of each thousand is irregular and half repeats every 13 bytes, to get both literals
        // and copies.
        byte[] data = [.. Enumerable.Range(0, 300_000).Select(i => (byte)(i % 1000 < 500 ? i * i / 7 : i % 13))];
        byte[] packed = Snappier.Snappy.CompressToArray(data);
        // The extra bytes around the block prove that offset and length are respected.
        Assert.Equal(data, Snappy.Decompress([1, 2, 3, .. packed, 9], 3, packed.Length));
        // 0B is the length 11, 00 61 a literal "a", and 19 01 a copy of 10 bytes from 1 back,
        // which overlaps its own output.
        Assert.Equal(new byte[11].Select(_ => (byte)0x61), Unpack("0B00611901"));
        Assert.Empty(Unpack("0061"));
    }

    /// <summary>
    /// The first two sit on either side of the 64 MiB limit: one byte more is refused for its size,
    /// the exact limit only for lack of data. An empty message leaves just the exception type to be
    /// checked.
    /// </summary>
    [Theory]
    [InlineData("81808020", typeof(InvalidDataException), "unsupported size of decompressed data (67108865 > 67108864)")]
    [InlineData("80808020", typeof(InvalidDataException), "read pass srcEnd ($4 >= $4)")]
    [InlineData("0B0061", typeof(InvalidDataException), "read pass srcEnd ($3 >= $3)")]
    [InlineData("0B00611900", typeof(ArgumentOutOfRangeException), "")]      // copies from nowhere
    [InlineData("0B00611902", typeof(ArgumentOutOfRangeException), "")]      // from before the start
    [InlineData("0400611901", typeof(ArgumentOutOfRangeException), "")]      // past the end
    [InlineData("0B2861", typeof(ArgumentOutOfRangeException), "")]          // a literal that is cut short
    [InlineData("0BFCFFFFFFFF61", typeof(ArgumentOutOfRangeException), "")]
    public void Broken_snappy_blocks(string bytes, Type error, string message) =>
        Assert.StartsWith(message, Assert.Throws(error, () => Unpack(bytes)).Message);

    private static byte[] Unpack(string hex) => Snappy.Decompress(Convert.FromHexString(hex), 0, hex.Length / 2);

    private static BinaryReader Reader(string hex) => new(new MemoryStream(Convert.FromHexString(hex)));

    private static string Written(Action<BinaryWriter> write)
    {
        var stream = new MemoryStream();
        write(new BinaryWriter(stream));
        return Convert.ToHexString(stream.ToArray());
    }
}
