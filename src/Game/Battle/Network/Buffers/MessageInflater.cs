/*
 * Restores what MessageDeflater packed. Each message is put into _packed, which _inflate reads,
 * and comes out in _message, a buffer that grows and is reused. The inflater lives as long as the
 * connection, because later messages may refer back to the content of earlier ones.
 */
using System.IO.Compression;

namespace Game.Battle;

/// The client's half: takes every message of a connection, in order.
public sealed class MessageInflater : IDisposable
{
    private const int LongestMessage = 1 << 20;      // bytes; a server sends none of this length

    private readonly MemoryStream _packed = new();
    private readonly DeflateStream _inflate;
    private byte[] _message = new byte[4096];

    public MessageInflater() => _inflate = new DeflateStream(_packed, CompressionMode.Decompress);

    /// Holds until the next call.
    public ArraySegment<byte> Unpack(ReadOnlySpan<byte> packed)
    {
        _packed.SetLength(0);
        _packed.Write(packed);
        // The sender cut these bytes off; they complete the block, so that the whole message can
        // come out.
        _packed.Write(MessageDeflater.Tail);
        _packed.Position = 0;
        int size = 0;
        try
        {
            while (true)
            {
                int count = _inflate.Read(_message, size, _message.Length - size);
                size += count;
                // A full buffer may hide more output even when the input is used up. A message of
                // exactly 4096 bytes therefore doubles the buffer, and the next read finds nothing
                // and ends the loop.
                if (size < _message.Length && (count == 0 || _packed.Position == _packed.Length)) break;
                if (size < _message.Length) continue;
                if (size >= LongestMessage) throw new NetworkStreamException($"decompression error: a message is longer than {LongestMessage} bytes");
                Array.Resize(ref _message, size * 2);
            }
        }
        catch (InvalidDataException error) { throw new NetworkStreamException($"decompression error: {error.Message}"); }
        if (size == 0) throw new NetworkStreamException("decompression error (NextOut:0)");
        return new ArraySegment<byte>(_message, 0, size);
    }

    public void Dispose() => _inflate.Dispose();
}
