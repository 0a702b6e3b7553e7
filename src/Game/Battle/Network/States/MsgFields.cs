namespace Game.Battle.States;

/// Walks a state message's fields: once to see what has changed, once to write or read it.
/// The message starts with its flags: the truth values, then one bit for every other field that follows; lists and messages have two.
public ref partial struct MsgFields
{
    private enum Step { Count, Compare, Write, Read }

    private Step _step;
    private bool _isFull;
    private TypedBinaryWriter? _writer;
    private TypedBinaryReader? _reader;
    private ulong _truths, _changes;
    private int _truthCount, _changeCount;

    public bool HasChanged { get; private set; }

    internal static MsgFields Comparing(bool isFull) => new() { _step = Step.Compare, _isFull = isFull, HasChanged = isFull };
    internal static MsgFields Counting() => new() { _step = Step.Count };

    internal void StartWriting(TypedBinaryWriter writer)
    {
        writer.WriteUntaggedULong(_truths | _changes << _truthCount);
        (_step, _writer, _truthCount, _changeCount) = (Step.Write, writer, 0, 0);
    }

    internal void StartReading(TypedBinaryReader reader)
    {
        ulong flags = reader.ReadUntaggedULong();
        (_truths, _changes) = (flags, flags >> _truthCount);
        (_step, _reader, _truthCount, _changeCount) = (Step.Read, reader, 0, 0);
    }

    public void Bool(ref bool value, ref bool prev)
    {
        ulong bit = 1ul << _truthCount++;
        if (_step == Step.Read) value = (_truths & bit) != 0;
        if (_step == Step.Write) prev = value;
        if (_step != Step.Compare) return;
        if (value) _truths |= bit;
        HasChanged |= value != prev;
    }

    public void Int(ref int value, ref int prev) => One(ref value, ref prev, new IntField());
    public void Float(ref float value, ref float prev, float q) => One(ref value, ref prev, new QFloatField(q));
    public void Vector2(ref Vector2 value, ref Vector2 prev, float q) => One(ref value, ref prev, new QVector2Field(q));
    public void String(ref string value, ref string prev) => One(ref value, ref prev, new StringField());

    private void One<T, K>(ref T value, ref T prev, K kind) where K : struct, IFieldKind<T>
    {
        int code = Code(1, _step == Step.Compare && (_isFull || kind.Differ(value, prev)) ? 1 : 0);
        if (code == 0) return;
        if (_step == Step.Read) value = kind.Read(_reader!);
        if (_step != Step.Write) return;
        kind.Write(_writer!, value);
        prev = value;
    }

    /// The field's bits: noted while comparing, else as they were noted or have arrived. 0: there is nothing to do.
    private int Code(int bits, int compared)
    {
        int at = _changeCount;
        _changeCount += bits;
        if (_step is Step.Write or Step.Read) return (int)(_changes >> at) & (1 << bits) - 1;
        _changes |= (ulong)compared << at;
        HasChanged |= compared != 0;
        return 0;
    }
}
