namespace Game.Battle.States;

/// Lists, which may grow and shrink, and arrays, which keep their length. Only the elements that differ travel, each after its place; a 0 ends them.
public ref partial struct MsgFields
{
    private void Fixed<T, E>(T[] value, T[] prev, E element) where E : struct, IElement<T>
    {
        if (Code(1, _isFull || Differ(value, prev, element) ? 1 : 0) != 0) Elements(value, prev, element);
    }

    private readonly bool Differ<T, E>(IList<T> value, IList<T> prev, E element) where E : struct, IElement<T>
    {
        for (int i = 0; i < value.Count && _step == Step.Compare; i++)
            if (element.Differ(value[i], prev[i])) return true;
        return false;
    }

    private readonly void Elements<T, E>(IList<T> value, IList<T> prev, E element) where E : struct, IElement<T>
    {
        if (_step == Step.Write)
        {
            for (int i = 0; i < value.Count; i++)
                if (_isFull || element.Differ(value[i], prev[i])) prev[i] = element.Write(this, i, value[i], prev[i]);
            _writer!.WriteUntaggedUInt(0);
            return;
        }
        for (uint entry; (entry = _reader!.ReadUntaggedUInt()) != 0;)
        {
            uint place = (entry - 1) / element.EntriesAPlace;
            if (place >= value.Count) throw new NetworkStreamException($"Element {place} of a list of {value.Count} was sent");
            value[(int)place] = element.Read(_reader, (int)((entry - 1) % element.EntriesAPlace), value[(int)place]);
        }
    }

    /// The number before an element says its place and, for messages, what has become of it.
    private interface IElement<T>
    {
        uint EntriesAPlace { get; }
        bool Differ(T value, T prev);
        /// Returns what the receivers know from now on.
        T Write(MsgFields fields, int place, T value, T prev);
        T Read(TypedBinaryReader reader, int entry, T known);
    }
}
