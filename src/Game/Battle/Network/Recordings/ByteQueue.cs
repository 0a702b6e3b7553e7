/*
 * Keeps bytes in a ring where _head is the index of the oldest byte and _size the number held; the
 * place for the next byte follows from both. Enqueue appends and grows the ring, Peek copies from
 * the front, Clear drops from it, and Dequeue does both under one lock, which the same thread may
 * enter again.
 */
namespace Game.Battle;

/// Bytes in order, in a ring that doubles when it is full. Safe from any thread.
public sealed class ByteQueue
{
    private const int FirstLength = 2048;

    private readonly Lock _lock = new();
    private byte[] _buffer = new byte[FirstLength];
    private int _head, _size;

    public int Length
    {
        get
        {
            lock (_lock) return _size;
        }
    }

    public void Enqueue(ReadOnlySpan<byte> bytes)
    {
        lock (_lock)
        {
            if (_size + bytes.Length > _buffer.Length)
            {
                // Twice the length may not be enough: 2048 bytes held and 5000 added need 7048,
                // not 4096.
                var grown = new byte[Math.Max(_size + bytes.Length, _buffer.Length * 2)];
                CopyOut(grown.AsSpan(0, _size));
                (_buffer, _head) = (grown, 0);
            }
            // With a length of 2048, _head 2000 and _size 40, the tail is 2040. Of 20 new bytes 8
            // fit before the end and 12 go to the start.
            int tail = (_head + _size) % _buffer.Length, first = Math.Min(bytes.Length, _buffer.Length - tail);
            bytes[..first].CopyTo(_buffer.AsSpan(tail));
            bytes[first..].CopyTo(_buffer);
            _size += bytes.Length;
        }
    }

    /// Says how many there were.
    public int Dequeue(Span<byte> into)
    {
        lock (_lock)
        {
            int count = Peek(into);
            Clear(count);
            return count;
        }
    }

    public int Peek(Span<byte> into)
    {
        lock (_lock)
        {
            int count = Math.Min(into.Length, _size);
            CopyOut(into[..count]);
            return count;
        }
    }

    /// <summary>
    /// The cast makes a negative index a huge number, so one comparison refuses both ends.
    /// </summary>
    public byte PeekOne(int index)
    {
        lock (_lock)
            return (uint)index < _size
                ? _buffer[(_head + index) % _buffer.Length] : throw new IndexOutOfRangeException($"There are {_size} bytes and no {index}.");
    }

    public void Clear() => Clear(int.MaxValue);

    /// Discards up to so many.
    public void Clear(int size)
    {
        lock (_lock)
        {
            int count = Math.Min(size, _size);
            _size -= count;
            _head = _size == 0 ? 0 : (_head + count) % _buffer.Length;
        }
    }

    /// <summary>
    /// The caller holds the lock and asks for at most _size bytes.
    /// </summary>
    private void CopyOut(Span<byte> into)
    {
        int first = Math.Min(into.Length, _buffer.Length - _head);
        _buffer.AsSpan(_head, first).CopyTo(into);
        _buffer.AsSpan(0, into.Length - first).CopyTo(into[first..]);
    }
}
