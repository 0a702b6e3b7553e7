/*
 * Stores messages back to back in one array and notes only where each ends, so a message starts
 * where the one before it stopped. Both arrays grow when needed and survive Clear.
 */
namespace Game.Battle;

/// Messages one after the other in memory that is kept for the next ones.
public sealed class SegmentedBuffer(int bufferCapacity, int segmentCapacity)
{
    private byte[] _buffer = new byte[bufferCapacity];
    private int[] _segments = new int[segmentCapacity];      // where each one ends

    public int SegmentCount { get; private set; }

    public void AddSegment(ReadOnlySpan<byte> bytes)
    {
        int start = EndOf(SegmentCount - 1), end = start + bytes.Length;
        if (end > _buffer.Length)
        {
            // Doubles, or more for a large message: 100 bytes of room and a message of 300 give
            // 400, enough even if the 100 were full.
            int size = Math.Max(_buffer.Length * 2, _buffer.Length + bytes.Length);
            EngineConsole.Warning($"SegmentedBuffer growing data {_buffer.Length} -> {size}");
            Array.Resize(ref _buffer, size);
        }
        if (SegmentCount == _segments.Length)
        {
            // At least 4, since doubling a capacity of 0 would stay 0.
            int size = Math.Max(_segments.Length * 2, 4);
            EngineConsole.Warning($"SegmentedBuffer growing segments {_segments.Length} -> {size}");
            Array.Resize(ref _segments, size);
        }
        bytes.CopyTo(_buffer.AsSpan(start));
        _segments[SegmentCount++] = end;
    }

    public ArraySegment<byte> GetSegment(int index)
    {
        // As an unsigned number a negative index becomes huge, so one comparison covers both ends.
        if ((uint)index >= SegmentCount) throw new IndexOutOfRangeException($"There are {SegmentCount} segments and no {index}.");
        int start = EndOf(index - 1);
        return new ArraySegment<byte>(_buffer, start, _segments[index] - start);
    }

    /// <summary>
    /// The bytes stay until new ones overwrite them, so segments handed out earlier must not be
    /// used after the next AddSegment.
    /// </summary>
    public void Clear() => SegmentCount = 0;

    private int EndOf(int index) => index < 0 ? 0 : _segments[index];
}
