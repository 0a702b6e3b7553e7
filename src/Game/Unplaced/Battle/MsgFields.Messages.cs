/*
 * Carries a message that is a field of another message, for the sender and the receiver. Nested
 * settles a two-bit code (same, arrived, changed or gone), then writes the value or reads it into
 * place. The kind strategy decides whether the message's type goes into the stream, and prev is
 * the baseline that differences are taken against.
 */
namespace Game.Battle.States;

/// Messages within messages.
public ref partial struct MsgFields
{
    private const int Same = 0, Arrived = 1, Changed = 2, Gone = 3;

    public void Message<N>(ref N? value, ref N? prev) where N : class, IMsg, new() => Nested(ref value, ref prev, new OneKind<N>());

    private void Nested<N, F>(ref N? value, ref N? prev, F kind) where N : class, IMsg where F : struct, IMessageKind<N>
    {
        // A full pass sends null as Gone, so that a receiver still holding a message drops it. The
        // lines below rely on Code giving back Same in the Compare step, since any other result
        // would lead to a read.
        int code = Code(2, _step != Step.Compare ? Same : _isFull ? value is null ? Gone : Arrived : Compare(value, prev));
        if (code == Same) return;
        if (_step == Step.Write) Write(value, ref prev, kind);
        else value = code == Gone ? null : Read(value, kind, _reader!, isNew: code == Arrived);
    }

    /// <summary>
    /// A different type counts as Arrived, because the receiver then has to make a new object. Pack
    /// gets no writer here and is called just for its answer.
    /// </summary>
    private static int Compare(IMsg? value, IMsg? prev) => (value, prev) switch
    {
        (null, null) => Same,
        (null, _) => Gone,
        (_, null) => Arrived,
        _ when value.MsgType != prev.MsgType => Arrived,
        _ => value.Pack(null, prev) ? Changed : Same,
    };

    /// Puts into `prev` what the receivers know from now on.
    private readonly void Write<N, F>(N? value, ref N? prev, F kind) where N : class, IMsg where F : struct, IMessageKind<N>
    {
        if (value is null)
        {
            prev = null;
            return;
        }
        bool isNew = _isFull || prev is null || prev.MsgType != value.MsgType;
        if (isNew) kind.WriteKind(_writer!, value.MsgType);
        // Pack then compares with a newly made message, which is also what the reader starts from
        // in Read.
        if (isNew && !_isFull) prev = kind.Make(value.MsgType);
        value.Pack(_writer, _isFull ? null : prev);
    }

    private static N Read<N, F>(N? known, F kind, TypedBinaryReader reader, bool isNew) where N : class, IMsg where F : struct, IMessageKind<N>
    {
        var message = isNew
            ? kind.Make(kind.ReadKind(reader)) : known ?? throw new NetworkStreamException("A message that never arrived was said to have changed");
        message.Unpack(reader);
        return message;
    }

    private interface IMessageKind<N>
    {
        void WriteKind(TypedBinaryWriter writer, MsgType type);
        MsgType ReadKind(TypedBinaryReader reader);
        N Make(MsgType type);
    }

    private readonly struct OneKind<N> : IMessageKind<N> where N : class, IMsg, new()
    {
        /// <summary>
        /// N alone fixes the type, so nothing is written, and ReadKind takes nothing from the
        /// stream either.
        /// </summary>
        public void WriteKind(TypedBinaryWriter writer, MsgType type) { }
        public MsgType ReadKind(TypedBinaryReader reader) => default;
        public N Make(MsgType type) => new();
    }
}
