/*
 * Adds lists and arrays to the field walk. `Grown` and `Fixed` note in the flags whether a
 * collection differs, and on the second walk `Elements` writes or reads the changed places. An
 * `IElement` struct supplies what depends on the element: comparing, writing, reading, and how
 * many entry numbers one place takes up. Writing also brings `prev` up to date, so the next delta
 * starts from what was just sent. Sender and receiver must agree on the entry numbers, as nothing
 * else marks where an element belongs.
 */
namespace Game.Battle.States;

/// Lists, which may grow and shrink, and arrays, which keep their length. Only the elements that differ travel, each after its place; a 0 ends them.
public ref partial struct MsgFields
{
    private const int ElementsBit = 1, SizeBit = 2;
    /// <summary>
    /// Checked before the list is resized, so an announced length can't make the reader allocate
    /// without bound; 65536 itself still passes.
    /// </summary>
    private const int LongestList = 65536;      // a few bytes may announce any length

    public void List<T, K>(List<T> value, List<T> prev, K kind) where K : struct, IFieldKind<T> => Grown(value, prev, new Values<T, K>(kind));
    public void MessageList<N>(List<N?> value, List<N?> prev) where N : class, IMsg, new() => Grown(value, prev, new Messages<N>());
    public void AnyMessageList(List<IMsg?> value, List<IMsg?> prev) => Grown(value, prev, new AnyMessages());

    public void Array<T, K>(T[] value, T[] prev, K kind) where K : struct, IFieldKind<T> => Fixed(value, prev, new Values<T, K>(kind));
    public void AnyMessageArray(IMsg?[] value, IMsg?[] prev) => Fixed(value, prev, new AnyMessages());

    private void Grown<T, E>(List<T> value, List<T> prev, E element) where E : struct, IElement<T>
    {
        // A new length counts as a change by itself, and testing it first keeps `Differ` from
        // indexing past the end of a shorter `prev`. A full message sends its length even when the
        // list is empty.
        bool isResized = _step == Step.Compare && (_isFull || value.Count != prev.Count);
        int code = Code(2, isResized ? ElementsBit | SizeBit : Differ(value, prev, element) ? ElementsBit : 0);
        if ((code & SizeBit) != 0 && _step == Step.Write)
        {
            _writer!.WriteUntaggedUInt((uint)value.Count);
            // Must come before the elements are compared. Growing [5] to [5, 0] sends the length 2
            // and no element, since the added place is already 0 on both sides.
            Resize(prev, value.Count);
        }
        else if ((code & SizeBit) != 0)
        {
            // `Code` gives bits only while writing or reading, so this branch is reached only with
            // a reader.
            uint count = _reader!.ReadUntaggedUInt();
            if (count > LongestList) throw new NetworkStreamException($"A list of {count} elements was announced; {LongestList} is the most");
            Resize(value, (int)count);
        }
        if ((code & ElementsBit) != 0) Elements(value, prev, element);
    }

    /// <summary>
    /// The length is not sent, so both arrays, and the receiver's, must be equally long.
    /// </summary>
    private void Fixed<T, E>(T[] value, T[] prev, E element) where E : struct, IElement<T>
    {
        if (Code(1, _isFull || Differ(value, prev, element) ? 1 : 0) != 0) Elements(value, prev, element);
    }

    /// <summary>
    /// Gives false outside the comparing step: while writing, the noted bits decide, and while
    /// counting, there is nothing to compare with.
    /// </summary>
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
            // The comparison is made again here because the flags only say that some element
            // differs, not which. In a full message `value` and `prev` are the same list, so
            // `_isFull` must let every element through.
            for (int i = 0; i < value.Count; i++)
                if (_isFull || element.Differ(value[i], prev[i])) prev[i] = element.Write(this, i, value[i], prev[i]);
            _writer!.WriteUntaggedUInt(0);
            return;
        }
        // Entries start at 1, which leaves 0 free as the end mark.
        for (uint entry; (entry = _reader!.ReadUntaggedUInt()) != 0;)
        {
            // With three entries a place, entry 8 gives (8 - 1) / 3 = 2 for the place and 7 % 3 =
            // 1 for what became of it.
            uint place = (entry - 1) / element.EntriesAPlace;
            if (place >= value.Count) throw new NetworkStreamException($"Element {place} of a list of {value.Count} was sent");
            value[(int)place] = element.Read(_reader, (int)((entry - 1) % element.EntriesAPlace), value[(int)place]);
        }
    }

    private static void Resize<T>(List<T> list, int count)
    {
        // Shrinking cuts from the end, so the remaining elements keep their places and their known
        // values.
        if (count < list.Count) list.RemoveRange(count, list.Count - count);
        while (list.Count < count) list.Add(default!);
    }

    /// The number before an element says its place and, for messages, what has become of it.
    private interface IElement<T>
    {
        /// <summary>
        /// At least 1, as the reader divides by it; `Write` must stay within this many numbers for
        /// a place.
        /// </summary>
        uint EntriesAPlace { get; }
        bool Differ(T value, T prev);
        /// Returns what the receivers know from now on.
        T Write(MsgFields fields, int place, T value, T prev);
        T Read(TypedBinaryReader reader, int entry, T known);
    }

    private readonly struct Values<T, K>(K kind) : IElement<T> where K : struct, IFieldKind<T>
    {
        public uint EntriesAPlace => 1;
        public bool Differ(T value, T prev) => kind.Differ(value, prev);
        public T Read(TypedBinaryReader reader, int entry, T known) => kind.Read(reader);

        public T Write(MsgFields fields, int place, T value, T prev)
        {
            fields._writer!.WriteUntaggedUInt((uint)place + 1);
            kind.Write(fields._writer, value);
            return value;
        }
    }

    private readonly struct Messages<N> : IElement<N?> where N : class, IMsg, new()
    {
        private const int GoneEntry = 0;

        public uint EntriesAPlace => 2;
        public bool Differ(N? value, N? prev) => Compare(value, prev) != Same;
        public N? Read(TypedBinaryReader reader, int entry, N? known) =>
            entry == GoneEntry ? null : MsgFields.Read(known, new OneKind<N>(), reader, isNew: known is null);

        /// <summary>
        /// Place 3 is sent as 8 when a message is there and as 7 when it is gone; the reader gets
        /// remainders 1 and 0. Whether a message is new needs no number, because the receiver sees
        /// that its own place is null.
        /// </summary>
        public N? Write(MsgFields fields, int place, N? value, N? prev)
        {
            fields._writer!.WriteUntaggedUInt((uint)(2 * (place + 1) - (value is null ? 1 : 0)));
            fields.Write(value, ref prev, new OneKind<N>());
            return prev;
        }
    }

    private readonly struct AnyMessages : IElement<IMsg?>
    {
        private const int NewEntry = 0, GoneEntry = 2;

        public uint EntriesAPlace => 3;
        public bool Differ(IMsg? value, IMsg? prev) => Compare(value, prev) != Same;
        public IMsg? Read(TypedBinaryReader reader, int entry, IMsg? known) =>
            entry == GoneEntry ? null : MsgFields.Read(known, new AnyKind(), reader, isNew: entry == NewEntry);

        /// <summary>
        /// Place 2 is sent as 7 for a new message, 8 for a changed one and 9 for one that is gone,
        /// which the reader turns into remainders 0, 1 and 2.
        /// </summary>
        public IMsg? Write(MsgFields fields, int place, IMsg? value, IMsg? prev)
        {
            // A message of another type can't be a delta of the old one, so it is announced as new
            // although the place was filled.
            bool isNew = fields._isFull || prev is null || prev.MsgType != value?.MsgType;
            fields._writer!.WriteUntaggedUInt((uint)(3 * place + (value is null ? 3 : isNew ? 1 : 2)));
            fields.Write(value, ref prev, new AnyKind());
            return prev;
        }
    }
}
