namespace Core;

/// A stack of fixed size whose entries can be withdrawn from anywhere, by the ticket that their owner got for them.
public sealed class TicketedStack<TValue>(int capacity)
{
    public const int InvalidTicket = 0;

    private readonly record struct Entry(TValue Value, int Ticket);

    private readonly Entry[] _stack = new Entry[capacity];
    private int _numEntries;
    private int _nextTicket = 1;

    /// `InvalidTicket` when the stack is full.
    public int Push(TValue value)
    {
        if (_numEntries == _stack.Length) return InvalidTicket;
        _stack[_numEntries++] = new Entry(value, _nextTicket);
        return _nextTicket++;
    }

    public void Pop(int ticket)
    {
        if (ticket == InvalidTicket) return;
        for (int i = _numEntries - 1; i >= 0; i--)
        {
            if (_stack[i].Ticket != ticket) continue;
            _stack.AsSpan(i + 1, _numEntries - i - 1).CopyTo(_stack.AsSpan(i));
            _numEntries--;
            return;
        }
    }

    public TValue Peek(TValue defaultValue) => _numEntries > 0 ? _stack[_numEntries - 1].Value : defaultValue;

    /// From the top down.
    public IEnumerable<TValue> Iterate()
    {
        for (int i = _numEntries - 1; i >= 0; i--) yield return _stack[i].Value;
    }
}
