using System.IO.Compression;

namespace Game.Battle;

/// Packs the messages to one client: each on its own, all with one common memory of what went before.
public sealed class MessageDeflater : IDisposable
{
    /// Every compressed message ends like this; it is left away on the wire.
    public static ReadOnlySpan<byte> Tail => [0, 0, 255, 255];

    private readonly MemoryStream _packed = new();
    private readonly DeflateStream _deflate;

    public MessageDeflater() => _deflate = new DeflateStream(_packed, new ZLibCompressionOptions { CompressionLevel = 9 });

    /// Holds until the next call.
    public ArraySegment<byte> Pack(ReadOnlySpan<byte> message)
    {
        _packed.SetLength(0);
        _deflate.Write(message);
        _deflate.Flush();
        int size = (int)_packed.Length - Tail.Length;
        var packed = _packed.GetBuffer();
        if (size < 1 || !packed.AsSpan(size, Tail.Length).SequenceEqual(Tail))
            throw new InvalidOperationException("compression error: unexpected sync flush tail");
        return new ArraySegment<byte>(packed, 0, size);
    }

    public void Dispose() => _deflate.Dispose();
}
