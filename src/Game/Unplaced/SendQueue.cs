/*
 * Checks that a ring buffer of messages with headers is intact: first the offsets, then a walk
 * over the messages from head to tail.
 */
namespace Game.Battle;

public sealed partial class SendQueue
{
    public int Capacity => _queue.Length;

    public void Validate()
    {
        // A _wrapTail of 0 means that nothing has wrapped, so any other value requires pending
        // messages.
        bool isSound = _head >= 0 && _head <= _queue.Length - HeaderSize && _tail >= 0 && _tail <= _queue.Length
            && _wrapTail >= 0 && _wrapTail <= _queue.Length && (_wrapTail == 0 || AnyPendingMessages());
        for (int at = _head; isSound && at != _tail;)
        {
            // The header must fit before a length can be read from it.
            isSound = at + HeaderSize <= _queue.Length;
            if (isSound) at += HeaderSize + LengthAt(at);
            isSound &= at <= _queue.Length;
            // Messages before the wrap end at _wrapTail, and the walk goes on at the start of the
            // buffer.
            if (at == _wrapTail) at = 0;
        }
        if (!isSound) throw new InvalidOperationException("SendQueue.Validate failed");
    }
}
