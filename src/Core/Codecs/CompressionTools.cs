using System.IO.Compression;

namespace Core;

/// Raw deflate, without any header.
public static class CompressionTools
{
    public static byte[] Deflate(byte[] uncompressed)
    {
        var result = new MemoryStream();
        using (var deflate = new DeflateStream(result, CompressionLevel.Optimal)) deflate.Write(uncompressed);
        return result.ToArray();
    }

    public static byte[] Inflate(byte[] compressed)
    {
        using var source = new Source(compressed);
        using var inflate = new DeflateStream(source, CompressionMode.Decompress);
        var result = new MemoryStream();
        var buffer = new byte[81920];
        for (int count; (count = inflate.Read(buffer)) > 0;) result.Write(buffer, 0, count);

        if (source.RanOut && compressed.Length > 0) throw new InvalidDataException($"The compressed data ends too early, after {compressed.Length} bytes.");
        return result.ToArray();
    }

    /// The codec takes the end of its input for the end of the data; it asks for more only when something is missing.
    private sealed class Source(byte[] data) : MemoryStream(data, writable: false)
    {
        public bool RanOut { get; private set; }

        public override int Read(byte[] buffer, int offset, int count)
        {
            int read = base.Read(buffer, offset, count);
            RanOut |= read == 0;
            return read;
        }
    }
}
