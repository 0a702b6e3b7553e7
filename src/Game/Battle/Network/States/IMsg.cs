namespace Game.Battle.States;

/// A small piece of an object's state, written in full or as what has changed.
public interface IMsg
{
    MsgType MsgType { get; }

    /// `prev` is what the receivers know; it learns what is written. Without it everything is written, without a writer nothing.
    /// Says whether anything differs.
    bool Pack(TypedBinaryWriter? writer, IMsg? prev);
    void Unpack(TypedBinaryReader reader);
}

/// Remembers by itself what the receivers know.
public partial interface IDeltaMsg;
