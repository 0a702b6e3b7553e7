using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// A kept file that stays open. Whoever has it needs not close it: it closes when nobody knows it any more.
public sealed class KeptFile(SafeFileHandle file) : IDisposable
{
    private const int PieceToCheck = 1 << 16;

    /// In bytes, without the seal behind them.
    public long Length { get; } = RandomAccess.GetLength(file) - sizeof(ulong);

    public void Read(long from, Span<byte> bytes)
    {
        while (bytes.Length > 0)
        {
            int read = RandomAccess.Read(file, bytes, from);
            if (read == 0) throw new EndOfStreamException("A kept file has become shorter.");
            from += read;
            bytes = bytes[read..];
        }
    }

    internal bool IsSealedWith(ulong key)
    {
        var piece = new byte[PieceToCheck];
        for (long at = 0; at < Length; at += PieceToCheck)
        {
            var bytes = piece.AsSpan(0, (int)Math.Min(PieceToCheck, Length - at));
            Read(at, bytes);
            key = Kept.Hash(key, bytes);
        }
        ulong seal = 0;
        Read(Length, MemoryMarshal.AsBytes(new Span<ulong>(ref seal)));
        return seal == key;
    }

    public void Dispose() => file.Dispose();
}
