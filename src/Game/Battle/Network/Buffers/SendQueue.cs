using System.Buffers.Binary;

namespace Game.Battle;

/// The messages that wait for a client's transport: a ring that grows when it has to and never shrinks.
public sealed partial class SendQueue
{
    public const int HeaderSize = 2;
    public const int MaxMessageSize = 65535;

    private const int FirstCapacity = 16384;

    private byte[] _queue = new byte[FirstCapacity];
    private int _head, _tail;      // equal only when the queue is empty
    private int _wrapTail;      // where the older messages end, once the newer ones go on at the start

    private int Used => _tail >= _head ? _tail - _head : _tail - _head + _queue.Length;

    public void PushMsg(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length > MaxMessageSize) throw new ArgumentException($"A message of {bytes.Length} bytes was queued; {MaxMessageSize} is the most.");

        int need = bytes.Length + HeaderSize;
        if (Used + need >= _queue.Length || !FindRoom(need)) Grow(bytes.Length);
        BinaryPrimitives.WriteUInt16BigEndian(_queue.AsSpan(_tail), (ushort)bytes.Length);
        bytes.CopyTo(_queue.AsSpan(_tail + HeaderSize));
        _tail += need;
        if (_tail < _queue.Length) return;
        _wrapTail = _tail;
        _tail = 0;
    }

    public bool PeekNextMessage(out ArraySegment<byte> message)
    {
        message = AnyPendingMessages() ? new ArraySegment<byte>(_queue, _head + HeaderSize, LengthAt(_head)) : default;
        return AnyPendingMessages();
    }

    public bool PopMessage()
    {
        if (!AnyPendingMessages()) return false;
        _head += HeaderSize + LengthAt(_head);
        if (_head == _wrapTail) _head = _wrapTail = 0;
        return true;
    }

    public bool AnyPendingMessages() => _head != _tail;

    /// What was sent is gone, so no stream can start again from an earlier message.
    public bool SetStartIndex(int msgIndex) => false;

    private int LengthAt(int at) => BinaryPrimitives.ReadUInt16BigEndian(_queue.AsSpan(at));

    /// Puts the tail where so much fits in one piece.
    private bool FindRoom(int need)
    {
        if (_tail < _head) return need < _head - _tail;
        if (need <= _queue.Length - _tail) return true;
        if (need >= _head) return false;
        if (_head == _tail) _head = 0;
        else _wrapTail = _tail;
        _tail = 0;
        return true;
    }

    private void Grow(int messageSize)
    {
        int size = Math.Max(_queue.Length * 2, _queue.Length + 2 * messageSize);
        EngineConsole.Warning($"SendQueue growing {_queue.Length} -> {size}");
        var grown = new byte[size];
        var older = _queue.AsSpan(_head, (_tail < _head ? _wrapTail : _tail) - _head);
        var newer = _queue.AsSpan(0, _tail < _head ? _tail : 0);
        older.CopyTo(grown);
        newer.CopyTo(grown.AsSpan(older.Length));
        (_queue, _head, _tail, _wrapTail) = (grown, 0, older.Length + newer.Length, 0);
    }
}
