/*
 * Offers the field calls for lists, arrays, messages of any kind and single values. Lists go
 * through Grown, which settles in the Compare step whether the size or just some elements must
 * travel, then sends or takes the size before the elements. Small structs supply what differs per
 * element type: how to compare, read and write, and how many entry numbers a place takes up. An
 * entry number thus tells both the place and what happened there.
 */
namespace Game.Battle.States;

public ref partial struct MsgFields
{
    private const int ElementsBit = 1, SizeBit = 2;
    private const int LongestList = 65536;      // a few bytes may announce any length

    public void MessageArray<N>(N?[] value, N?[] prev) where N : class, IMsg, new() => Fixed(value, prev, new Messages<N>());

    public void List<T, K>(List<T> value, List<T> prev, K kind) where K : struct, IFieldKind<T> => Grown(value, prev, new Values<T, K>(kind));
    public void MessageList<N>(List<N?> value, List<N?> prev) where N : class, IMsg, new() => Grown(value, prev, new Messages<N>());
    public void AnyMessageList(List<IMsg?> value, List<IMsg?> prev) => Grown(value, prev, new AnyMessages());
    public void Array<T, K>(T[] value, T[] prev, K kind) where K : struct, IFieldKind<T> => Fixed(value, prev, new Values<T, K>(kind));
    public void AnyMessageArray(IMsg?[] value, IMsg?[] prev) => Fixed(value, prev, new AnyMessages());

    private void Grown<T, E>(List<T> value, List<T> prev, E element) where E : struct, IElement<T>
    {
        // A full pass counts as resized even at equal length. Going from 3 to 5 elements gives
        // code 3, while one changed element at the same length gives 1.
        bool isResized = _step == Step.Compare && (_isFull || value.Count != prev.Count);
        int code = Code(2, isResized ? ElementsBit | SizeBit : Differ(value, prev, element) ? ElementsBit : 0);
        if ((code & SizeBit) != 0 && _step == Step.Write)
        {
            _writer!.WriteUntaggedUInt((uint)value.Count);
            // The baseline must have the new length before Elements runs, so that places in value
            // and prev line up.
            Resize(prev, value.Count);
        }
        else if ((code & SizeBit) != 0)
        {
            uint count = _reader!.ReadUntaggedUInt();
            // Compared as uint before the cast, so a huge count can't turn negative, and before
            // Resize, so nothing is allocated for it. 65536 passes and 65537 throws.
            if (count > LongestList) throw new NetworkStreamException($"A list of {count} elements was announced; {LongestList} is the most");
            Resize(value, (int)count);
        }
        if ((code & ElementsBit) != 0) Elements(value, prev, element);
    }

    /// <summary>
    /// Cuts from the end or pads with default. For messages the padding is null, so a message
    /// written to a new place counts as new.
    /// </summary>
    private static void Resize<T>(List<T> list, int count)
    {
        if (count < list.Count) list.RemoveRange(count, list.Count - count);
        while (list.Count < count) list.Add(default!);
    }

    private readonly struct Values<T, K>(K kind) : IElement<T> where K : struct, IFieldKind<T>
    {
        /// <summary>
        /// A plain value can just be replaced, so one number per place is enough.
        /// </summary>
        public uint EntriesAPlace => 1;
        public bool Differ(T value, T prev) => kind.Differ(value, prev);
        public T Read(TypedBinaryReader reader, int entry, T known) => kind.Read(reader);

        public T Write(MsgFields fields, int place, T value, T prev)
        {
            // Place 0 is written as 1, which leaves the number 0 unused by elements.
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
        /// <summary>
        /// The entry doesn't tell new from changed, so a null known decides it. That works because
        /// OneKind puts no type into the stream.
        /// </summary>
        public N? Read(TypedBinaryReader reader, int entry, N? known) =>
            entry == GoneEntry ? null : MsgFields.Read(known, new OneKind<N>(), reader, isNew: known is null);

        public N? Write(MsgFields fields, int place, N? value, N? prev)
        {
            // Two numbers per place, the lower one for gone: place 3 gives 7 when null and 8
            // otherwise. Taking off 1 and dividing by 2 gives back place 3, with remainder 0
            // (GoneEntry) or 1.
            fields._writer!.WriteUntaggedUInt((uint)(2 * (place + 1) - (value is null ? 1 : 0)));
            fields.Write(value, ref prev, new OneKind<N>());
            // prev is a parameter by value, so a baseline replaced by Write gets out through the
            // result.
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

        public IMsg? Write(MsgFields fields, int place, IMsg? value, IMsg? prev)
        {
            // Must agree with the test in MsgFields.Write, which decides whether the type is
            // written. If they differed, the reader would take message bytes for a type or the
            // reverse.
            bool isNew = fields._isFull || prev is null || prev.MsgType != value?.MsgType;
            // Three numbers per place: place 3 gives 10 for new, 11 for changed and 12 for gone.
            // Less 1 and divided by 3, the remainders are 0, 1 and 2, which NewEntry and GoneEntry
            // match.
            fields._writer!.WriteUntaggedUInt((uint)(3 * place + (value is null ? 3 : isNew ? 1 : 2)));
            fields.Write(value, ref prev, new AnyKind());
            return prev;
        }
    }

    /// Of any kind, which travels with it.
    public void AnyMessage(ref IMsg? value, ref IMsg? prev) => Nested(ref value, ref prev, new AnyKind());

    private readonly struct AnyKind : IMessageKind<IMsg>
    {
        /// <summary>
        /// The type goes ahead of the message's own data, because the reader must make the object
        /// before it can unpack into it.
        /// </summary>
        public void WriteKind(TypedBinaryWriter writer, MsgType type) => writer.WriteUntaggedUInt((uint)type);
        public MsgType ReadKind(TypedBinaryReader reader) => (MsgType)reader.ReadUntaggedUInt();
        public IMsg Make(MsgType type) => MsgTypeEx.NewMsg(type);
    }

    public void Enumeration<E>(ref E value, ref E prev) where E : struct, Enum => One(ref value, ref prev, new EnumField<E>());
    public void Float(ref float value, ref float prev) => One(ref value, ref prev, new FloatField());
    public void Vector2(ref Vector2 value, ref Vector2 prev) => One(ref value, ref prev, new Vector2Field());
}
